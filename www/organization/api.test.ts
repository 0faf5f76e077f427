import { beforeEach, expect, test, vi } from 'vitest';

import { playHost } from '../foundation/bridge/testHost';
import { addItem, getApiConfig, SESSION } from '../foundation/kit';
import { askHost } from '../foundation/kit/answers';
import { api } from './api';

/** What went out last, as "METHOD address body". */
let sent: string;
/**
 * Read by both the played host and the fake server, so changing it renews the token for both while
 * the session still holds "T".
 */
let validToken = 'T';

/**
 * Has just the members that the request code needs to get an answer here.
 */
class Request {
    status = 200;
    responseText = '';
    onload() {}
    setRequestHeader() {}
    open(method: string, address: string) {
        sent = `${method} ${address}`;
        // The answer is settled on opening, from the token in the address: status 0 for the
        // current one, 10011 for any other.
        this.responseText = JSON.stringify({
            status: address.includes(`access_token=${validToken}`) ? 0 : 10011,
            result: []
        });
    }
    send(body = '') {
        sent = `${sent} ${body}`.trim();
        // Answers after `send` has returned, as a real request does, instead of in the middle of
        // the call.
        queueMicrotask(() => this.onload());
    }
}

beforeEach(async () => {
    const host = playHost({
        Quorvane_Auth: {
            getLoginUserInfo: () => ({ login_token: { access_token: validToken }, login_user: {} }) as never
        },
        Quorvane_LightApp: { getConfig: () => ({}) }
    });

    // Has to come before the tests, because getQRCode reads this answer synchronously.
    await askHost([getApiConfig]);
    addItem(SESSION.ACCESS_TOKEN, 'T');
    vi.stubGlobal('XMLHttpRequest', Request);

    // Vitest runs a function returned from beforeEach as the cleanup after each test.
    return () => {
        host.restore();
        vi.unstubAllGlobals();
    };
});

/**
 * The space, the ampersand, the comma and the Chinese character would each show up in the address
 * if escaping were missed.
 */
const invitation = { inviter: '安 & B', app_name: 'A,b', lang: 'en' };
/**
 * The comma between the pairs stays bare, while the one inside "A,b" becomes %2C, so the two can't
 * be confused.
 */
const props = 'props=lang%3den,app_name%3dA%2Cb';

test.each<[() => unknown, string]>([
    [() => api.getOrgInfo('o', true), 'GET /organizations/o?access_token=T&counting=true'],
    [() => api.getOrgInfo('a/../b'), 'GET /organizations/a%2F..%2Fb?access_token=T'],
    [
        () => api.getShareLink('o', { ...invitation, appDownloadUrl: 'http://x/' }),
        `GET /organizations/o/share?access_token=T&format=url&inviter=%E5%AE%89%20%26%20B&${props},appDownloadUrl%3dhttp%3A%2F%2Fx%2F`
    ],
    [
        () => api.getContacts('o', 'd', { org_skip: 100, org_limit: 100 }),
        'GET /organizations/o/view?org_id=d&access_token=T&filter_senior=false&rank_view=true' +
            '&org_skip=100&org_limit=100&employee_skip=0&employee_limit=0&duplicate_removal=false'
    ],
    [
        () => api.decide('o', ['1', '2'], 'APPROVE'),
        'POST /admin/organizations/o/applications?access_token=T {"applications":["1","2"],"ops":"APPROVE"}'
    ],
    [
        () => api.addAdministrator('o', ['u']),
        'POST /organizations/o/admins?access_token=T {"adminIds":["u"],"type":"super_admin","scopes":[],"features":[]}'
    ],
    [() => api.removeAdministrator('o', 'u'), 'DELETE /organizations/o/admins/u?access_token=T'],
    [
        () => api.searchContacts('o', '李'),
        'POST /organizations/employees?access_token=T ' +
            '{"filter_senior":false,"rank_view":true,"query":"李","view_acl":true,"org_codes":["o"]}'
    ]
])('%s', async (ask, wanted) => {
    // A request that was repeated overwrites the earlier one, so the last is compared.
    await ask();
    expect(sent).toBe(wanted);
});

test.each<[string, () => unknown]>([
    ['asks for the administrators', () => api.getAdministratorList('o')],
    ['asks for a link', () => api.getShareLink('o', invitation)]
])('a page that was open for longer than its token holds %s with the current one', async (_, ask) => {
    // The session still holds "T", which the server now turns down. The request passes only when
    // it is repeated with the token that the host gives out.
    validToken = 'New';
    await ask();
    expect(sent).toContain('access_token=New');
    // The variable outlives the test and beforeEach doesn't reset it, so the next test would start
    // with the wrong token.
    validToken = 'T';
});

test('a QR picture is asked for like a link, but without a format', () => {
    // The format stays in the address as an empty parameter, and nothing is requested.
    expect(api.getQRCode('o', invitation)).toBe(
        `/organizations/o/share?access_token=T&format=&inviter=%E5%AE%89%20%26%20B&${props}`
    );
});

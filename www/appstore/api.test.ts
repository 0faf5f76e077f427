/*
 * Runs the store's requests against a scripted host and a fake `XMLHttpRequest`, and compares what
 * goes out as lines of text. `beforeEach` signs in with the token "T"; a test makes that one
 * overdue by changing `token`, which the host hands out and the platform checks. The tests after
 * the table follow the renewal in `ask`: a refused request calls the host, waits for the window's
 * focus, reads the login again, and is repeated only if the token has changed.
 */
import { beforeEach, expect, test, vi } from 'vitest';

import { playHost, settled, type TestHost } from '../foundation/bridge/testHost';
import { getApiConfig, getLoginUserInfo } from '../foundation/kit';
import { askHost } from '../foundation/kit/answers';
import { api, getDevice } from './api';

let host: TestHost;
/**
 * The host and the platform read it at each call, so one assignment changes both, while the kit
 * keeps the token of its last login answer.
 */
let token: string;
/** "METHOD address body (token in the header)" of all that went out. */
let sent: string[];

/** A platform that knows the newest token only. */
class Request {
    status = 200;
    responseText = '';
    line = '';
    header = '';
    onload() {}
    open(method: string, address: string) {
        this.line = `${method} ${address}`;
    }
    setRequestHeader(name: string, value: string) {
        this.header = name === 'X-QV-TOKEN' ? value : this.header;
    }
    send(body?: string) {
        // Without a body the middle part drops out, which leaves "GET /categories?org_id=o (T)"
        // with single spaces.
        sent.push([this.line, body, `(${this.header})`].filter(Boolean).join(' '));
        // The HTTP status stays 200 either way, so a refusal shows in the body alone.
        this.responseText = this.header === token ? '{"status":0,"result":{}}' : '{"status":10011,"message":"Overdue"}';
        queueMicrotask(() => this.onload());
    }
}

const overdue = vi.fn();

beforeEach(async () => {
    token = 'T';
    sent = [];
    host = playHost({
        Quorvane_Auth: {
            getLoginUserInfo: () => ({ login_token: { access_token: token }, login_user: {} }) as never,
            onAccessTokenOverdue: overdue
        },
        Quorvane_LightApp: { getConfig: () => ({}) },
        Quorvane_DeviceInfo: { getDeviceInfo: () => ({ platform: 'android' }) as never }
    });
    vi.stubGlobal('XMLHttpRequest', Request);
    // These answers must be there before a test runs: `ask` takes its token from the login, and
    // `api.apps` its platform from the device.
    await askHost([getLoginUserInfo, getDevice, getApiConfig]);

    // Vitest runs the returned function after each test. The reset also removes the throwing
    // implementation that the last test sets.
    return () => {
        host.restore();
        vi.unstubAllGlobals();
        overdue.mockReset();
    };
});

/**
 * The slash in the id shows that path parts are encoded, as "a%2Fb".
 */
const app = { org: 'o', app: 'a/b', isAgent: false };
const solution = { id: 's', vendor_id: 'v', suite_id: 'u' } as never;

// Values that are undefined must not go out: without a category the acquired app carries its
// `agent_id` only, and `setPin` for an app that is no agent sends no `is_agent`.
test.each<[() => unknown, string]>([
    [
        () => api.apps({ user: 'u', org: 'o', keyword: ' a b&c-d ', skip: 40 }),
        'GET /users/u/apps?org_id=o&category_id=&kw=abcd&skip=40&limit=20&lang_type=&platforms=android%2Cgeneral' +
            '&access_type=mobile (T)'
    ],
    [() => api.categories('o'), 'GET /categories?org_id=o (T)'],
    [() => api.solutions('o'), 'GET /organizations/o/isv-apps?access_token=T (T)'],
    [
        () => api.acquire('o', solution),
        'POST /organizations/o/suite-apps?access_token=T ' +
            '{"vendor_id":"v","suite_id":"u","apps":[{"agent_id":"s"}],"disabled":false} (T)'
    ],
    [
        () => api.setRange({ ...app, isAgent: true }, ['/o/']),
        'POST /organizations/o/apps/a%2Fb/scopes?access_token=T&is_agent=true {"code":"o","scopes":["/o/"]} (T)'
    ],
    [() => api.setPin(app, false), 'POST /organizations/o/apps/a%2Fb/unpin?access_token=T (T)']
])('%s', async (ask, wanted) => {
    await ask();
    expect(sent).toEqual([wanted]);
});

test('requests with an overdue token wait until the user has signed in again', async () => {
    token = 'new';
    const asked = Promise.all([api.categories('o'), api.solutions('o')]);

    await settled();
    // Both requests were refused, but they share one `renewal`, so the host was called once.
    expect([sent.length, overdue.mock.calls.length]).toEqual([2, 1]);
    window.dispatchEvent(new Event('focus'));
    expect(await asked).toEqual([[], []]);
    expect(sent.slice(2)).toEqual([
        'GET /categories?org_id=o (new)',
        'GET /organizations/o/isv-apps?access_token=new (new)'
    ]);
});

test('a user who comes back without signing in is not sent there again', async () => {
    token = 'new';
    const asked = api.categories('o');

    await settled();
    // This is the token the kit already holds, so the new login changes nothing and `ask` passes
    // on the refusal.
    token = 'T';
    window.dispatchEvent(new Event('focus'));
    await expect(asked).rejects.toThrow('Overdue');
    expect(overdue).toHaveBeenCalledTimes(1);
});

test('a host that can not renew the token leaves the refusal to the page', async () => {
    token = 'new';
    overdue.mockImplementation(() => {
        throw new Error('Not now');
    });
    // No focus is needed here: the failed call ends the renewal, whose own error is swallowed, so
    // "Overdue" arrives and not "Not now".
    await expect(api.categories('o')).rejects.toThrow('Overdue');
});

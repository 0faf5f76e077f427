/*
 * Walks through sign-up, sign-in and joining by invitation as a visitor without an account would,
 * reading the codes from captured texts and the captchas from the drawn pictures. The steps depend
 * on each other: a text brings a code, the code brings a ticket, and the ticket brings an access
 * token. The clock is faked, so that expiry can be tested by jumping ahead.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { encryptPwd } from '../../../www/register/rules/password';
import { buildServers } from '../main';
import { client } from '../testClient';
import { Status } from './status';

const NUMBER = '13911110000';

function start() {
    const { app, context } = buildServers({ dist: '.' });
    const call = client(app, '/api');
    const sent: string[] = [];

    // Takes the place of the real sending, so that messages end up in the list from which code()
    // reads.
    context.sendText = message => void sent.push(message);

    return {
        app,
        call,
        // Takes the six digits from the latest message, so it has to be called after a request
        // that was accepted.
        code: () => /\d{6}/.exec(sent.at(-1)!)![0],
        // What is passed in more comes last and so overrides the defaults, check_in for instance.
        ask: (recipient = NUMBER, more = {}) =>
            call('POST', '/secure-codes', { recipient, survival_seconds: 300, check_in: true, ...more }),
        verify: (secure_code: string, username = NUMBER) =>
            call('POST', '/pre-user-registry', { username, secure_code }),
        async picture(query: string) {
            const { payload } = await app.inject(`/api/secure-captchas?${query}`);

            // The picture is an SVG with one text element for each character, so joining them
            // gives the solution.
            return [...payload.matchAll(/>(.)<\/text>/g)].map(match => match[1]).join('');
        }
    };
}

// Only Date is faked. Real timers keep running, so requests to the server can still finish.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }));
afterEach(() => void vi.useRealTimers());

test('a new user gets an account with a code, and each code and ticket works once', async () => {
    const { call, code, ask, verify } = start();

    await ask();
    const { result } = await verify(code());

    expect(result.user).toEqual({ username: NUMBER, status: 'CONFIRMING' });
    expect((await verify(code())).status).toBe(Status.CODE_NOT_FOUND);

    const record = { pin_code: result.pin_code, name: 'Nia', encrypt: true };

    // The password is sent plain but declared as encrypted, so it cannot be read. The ticket has
    // to survive this refusal, because the next request uses it again.
    expect((await call('POST', '/user-registry', { ...record, password: 'Aa12345' })).status).toBe(400);
    const session = await call('POST', '/user-registry', { ...record, password: encryptPwd('Aa12345', NUMBER) });

    // No password is needed for this check: the ticket was used up by the success before, and it
    // is looked up first.
    expect((await call('POST', '/user-registry', record)).status).toBe(Status.PIN_CODE_NOT_FOUND);
    expect(
        (await call('GET', `/users?query=nia&access_token=${session.result.access_token}`)).result.users
    ).toMatchObject([{ username: NUMBER, user_id: `u-${NUMBER}` }]);
});

test('a number without an account is not signed in, but that of a member is', async () => {
    const { call, code, ask, verify } = start();
    // One of the seeded designers: they are numbered from 100, and 100 padded to eight digits
    // behind 139 gives this number.
    const member = '13900000100';

    await ask(NUMBER, { check_in: false });
    expect((await verify(code())).result.user).toBeUndefined();
    await ask(member, { check_in: false });
    const { pin_code } = (await verify(code(), member)).result;
    const { access_token } = (await call('POST', '/user-registry', { pin_code })).result;

    expect(
        (await call('GET', `/users/u-${member}/organizations?access_token=${access_token}`)).result.organizations
    ).toHaveLength(1);
});

test('codes expire, bear few tries, and take a solved picture from the second one on', async () => {
    const { code, ask, verify, picture } = start();

    expect((await ask('110')).status).toBe(Status.CODE_NOT_SUPPORTED);
    await ask();
    for (let tries = 0; tries < 5; tries++) {
        expect((await verify('wrong')).status).toBe(Status.CODE_VERIFY_FAILED);
    }
    // After five wrong tries even the right code is no longer known.
    expect((await verify(code())).status).toBe(Status.CODE_NOT_FOUND);

    const address = { addresser: '127.0.0.1' };

    expect((await ask(NUMBER, address)).status).toBe(Status.CAPTCHA_REQUIRED);
    const captcha = await picture(`recipient=${NUMBER}&addresser=127.0.0.1&bits=6`);

    expect(captcha).toMatch(/^\w{6}$/);
    expect((await ask(NUMBER, { ...address, captcha })).status).toBe(0);
    // A solved picture counts once, so the same solution is refused the second time.
    expect((await ask(NUMBER, { ...address, captcha })).status).toBe(Status.CAPTCHA_REQUIRED);
    // The code lives for 300 seconds, and this jump goes one second beyond.
    vi.setSystemTime(Date.now() + 301_000);
    expect((await verify(code())).status).toBe(Status.CODE_EXPIRED);
});

test('whoever follows an invitation can ask to join without an account', async () => {
    const { app, call, picture } = start();
    const anna = client(app, '/api', { authorization: 'Bearer token-anna' });
    const { content } = (await anna('GET', '/organizations/org-quorvane/share?format=url&inviter=Anna&props=')).result;
    const [, id, from] = /id=([\w-]+)&amp;from=([\w-]+)/.exec(content)!;
    // Draws a new picture on each call, even when changed then replaces the solution.
    const apply = async (changed = {}) =>
        (
            await call('POST', '/invitations', {
                client_id: from,
                pin_code: id,
                captcha: await picture(`recipient=${from}&addresser=now&bits=4`),
                addresser: 'now',
                invitee: { name: 'Nia', phone: NUMBER, intro: '' },
                ...changed
            })
        ).status;

    expect((await call('GET', `/shares/${id}?addresser=${from}`)).result.props).toMatchObject({ inviter: 'Anna' });
    expect((await call('GET', `/shares/${id}?addresser=other`)).status).toBe(Status.PIN_CODE_NOT_FOUND);
    expect(await apply({ captcha: 'none' })).toBe(Status.CODE_VERIFY_FAILED);
    // Somebody beside her follows the same link.
    const captcha = await picture(`recipient=${from}&addresser=now&bits=4`);

    // This call draws another picture for the same recipient and addresser, and the one drawn
    // before it must stay valid for the next line.
    expect(await apply({ invitee: { name: 'Omar', phone: '13911110001' } })).toBe(0);
    expect(await apply({ captcha })).toBe(0);
    expect(await apply({ captcha })).toBe(Status.CODE_VERIFY_FAILED);
    expect(await apply()).toBe(0);
    const [{ addresser }] = (await anna('GET', '/admin/organizations/org-quorvane/applications?status=APPLYING')).result
        .records;

    expect(addresser).toMatchObject({ name: 'Nia', user_id: `u-${NUMBER}` });
    vi.setSystemTime(Date.now() + 31 * 24 * 3600_000);
    // The picture is drawn after the jump and is fresh, so it is the link that has expired after
    // 31 days.
    expect(await apply()).toBe(Status.PIN_CODE_EXPIRED);
});

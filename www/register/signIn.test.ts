/*
 * Runs signIn against a played host and a fake XMLHttpRequest, and looks at what reaches each of
 * them. Before each test the host's answers are fetched and the session entries filled, since
 * signIn reads both without asking. The module under test keeps its last attempt from one test to
 * the next, which is why the tickets differ.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { playHost, settled, type TestHost } from '../foundation/bridge/testHost';
import { addItem, getApiConfig, getDeviceInfo, SESSION } from '../foundation/kit';
import { askHost } from '../foundation/kit/answers';
import { encryptPwd } from './rules/password';
import { signIn, WELCOME } from './signIn';

let host: TestHost;
/** The bodies that went out. */
let sent: Record<string, unknown>[];
/**
 * The host calls this through an arrow function, so a test can replace it midway and the next call
 * gets the new one.
 */
let jumpInApp: () => void;
/**
 * Never reset: with a repeated ticket and equal details, signIn would reuse the session of an
 * earlier test and send nothing.
 */
let tickets = 0;

class Request {
    status = 200;
    responseText = '{"status":0,"result":{"access_token":"T","client_id":"C"}}';
    onload() {}
    open() {}
    setRequestHeader() {}
    send(body: string) {
        sent.push(JSON.parse(body));
        // Answers only after send has returned, as a real request does, and looks onload up then,
        // so a handler set in the meantime is the one that runs.
        setTimeout(() => this.onload());
    }
}

const device = { platform: 'android', device_id: 'D', domain_id: 'd', channel_id: 'store' };

beforeEach(async () => {
    sent = [];
    vi.stubGlobal('XMLHttpRequest', Request);
    jumpInApp = () => undefined;
    host = playHost({
        Quorvane_Auth: { jumpInApp: () => jumpInApp() as never },
        Quorvane_LightApp: { getConfig: () => ({ _ApiUrl: 'http://x/api/', encrypt_login: true }) },
        Quorvane_DeviceInfo: { getDeviceInfo: () => device as never }
    });
    // The record for the platform is built from answers that must already be there, so both are
    // fetched before any test signs in.
    await askHost([getApiConfig, getDeviceInfo]);
    addItem(SESSION.PHONE_NUMBER, '138');
    addItem(SESSION.USERNAME, 'Nia');
    addItem(SESSION.PIN_CODE, `ticket-${++tickets}`);
});
afterEach(() => {
    host.restore();
    vi.unstubAllGlobals();
});

test('a ticket is spent once, and the host takes the user', async () => {
    // Both calls start before either can finish. The second finds an attempt running and returns
    // without a request, so exactly one body goes out.
    await Promise.all([signIn({ password: 'Secret12' }, WELCOME), signIn({})]);
    expect(sent).toEqual([
        expect.objectContaining({
            pin_code: `ticket-${tickets}`,
            username: 'Nia',
            phone: '138',
            password: encryptPwd('Secret12', 'Nia'),
            device_platform: 'android',
            channel_id: 'store',
            device_authenticate: true,
            encrypt: true
        })
    ]);
    await settled();
    // The host gets the phone number as username, although the platform was sent "Nia".
    expect(host.calls.filter(({ action }) => action === 'jumpInApp').map(({ args }) => args)).toEqual([
        [{ access_token: 'T', client_id: 'C', username: '138', next_url: '/register/#/welcome' }]
    ]);
    expect(JSON.stringify({ ...sessionStorage, ...localStorage })).not.toMatch(/Secret12|ticket/);
});

test('without a password nothing is encrypted, and personal details go under the phone number', async () => {
    await signIn({});
    addItem(SESSION.PIN_CODE, 'another');
    // The third argument asks for the brief record: it skips the stored name, so username is
    // "138", and drops the device extras together with the encrypt flag.
    await signIn({ name: 'Nia', gender: '', birthday: '' }, WELCOME, true);
    expect(sent).toMatchObject([
        { password: '', encrypt: true },
        { username: '138', password: '', gender: '', birthday: '' }
    ]);
    // toMatchObject ignores additional properties, so the absence needs a check of its own.
    expect(sent[1]).not.toHaveProperty('encrypt');
});

test('a host that refuses the user once takes him at the next try, with the ticket that is spent', async () => {
    jumpInApp = () => {
        throw 'busy';
    };
    await expect(signIn({ password: 'Secret12' })).rejects.toThrow('busy');
    jumpInApp = () => undefined;
    // Ticket and password equal those of the refused attempt, so the stored session goes to the
    // host again and the count of bodies stays at 1.
    await signIn({ password: 'Secret12' });
    expect(sent).toHaveLength(1);
    // The platform decides about another password.
    await signIn({ password: 'Secret13' });
    expect(sent).toHaveLength(2);
});

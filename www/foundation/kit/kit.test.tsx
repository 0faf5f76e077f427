/*
 * Starts the app against a played host and looks at what is left behind: the answers, the session
 * items, and the screen or the message in its place. The cases cover a plain start, a storage that
 * refuses to write, a page loaded anew, an answer that fails and a last message that must be read
 * first. Each test installs its own host, which is restored afterwards.
 */
import { afterEach, expect, test, vi } from 'vitest';

import { playHost, settled, type TestHost } from '../bridge/testHost';
import { addItem, answerTo, getApiConfig, getDeviceInfo, getItem, getLoginUserInfo, Router, SESSION, useDone } from '.';

const user = { user_id: 'u-1', username: '138', name: '', avatar: '', phone: '', domain_id: 'd' };
/**
 * The device info isn't among these, so the tests that ask for it add their own.
 */
const answers = {
    Quorvane_Auth: {
        getLoginUserInfo: () => ({ login_token: { access_token: 'secret', client_id: 'c' }, login_user: user })
    },
    Quorvane_LightApp: { getConfig: () => ({ _ApiUrl: 'http://x/api/', _AdminUrl: 'http://x/admin' }) }
};
let host: TestHost;

const start = () => {
    document.body.innerHTML = '<div id="app"></div>';
    location.hash = '#/a';

    return Router({ ask: [getLoginUserInfo, getApiConfig, getDeviceInfo], routes: { '/a': () => <p>Screen</p> } });
};

afterEach(() => host.restore());

test('the first screen finds the answers of the host', async () => {
    host = playHost({
        ...answers,
        Quorvane_DeviceInfo: { getDeviceInfo: () => ({ platform: 'android', domain_id: '' }) as never }
    });
    await start();
    expect(document.querySelector('.page')?.textContent).toBe('Screen');
    expect(answerTo(getApiConfig)).toMatchObject({ base_path: 'http://x/api', img_link: 'http://x/api/medias/images' });
    // The empty domain_id gives way to the default 'evmire', and platform comes back under another
    // name.
    expect(answerTo(getDeviceInfo)).toMatchObject({ device_platform: 'android', domain_id: 'evmire' });
    // Name and phone are empty in the login, so both items fall back to the username '138'. The
    // avatar has no fallback and stays empty.
    expect([SESSION.NICKNAME, SESSION.PHONE_NUMBER, SESSION.AVATAR].map(key => getItem(key))).toEqual([
        '138',
        '138',
        ''
    ]);
    expect(getItem(SESSION.ACCESS_TOKEN)).toBe('secret');
    expect(JSON.stringify({ ...sessionStorage })).not.toContain('secret');
});

test('a full storage keeps nobody out', async () => {
    host = playHost({ ...answers, Quorvane_DeviceInfo: { getDeviceInfo: () => ({ platform: 'android' }) as never } });
    // Has to be written before setItem starts to throw. The old name stays in the storage, and the
    // last check shows that the one from this start wins over it.
    sessionStorage.setItem(SESSION.NICKNAME, 'Somebody before');
    const setItem = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
        throw new DOMException('', 'QuotaExceededError');
    });

    // Restored even when the start fails, or later tests would inherit the throwing setItem.
    await start().finally(() => setItem.mockRestore());
    expect(document.querySelector('.page')?.textContent).toBe('Screen');
    expect(getItem(SESSION.NICKNAME)).toBe('138');
});

test('the ticket of a sign-in outlives a page that the host loads anew, and leaves the storage again', async () => {
    const stored = () => sessionStorage.getItem(SESSION.PIN_CODE);

    host = playHost();
    addItem(SESSION.PIN_CODE, 'ticket');
    expect(stored()).toBeNull();
    window.dispatchEvent(new Event('pagehide'));
    // The import below now runs the session module afresh, as a reload would, so the ticket can
    // only come from what pagehide put into the storage.
    vi.resetModules();
    // Must be in place before the import, to record the listeners that the module adds while it
    // loads.
    const listen = vi.spyOn(window, 'addEventListener');
    const { getItem: getLater } = await import('./session');

    expect(getLater(SESSION.PIN_CODE)).toBe('ticket');
    // The page before doesn't hear it any more.
    for (const [name, hear] of listen.mock.calls) {
        // Calls just the handlers of the new copy. A dispatched event would reach those of the old
        // copy too.
        if (name === 'pageshow') {
            (hear as () => void)();
        }
    }
    listen.mockRestore();
    expect([getLater(SESSION.PIN_CODE), stored()]).toEqual(['ticket', null]);
});

test('a missing answer is told, and the app left', async () => {
    host = playHost({
        ...answers,
        Quorvane_DeviceInfo: { getDeviceInfo: () => Promise.reject('no device') }
    });
    // Not awaited yet: Router waits until its alert is closed, which takes the click below.
    const started = start();

    await settled();
    expect(document.querySelector('.dialog')?.textContent).toContain('获取设备信息失败:no device');
    expect(document.querySelector('.page')).toBeNull();
    document.querySelector<HTMLElement>('.dialog button')!.click();
    await started;
    await settled();
    expect(host.calls.map(call => call.action)).toContain('exit');
});

test('a page that stands alone stays until its last message was read', async () => {
    let done: ReturnType<typeof useDone>;
    const left = () => host.calls.some(({ action }) => action === 'exit');

    host = playHost();
    document.body.innerHTML = '<div id="app"></div>';
    location.hash = '#/a';
    await Router({
        routes: {
            '/a': () => {
                // A hook works only while a component renders, so the function is handed out from
                // here.
                done = useDone();

                return null;
            }
        }
    });
    // Its promise stays pending until the message is gone, so awaiting it here would block the key
    // press that closes the message.
    done!('Saved');
    await settled();
    expect([document.querySelector('.toast')?.textContent, left()]).toEqual(['Saved', false]);
    // What the user changed now would be lost.
    expect(document.getElementById('app')!.hasAttribute('inert')).toBe(true);
    // The back key closes the message.
    host.press('backbutton');
    await settled();
    expect(left()).toBe(true);
});

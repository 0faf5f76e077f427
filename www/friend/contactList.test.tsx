import { afterEach, expect, test, vi } from 'vitest';

import type { ContactBook } from '../foundation/bridge/services';
import { playHost, type TestHost } from '../foundation/bridge/testHost';
import { getApiConfig, getDeviceInfo, Router } from '../foundation/kit';
import { ContactList } from './screens/ContactList';

let host: TestHost;
/** How the platform answers the question whose numbers these are. */
let check: () => object;
let asked: number;

class Request {
    status = 200;
    responseText = '';
    onload() {}
    setRequestHeader() {}
    open(_method: string, address: string) {
        const isCheck = /\/users\?/.test(address);

        asked += Number(isCheck);
        this.responseText = JSON.stringify(
            isCheck ? check() : { status: 0, result: { domain_settings: { user_settings: {} } } }
        );
    }
    send() {
        setTimeout(() => this.onload());
    }
}

function open(book: ContactBook) {
    asked = 0;
    vi.stubGlobal('XMLHttpRequest', Request);
    vi.stubGlobal(
        'ResizeObserver',
        class {
            observe() {}
            disconnect() {}
        }
    );
    host = playHost({
        Quorvane_LightApp: { getConfig: () => ({ _ApiUrl: 'http://x/' }) },
        Quorvane_DeviceInfo: { getDeviceInfo: () => ({ platform: 'Android', domain_id: 'd' }) as never },
        Quorvane_PublicClound: { getAppInfo: () => ({ app_name: 'Q', app_icon: '' }) },
        Quorvane_Contact: { getMobileContacts: () => book }
    });
    document.body.innerHTML = '<div id="app"></div>';
    location.hash = '#/contact-list';

    return Router({ ask: [getApiConfig, getDeviceInfo], routes: { '/contact-list': ContactList } });
}

const shows = (text: string) => expect.poll(() => document.body.textContent, { timeout: 5000 }).toContain(text);

afterEach(() => {
    host.restore();
    vi.unstubAllGlobals();
});

test('a platform that keeps refusing is asked three times, and then the user may ask again', async () => {
    check = () => ({ status: 500, message: 'busy' });
    await open({ A: { name: 'Anna', tel: '138 0000 0001' } });
    await shows('Get info failed!');
    expect(asked).toBe(3);

    const user = { user_id: 'u', domain_id: 'd', username: '13800000001', name: 'Nia', avatar: '' };

    check = () => ({ status: 0, result: { users: [user] } });
    document.querySelector<HTMLButtonElement>('.state .button')!.click();
    await shows('Anna');
    await shows('Nickname: Nia');
});

test('without access to the contacts the user is told how to give it, and the app ends', async () => {
    await open({});
    await shows('Application manager>Q>');
    document.querySelector<HTMLButtonElement>('.dialog .button')!.click();
    await expect.poll(() => host.calls.some(({ action }) => action === 'exit')).toBe(true);
});

/*
 * Plays a whole join through the page, from its button to the closing alert, with the host and the
 * network faked. The POST that asks to join fails in every row, so what the user is told depends
 * on the request after it, which lists where he belongs and where he has applied. In the end the
 * test checks whether the app was left.
 */
import { afterEach, expect, test, vi } from 'vitest';

import { playHost, settled, type TestHost } from '../bridge/testHost';
import { getApiConfig, JoinPage, Router } from '.';

let host: TestHost;

afterEach(() => {
    host.restore();
    vi.unstubAllGlobals();
});

// With 200 the body's status 400 is a refusal: a membership is then told as such, and a pending
// application doesn't help. With 502 the answer is lost, so finding 'o' in either list counts as
// success, while 'other' matches nothing.
test.each([
    [200, '{"organizations":[{"org_code":"o"}]}', 'error.alreadyBelong', true],
    [200, '{"applyings":[{"org_code":"o"}]}', 'error.failed', false],
    [502, '{"organizations":[{"org_code":"o"}]}', 'success.notNeedApproved', true],
    [502, '{"applyings":[{"org_code":"o"}]}', 'success.needApproved', true],
    [502, '{"applyings":[{"org_code":"other"}]}', 'error.failed', false]
])('a request to join with the answer %i, by a user with %s, is told as %s', async (status, mine, told, leaves) => {
    class Request {
        status = 200;
        responseText = '';
        onload() {}
        open(method: string) {
            this.status = method === 'POST' ? status : 200;
            this.responseText = method === 'POST' ? '{"status":400}' : `{"status":0,"result":${mine}}`;
        }
        setRequestHeader() {}
        send() {
            setTimeout(() => this.onload());
        }
    }

    vi.stubGlobal('XMLHttpRequest', Request);
    host = playHost({ Quorvane_LightApp: { getConfig: () => ({ _ApiUrl: 'http://x/api/' }) } });
    document.body.innerHTML = '<div id="app"></div>';
    location.hash = '#/a';
    await Router({
        ask: [getApiConfig],
        routes: { '/a': () => <JoinPage org={{ org_code: 'o', name: 'O' }} isMember={false} say={phrase => phrase} /> }
    });
    const tap = (name: string) =>
        [...document.querySelectorAll('button')].find(({ textContent }) => textContent === name)!.click();

    tap('button.apply');
    await settled();
    const field = document.querySelector('input')!;

    field.value = 'Nia';
    // Setting a value from a script fires no event, so the field's listeners need this one.
    field.dispatchEvent(new Event('input', { bubbles: true }));
    await settled();
    tap('dialog.sent');
    await vi.waitFor(() => expect(document.querySelector('[role=alertdialog]')?.textContent).toContain(told));
    document.querySelector<HTMLElement>('[role=alertdialog] button')!.click();
    await settled();
    expect(host.calls.some(({ action }) => action === 'exit')).toBe(leaves);
});

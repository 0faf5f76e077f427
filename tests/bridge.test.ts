/*
 * Runs the demo pages of the bridge between a light app and its host on one wide phone that all
 * three tests share. `tap` and `front` work inside the app's iframe, while `press` and `read` deal
 * with what the host draws around it. A typical step taps a link in the page and then reads the
 * host's message, which `read` also closes so that the next one can be told apart. `open` loads
 * the host anew, so a test doesn't depend on the page where the one before it ended.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Surroundings, startSurroundings } from './browser';

let surroundings: Surroundings;
let phone: Page;
const errors: string[] = [];

beforeAll(async () => {
    surroundings = await startSurroundings();
    // Wide enough for the panel beside the phone.
    phone = await surroundings.openPage({ viewport: { width: 1200, height: 844 } });
    // Registered once for the shared phone, so `errors` grows over all tests and is checked at the
    // end of the last one.
    phone.on('pageerror', error => errors.push(String(error)));
});
afterAll(() => surroundings?.close());

/**
 * Looked up anew at each use, so it follows whichever app is in front at that moment.
 */
const front = () => phone.frameLocator('section:not([hidden]) > iframe');
const open = (name: string) => phone.goto(`${surroundings.url}?user=ben&open=/www/${name}.html`);
const tap = (text: string) => front().getByText(text, { exact: true }).click();
/**
 * The same name can occur more than once on the phone; the last one in the document is taken.
 */
const press = (name: string) => phone.getByRole('button', { name, exact: true }).last().click();

/** Waits for a message with this text, and closes it. */
async function read(text: string | RegExp) {
    const message = phone.getByRole('alertdialog').filter({ hasText: text });

    await message.getByRole('button', { name: 'OK' }).click();
    await message.waitFor({ state: 'detached' });
}

test('each kind of service answers the bridge test page', async () => {
    await open('index');

    for (const [link, answer] of [
        ['获取evmire配置', /"_ApiUrl": "http/],
        ['获取AccessToken', /^toke…OK$/],
        ['获取当前登录用户', /"access_token": "toke…"/],
        ['获取手机通讯录联系人', /"tel": "13911112222"/],
        ['拍照返回', /^PHOTO SUCCESS: /]
    ] as const) {
        await tap(link);
        await read(answer);
    }
    await tap('BarcodeScanner');
    await phone.getByRole('textbox', { name: 'Scan a code' }).fill('code-1');
    // This closes the question itself, which sends the code; the next line reads the page's answer
    // to it.
    await read('Scan a code');
    await read('code-1');

    await tap('更改webview的title');
    await expect.poll(() => phone.getByRole('heading', { name: 'NEW Title' }).count()).toBe(1);
    await tap('更换左侧按钮动作');
    // The new action must be in place before Back is pressed, or the press would do what it did
    // before.
    await expect.poll(() => front().getByRole('log').textContent()).toContain('更换左侧按钮动作: 成功');
    await press('Back');
    await read('cannot go back...');
    await tap('更换右侧按钮');
    await press('更多');
    await phone.getByRole('menuitem', { name: 'bbb' }).click();
    await read(/^PHOTO SUCCESS: /);

    await tap('DuckDuckGo');
    await phone.getByText('https://duckduckgo.com/').waitFor();
    await press('Back key');
    // The page keeps the key and does nothing with it.
    await press('Back key');
    await tap('退出轻应用');
    await expect.poll(() => phone.locator('iframe').count()).toBe(0);
});

test('the JS-SDK serves a page and the frame inside it', async () => {
    await open('js-sdk');
    await read('hello parent');
    await read('hello iframe inside');
    await front().frameLocator('iframe').getByText('测试ticket').click();
    await read(/"user_ticket": "\w{4}…"/);
    await press('goBack()');
    await read('Android调用了JS的goBack()方法');

    // The servers take any free port, so the full address can only be built at run time.
    const download = { source: new URL('phone/static/plan.txt', surroundings.url).href, target: '/files/计划.txt' };

    expect(
        await phone.frames()[1].evaluate(`q6e.file.download(${JSON.stringify(download)}).then(file => file.text())`)
    ).toContain('新员工培训');
});

test('the pages for movement, windows, pictures and sound', async () => {
    await open('shake');
    await front().getByText('Acceleration Z: 9').waitFor();
    await press('Shake');
    // It says so again for as long as the phone is shaken.
    await phone.getByRole('alertdialog').filter({ hasText: '检测到手机晃动' }).first().waitFor();

    await open('open-window');
    await tap('Open Anothter Page!');
    await tap('Close Current Page');
    // The first page is in front again once the one opened over it has closed.
    await front().getByText('Open Anothter Page!').waitFor();

    await open('capture');
    await front()
        .getByLabel('选择图片')
        .setInputFiles({
            name: 'dot.gif',
            mimeType: 'image/gif',
            buffer: Buffer.from('R0lGODlhAQABAAAAACw=', 'base64')
        });
    await expect
        .poll(() => front().locator('img').getAttribute('src'))
        .toBe('data:image/png;base64,R0lGODlhAQABAAAAACw=');
    await phone.frames()[1].evaluate('onCaptureFinished("")');
    expect(await front().locator('img').getAttribute('src')).toContain('R0lGOD');

    await open('audio');
    await tap('播放mp3');
    // A position above zero shows that the sound really plays, not just that the tap arrived.
    await expect
        .poll(() =>
            front()
                .locator('audio')
                .evaluate((sound: any) => sound.currentTime)
        )
        .toBeGreaterThan(0);
    await tap('暂停mp3');
    expect(errors).toEqual([]);
});

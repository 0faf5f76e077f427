/*
 * Opens the built apps in a page cut back to an old web view, and demands that they report no
 * errors. Each test gets a page and an error list of its own from `openView`, and checks the list
 * at its end. One test loads every built HTML page from disk, while the others use the calendar
 * and the framework's demo in an iframe of the played phone. The build has to be in `dist`
 * beforehand.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { parse } from 'acorn';
import type { FrameLocator } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { pressBack } from './appPhone';
import { dist, type Surroundings, startSurroundings } from './browser';
import { playOldWebView } from './oldWebView';

let surroundings: Surroundings;

beforeAll(async () => {
    surroundings = await startSurroundings();
});
afterAll(() => surroundings?.close());

/** A page as the oldest web view shows it that the light apps promise to run in, and every error that it reports. */
async function openView() {
    const page = await surroundings.openPage();
    const errors: string[] = [];

    // Has to come before any `goto`, because an init script runs only in documents that are loaded
    // after it was added.
    await playOldWebView(page);

    page.on('pageerror', error => errors.push(String(error)));
    page.on('console', message => {
        // The JS-SDK's test pages say that they want to be opened in the host.
        if (message.type() === 'error' && !message.text().endsWith('请在 Quorvane APP 下打开页面')) {
            errors.push(message.text());
        }
    });
    await page.route(/^(applocal|reslocal):/, route => {
        const { pathname } = new URL(
            route
                .request()
                .url()
                .replace(/^\w+:\/\/www/, 'http://x')
        );
        const folder = route.request().url().startsWith('applocal') ? 'host/www' : 'host/skin';

        return route.fulfill({ path: join(dist, folder, pathname) });
    });

    return { page, errors };
}

test('every page runs from a local file', async () => {
    const { page, errors } = await openView();
    const files = readdirSync(join(dist, 'www'), { recursive: true, encoding: 'utf8' });
    const pages = files.filter(name => name.endsWith('.html'));
    const complaints: string[] = [];

    // Old web views read no newer script than this, and would stay blank.
    for (const name of files.filter(file => file.endsWith('.js'))) {
        // `parse` throws at newer syntax, such as `a?.b`, and that fails the test. Without a
        // `sourceType` acorn reads classic scripts, so `import` and `export` statements are
        // refused too.
        parse(readFileSync(join(dist, 'www', name), 'utf8'), { ecmaVersion: 2018 });
    }

    for (const name of pages) {
        await page.goto(pathToFileURL(join(dist, 'www', name)).href);
        // Gives the page time to work off what it started while loading, so that its errors are in
        // the list before the next page opens.
        await page.evaluate(() => new Promise(resolve => requestIdleCallback(resolve)));
        // `splice(0)` empties the list while reading it, so each error is put down to the page
        // that caused it.
        complaints.push(...errors.splice(0).map(error => `${name}: ${error}`));
    }
    // With no pages found the loop would do nothing, and the test would pass without having looked
    // at one.
    expect(pages.length).toBeGreaterThan(0);
    expect(complaints).toEqual([]);
    await page.close();
});

test('the calendar can be used in the oldest web view', async () => {
    const { page: phone, errors } = await openView();
    const lastDay = phone.frameLocator('iframe').locator('.panel:not([inert]) .day:enabled').last();

    await phone.goto(`${surroundings.url}?user=ben&open=/www/schedule_fontend/main/index.html?fullscreen=1`);
    await lastDay.click();
    await expect.poll(() => lastDay.getAttribute('aria-pressed')).toBe('true');
    expect(errors).toEqual([]);
    await phone.close();
});

const heading = (view: FrameLocator) => view.locator('.current h1').textContent();

test('the framework moves between its demo pages, and the back key retraces the way', async () => {
    const { page: phone, errors } = await openView();
    const view = phone.frameLocator('iframe');

    await phone.goto(
        `${surroundings.url}?user=ben&open=/www/schedule_fontend/wispadore-framework/index.html?fullscreen=1`
    );

    await view.getByRole('button', { name: 'Binding' }).click();
    // This demo is expected to fail to load. The back key then takes the message away, so that the
    // next button can be reached.
    await expect.poll(() => view.getByRole('alertdialog').textContent()).toContain('页面加载失败');
    await pressBack(phone);

    await view.getByRole('button', { name: 'Routing' }).click();
    await view.getByLabel('message').fill('<b>你好</b>');
    await view.getByRole('button', { name: '带参数导航' }).click();
    // Read as markup, the message would leave only 你好 as text, so the tags must arrive as typed.
    await expect.poll(() => view.locator('.current h2').textContent()).toBe('<b>你好</b>');
    await pressBack(phone);
    await expect.poll(() => heading(view)).toBe('Routing');
    expect(await view.getByLabel('message').inputValue()).toBe('<b>你好</b>');
    // The way back outlives a new start of the page.
    const [, frame] = phone.frames();

    // The wait has to be in place before the reload starts, or a quick one could be over
    // unnoticed.
    await Promise.all([frame.waitForNavigation(), frame.evaluate('location.reload()')]);
    await expect.poll(() => heading(view)).toBe('Routing');
    await pressBack(phone);
    await expect.poll(() => heading(view)).toBe('Wispadore Framework');

    await view.getByRole('button', { name: 'Modal' }).click();
    await view.getByRole('button', { name: 'Open' }).click();
    await view.getByRole('button', { name: 'Close' }).click();
    await expect.poll(() => view.getByRole('dialog').count()).toBe(0);

    // A web view that is left in the middle of its own way takes nothing from this one's.
    const tellHost = (action: string, options = '') =>
        phone.frames().at(-1)!.evaluate(`quorvane.exec(null, null, 'Quorvane_WebView', '${action}', [${options}])`);
    const upper = phone.frameLocator('section:not([hidden]) > iframe');

    await tellHost('openWebView', '{ url: location.pathname }');
    await upper.getByRole('button', { name: 'Routing' }).click();
    await expect.poll(() => heading(upper)).toBe('Routing');
    await tellHost('exit');
    // `view` looks for any `iframe` and would fit two at once, so the upper one must be gone
    // before `view` is used again.
    await expect.poll(() => phone.locator('iframe').count()).toBe(1);
    await pressBack(phone);
    await expect.poll(() => heading(view)).toBe('Wispadore Framework');
    // The lower view was still at its "Modal" page: one press led to the start page, and this one
    // closes the web view.
    await pressBack(phone);
    await expect.poll(() => phone.locator('iframe').count()).toBe(0);
    expect(errors).toEqual([]);
    await phone.close();
});

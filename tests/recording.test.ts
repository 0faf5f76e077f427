import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { startSurroundings } from './browser';

/** Somebody speaks in such a room as soon as it is written down. */
const ROOM = 'has-speaker';

let surroundings: Awaited<ReturnType<typeof startSurroundings>>;

beforeAll(async () => {
    surroundings = await startSurroundings();
});
afterAll(() => surroundings?.close());

async function join(name: string) {
    const { browser, url } = surroundings;
    const { token } = await (await fetch(`${url}/meeting/v1/public/token/kvorm-magic-cookie-demo`)).json();
    const context = await browser.newContext({ hasTouch: true, viewport: { width: 360, height: 740 } });
    context.setDefaultTimeout(15_000);
    const page = await context.newPage();
    const props = {
        flags: { 'prejoinpage.enabled': false },
        url: { jwt: token, room: ROOM, serverURL: `${url}/meeting/` },
        userInfo: { displayName: name }
    };

    await page.addInitScript(() => {
        const heard: string[] = [];

        Object.assign(window, {
            Audio: class extends Audio {
                constructor(address: string) {
                    super(address);
                    heard.push(address);
                }
            },
            heard
        });
    });
    await page.goto(`${url}/meet/index.html#${encodeURIComponent(JSON.stringify(props))}`);
    await page.getByText('Mila Novák').first().waitFor();

    return page;
}

const tap = (page: Page, id: string) => page.getByTestId(id).tap();
const countSounds = (page: Page) => page.evaluate(() => (window as unknown as { heard: string[] }).heard.length);

async function choose(page: Page, id: string) {
    const menu = page.getByTestId('toolbar.moreActions');

    if (!(await menu.isVisible())) {
        // Below the notices.
        await page.touchscreen.tap(180, 420);
    }
    await menu.tap();
    await tap(page, id);
}

test('two people in a meeting that is recorded, read and linked to a customer', async () => {
    const anna = await join('Anna');
    const ben = await join('Ben');
    const before = await countSounds(ben);

    await choose(anna, 'dialog.startRecording');
    await tap(anna, 'dialog.start');
    await ben.getByText('Anna started the recording').waitFor();
    expect(await countSounds(ben)).toBeGreaterThan(before);
    await tap(ben, 'label.file');
    await ben.getByText('The meeting is currently being recorded').waitFor();

    await choose(anna, 'toolbar.startSubtitles');
    await tap(anna, 'translation-languages:de');
    await choose(ben, 'toolbar.startSubtitles');
    await tap(ben, 'translation-languages:fr');
    await anna.getByText(/Mila Novák: .*(zusammen|Büro|Fragen)/).waitFor();
    await ben.getByText(/Mila Novák: .*(Bonjour|bureau|questions)/).waitFor();

    await choose(anna, 'dialog.startRecording');
    await tap(anna, 'dialog.confirm');
    await ben.getByText('Anna stopped the recording').waitFor();
    await expect.poll(() => ben.getByTestId('label.file').count()).toBe(0);
    await anna.getByText(/Mila Novák: /).waitFor();

    await choose(anna, 'toolbar.linkToSalesforce');
    await anna.getByTestId('salesforce.search').fill('north');
    await tap(anna, 'record.rec-1');
    await anna.getByText('Owner').waitFor();
    await tap(anna, 'dialog.linkMeeting');
    await anna.getByText('The meeting was linked to Salesforce').waitFor();
});

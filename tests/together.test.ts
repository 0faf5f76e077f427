import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { startSurroundings } from './browser';

const ROOM = 'workshop';

let surroundings: Awaited<ReturnType<typeof startSurroundings>>;
const errors: string[] = [];

beforeAll(async () => {
    surroundings = await startSurroundings();
});
afterAll(() => surroundings?.close());

/** A phone whose toolbar stays, and its user. */
async function join(displayName: string) {
    const context = await surroundings.browser.newContext({
        hasTouch: true,
        isMobile: true,
        viewport: { height: 640, width: 360 }
    });
    const page = await context.newPage();
    const props = {
        flags: { 'prejoinpage.enabled': false, 'toolbox.alwaysVisible': true },
        // Sound and pictures between them would cost more than all the rest.
        url: `${surroundings.url}/meeting/${ROOM}#config.startWithAudioMuted=true&config.startWithVideoMuted=true`,
        userInfo: { displayName }
    };

    page.setDefaultTimeout(20_000);
    page.on('pageerror', error => errors.push(String(error)));
    await page.goto(`${surroundings.url}/meet/index.html#${encodeURIComponent(JSON.stringify(props))}`);
    await page.getByTestId('toolbar.chat').waitFor();

    return {
        page,
        tap: (id: string) => page.getByTestId(id).first().tap(),
        sees: (text: string) => page.getByText(text, { exact: true }).first().waitFor(),
        async choose(row: string) {
            await page.getByTestId('toolbar.moreActions').tap();
            await page.getByTestId(row).tap();
        },
        async write(text: string) {
            await page.getByTestId('chat.field').fill(text);
            await page.getByTestId('chat.send').tap();
        },
        /** Back from a screen that lies over the meeting. */
        async close() {
            await page.getByTestId('screen.close').tap();
            await page.getByTestId('screen.close').waitFor({ state: 'detached' });
        }
    };
}

/** Where the shared video is, in seconds; nothing while it stands. */
const playing = (page: Page) =>
    page.getByTestId('sharedVideo').evaluate(view => {
        const video = view.querySelector('video');

        return video && !video.paused && video.currentTime > 0 ? video.currentTime : undefined;
    });

test('three people write, vote, react, watch and draw together', async () => {
    // Whoever comes first is the moderator.
    const anna = await join('Anna');
    const [ben, chen] = await Promise.all(['Ben', 'Chen'].map(join));

    // Ben writes to all; what Anna answers him alone never reaches Chen.
    await ben.tap('toolbar.chat');
    await ben.write('Shall we begin? :)');
    await anna.sees('Shall we begin? 😃');
    await anna.page.locator('[data-testid^=thumbnail-]', { hasText: 'Ben' }).hover();
    await anna.page.mouse.down();
    await anna.tap('toolbar.privateMessage');
    await anna.sees('Private message to Ben');
    await anna.write('Without Chen?');
    await ben.sees('Without Chen?');
    await anna.close();
    await chen.tap('toolbar.chat');
    await chen.sees('Shall we begin? 😃');
    expect(await chen.page.getByText('Without Chen?').count()).toBe(0);

    // A poll: everybody sees how it stands.
    await chen.tap('chat.tabs.polls');
    await chen.tap('polls.create.create');
    await chen.page.getByTestId('polls.question').fill('Where to?');
    await chen.page.getByTestId('polls.option').first().fill('The sea');
    await chen.page.getByTestId('polls.option').last().fill('The mountains');
    await chen.tap('polls.create.send');
    await ben.tap('chat.tabs.polls');
    await ben.page.getByTestId('poll.answer').first().click();
    await ben.tap('polls.answer.submit');
    await chen.tap('polls.answer.skip');
    await chen.sees('(1) 100%');

    // Reactions fly over every screen, and stand in the chat.
    await Promise.all([ben.page.getByText('👏').last().waitFor(), anna.choose('reaction.clap')]);
    await ben.tap('chat.tabs.chat');
    await ben.sees('👏');
    await ben.close();
    await chen.close();
    await chen.page.close();

    // A video: who comes in the middle is where the others are.
    const clip = `${surroundings.url}/phone/static/clip.webm`;

    await anna.page.getByTestId('sheet.close').click({ position: { x: 180, y: 20 } });
    await anna.choose('toolbar.sharedvideo');
    await anna.page.getByTestId('dialog.field').fill(clip);
    await anna.tap('dialog.confirm');
    await expect.poll(() => playing(anna.page)).toBeGreaterThan(0);
    await anna.page.locator('video').evaluate((video: HTMLVideoElement) => {
        video.currentTime = 20;
    });

    const late = await join('Chen');

    await expect
        .poll(async () => Math.abs(((await playing(late.page)) ?? 0) - ((await playing(anna.page)) ?? 99)))
        .toBeLessThan(5);
    // Whoever shares it looks at somebody else for a while, and takes nobody back to the start.
    await anna.page.locator('[data-testid^=thumbnail-]', { hasText: /^B/ }).tap();
    await anna.page.getByTestId('sharedVideo').waitFor({ state: 'detached' });
    await anna.tap(`thumbnail-${clip}`);
    await expect.poll(() => playing(anna.page)).toBeGreaterThan(20);
    expect(await playing(late.page)).toBeGreaterThan(20);
    await anna.choose('toolbar.sharedvideo');
    await late.page.getByTestId('sharedVideo').waitFor({ state: 'detached' });

    // The whiteboard takes everybody along.
    await anna.choose('toolbar.showWhiteboard');
    const board = (page: Page) => page.frameLocator('iframe').locator('canvas');

    await board(ben.page).waitFor();
    await anna.page.waitForTimeout(500);
    await anna.page.mouse.move(100, 200);
    await anna.page.mouse.down();
    await anna.page.mouse.move(200, 400, { steps: 4 });
    await anna.page.mouse.up();
    await expect.poll(() => board(ben.page).getAttribute('data-strokes')).toBe('1');
    expect(errors).toEqual([]);
});

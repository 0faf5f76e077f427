import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Surroundings, startSurroundings } from './browser';
import { MeetingPhone } from './meetingPhone';

let surroundings: Surroundings;

beforeAll(async () => {
    surroundings = await startSurroundings();
});
afterAll(() => surroundings?.close());

const join = (name: string) => MeetingPhone.open(surroundings, 'workshop', name);

const readVideo = <Value>(page: Page, read: (video: HTMLVideoElement) => Value) =>
    page.getByTestId('sharedVideo').locator('video').evaluate(read);
const isPlaying = (page: Page) => readVideo(page, video => !video.paused && video.currentTime > 0);
/** Where the shared video is, in seconds. */
const position = (page: Page) => readVideo(page, video => video.currentTime);

test('three people write, vote, react, watch and draw together', async () => {
    // Whoever comes first is the moderator.
    const anna = await join('Anna');
    const [ben, chen] = await Promise.all(['Ben', 'Chen'].map(join));

    // Ben writes to all; what Anna answers him alone never reaches Chen.
    await ben.tap('toolbar.chat');
    await ben.write('Shall we begin? :)');
    await anna.read('Shall we begin? 😃');
    await anna.page.locator('[data-testid^=thumbnail-]', { hasText: 'Ben' }).hover();
    await anna.page.mouse.down();
    await anna.tap('toolbar.privateMessage');
    await anna.read('Private message to Ben');
    await anna.write('Without Chen?');
    await ben.read('Without Chen?');
    await anna.close();
    await chen.tap('toolbar.chat');
    await chen.read('Shall we begin? 😃');
    expect(await chen.page.getByText('Without Chen?').count()).toBe(0);

    // A poll: everybody sees how it stands.
    await chen.tap('chat.tabs.polls');
    await chen.tap('polls.create.create');
    await chen.find('polls.question').fill('Where to?');
    await chen.page.getByTestId('polls.option').first().fill('The sea');
    await chen.page.getByTestId('polls.option').last().fill('The mountains');
    await chen.tap('polls.create.send');
    await ben.tap('chat.tabs.polls');
    await ben.page.getByTestId('poll.answer').first().click();
    await ben.tap('polls.answer.submit');
    await chen.tap('polls.answer.skip');
    await chen.read('(1) 100%');

    // Reactions fly over every screen, and stand in the chat.
    await Promise.all([ben.page.getByText('👏').last().waitFor(), anna.choose('reaction.clap')]);
    await ben.tap('chat.tabs.chat');
    await ben.read('👏');
    await ben.close();
    await chen.close();
    await chen.page.close();

    // A video: who comes in the middle is where the others are.
    const clip = `${surroundings.url}/phone/static/clip.webm`;

    await anna.find('sheet.close').click({ position: { x: 180, y: 20 } });
    await anna.choose('toolbar.sharedvideo');
    await anna.find('dialog.field').fill(clip);
    await anna.tap('dialog.confirm');
    await expect.poll(() => isPlaying(anna.page)).toBe(true);
    // It stands still from here on, and so doesn't end before everybody is there.
    await anna.page.locator('video').evaluate((video: HTMLVideoElement) => video.pause());
    await expect.poll(() => isPlaying(ben.page)).toBe(false);
    await anna.page.locator('video').evaluate((video: HTMLVideoElement) => {
        video.currentTime = 50;
    });

    const late = await join('Chen');

    await expect.poll(() => position(late.page)).toBeCloseTo(50, 0);
    // Whoever shares it looks at somebody else for a while, and takes nobody back to the start.
    await anna.page.locator('[data-testid^=thumbnail-]', { hasText: /^B/ }).tap();
    await anna.find('sharedVideo').waitFor({ state: 'detached' });
    await anna.tap(`thumbnail-${clip}`);
    for (const { page } of [anna, late]) {
        await expect.poll(() => position(page)).toBeCloseTo(50, 0);
    }
    await anna.choose('toolbar.sharedvideo');
    await late.find('sharedVideo').waitFor({ state: 'detached' });

    // The whiteboard takes everybody along.
    await anna.choose('toolbar.showWhiteboard');
    const board = (page: Page) => page.frameLocator('iframe').locator('canvas');

    await board(ben.page).waitFor();
    // Once her own stands still and takes touches.
    await board(anna.page).hover();
    await anna.find('tapShield').waitFor({ state: 'detached' });
    await anna.page.mouse.down();
    await anna.page.mouse.move(200, 400, { steps: 4 });
    await anna.page.mouse.up();
    await expect.poll(() => board(ben.page).getAttribute('data-strokes')).toBe('1');

    // Who still looks at it is sent to another room.
    await anna.page.getByRole('button', { name: 'Back' }).tap();
    await anna.tap('toolbar.participants');
    await anna.tap('participantsPane.actions.breakoutRooms');
    await anna.tap('breakoutRooms.actions.add');
    await anna.tap('breakoutRooms.actions.autoAssign');
    await ben.read(/^Joining the "Breakout room #1"/);
    await ben.tap('toolbar.chat');
    await ben.write('Here we are');
    await late.read('Here we are');
    expect([anna, ben, chen, late].flatMap(({ errors }) => errors)).toEqual([]);
});

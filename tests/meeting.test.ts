/*
 * Lets two users meet through the host page, which carries the client in a frame and logs the
 * client's events. Each has a page of their own in the same room. The test waits for pictures on
 * both sides, lets one hang up, and compares both logs as whole lists, so a missing, repeated or
 * misplaced event fails it.
 */
import type { Frame, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Surroundings, startSurroundings } from './browser';

let surroundings: Surroundings;

beforeAll(async () => {
    surroundings = await startSurroundings();
});

afterAll(() => surroundings?.close());

/** A phone of its own, wide enough to show beside it what passes between client and host. */
async function openMeeting(user: string, room: string) {
    const page = await surroundings.openPage({ viewport: { width: 900, height: 860 } });

    await page.goto(`${surroundings.url}/?user=${user}&meet=${room}`);

    return page;
}

/**
 * Undefined when the host has no client frame; the test takes that as the sign that the screen was
 * closed.
 */
const clientOf = (page: Page): Frame | undefined => page.frames().find(frame => frame.url().includes('/meet/'));

/** Names of the client's events to the host, oldest first. */
const hostEvents = async (page: Page) =>
    (await page.locator('.log b').allTextContents()).filter(name => /^[A-Z_]+$/.test(name)).reverse();

/** How many pictures really move: a video that plays nothing has no width. */
const movingPictures = (page: Page) =>
    clientOf(page)!.evaluate(
        () => [...document.querySelectorAll('video')].filter(video => video.videoWidth > 0 && !video.paused).length
    );

test('two people meet, see each other and part; the host hears it in order and closes the screen', async () => {
    const anna = await openMeeting('anna', 'Journey');

    // Ben may come only now. Otherwise his arrival could fall before Anna's own joining, and the
    // order expected at the end would not be certain.
    await expect.poll(() => hostEvents(anna)).toContain('CONFERENCE_JOINED');

    const ben = await openMeeting('ben', 'Journey');

    // Two on each side: one's own picture and that of the other.
    await expect.poll(() => movingPictures(anna)).toBe(2);
    await expect.poll(() => movingPictures(ben)).toBe(2);

    await ben.getByRole('combobox', { name: 'Command' }).selectOption('HANG_UP');
    await ben.getByRole('button', { name: 'Send' }).click();
    await expect.poll(() => clientOf(ben) === undefined).toBe(true);

    const joined = ['VIDEO_MUTED_CHANGED', 'CONFERENCE_WILL_JOIN', 'CONFERENCE_FOCUSED', 'CONFERENCE_JOINED'];

    // Read once without polling, since the frame is already gone and no event can follow.
    expect(await hostEvents(ben)).toEqual([
        ...joined,
        'VIDEO_MUTED_CHANGED',
        'CONFERENCE_TERMINATED',
        'READY_TO_CLOSE'
    ]);
    // Polled, because Ben's leaving reaches Anna's page in its own time.
    await expect.poll(() => hostEvents(anna)).toEqual([...joined, 'PARTICIPANT_JOINED', 'PARTICIPANT_LEFT']);
});

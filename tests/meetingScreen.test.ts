/*
 * Measures the meeting screen on phones of several sizes while others join, write, raise a hand or
 * share a screen. `open` brings the watched phone into a room and stores it in the module's
 * `page`; `enter` adds participants who run in the test process on the library itself. The tests
 * act from both sides and compare the boxes of what is drawn. Pages are not closed between tests,
 * so each test takes a room of its own.
 */
import VirelMeetJS, { setBackends } from 'lib-virel-meet';
import type { ElementHandle, Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { WebSocket } from 'ws';

import { type Surroundings, startSurroundings } from './browser';

const ROOM = 'review';

let surroundings: Surroundings;
let page: Page;
const errors: string[] = [];

beforeAll(async () => {
    // The library runs here outside a browser and needs a `WebSocket` in the global scope before
    // `enter` connects.
    Object.assign(globalThis, { WebSocket });
    // Participants made here get neither peer connections nor devices; they count by their
    // presence, names, messages and tracks.
    setBackends({ createPeer: undefined, mediaDevices: undefined });
    surroundings = await startSurroundings();
});
afterAll(() => surroundings?.close());

/** Goes to a meeting on a phone of this size. */
async function open(room: string, width: number, height: number, flags: Record<string, boolean> = {}) {
    page = await surroundings.openPage({
        hasTouch: true,
        isMobile: true,
        viewport: { height, width }
    });
    // The caller's flags are spread last, so they win over the default.
    const props = {
        flags: { 'prejoinpage.enabled': false, ...flags },
        url: `${surroundings.url}/meeting/${room}`,
        userInfo: { displayName: 'Anna' }
    };

    page.on('pageerror', error => errors.push(String(error)));
    // `room` may bring settings of its own behind a `#`, as "test#config.startAudioOnly=true"
    // does. Encoding the whole JSON keeps that inner `#` part of the address inside it.
    await page.goto(`${surroundings.url}/meet/index.html#${encodeURIComponent(JSON.stringify(props))}`);
    // Both at once, since a notice goes by itself.
    await Promise.all(
        [
            "You're now a moderator",
            room.startsWith('has-speaker') ? 'Mila Novák' : 'You are the only one in the meeting'
        ].map(text => page.getByText(text).first().waitFor())
    );
}

/** Somebody else in the meeting, with the real library and no screen. */
async function enter(name: string, room = ROOM) {
    const connection = new VirelMeetJS.VirelConnection({
        hosts: { domain: 'quorvane.local' },
        websocket: `${surroundings.url.replace('http', 'ws')}/meeting/socket`
    });
    // Listens before `connect` is called, as an event that came earlier would leave this promise
    // open for good. The same holds for `joined` and `join` below.
    const connected = new Promise(resolve =>
        connection.on(VirelMeetJS.events.connection.CONNECTION_ESTABLISHED, resolve)
    );

    connection.connect();
    await connected;
    const conference = connection.initVirelConference(room);
    const joined = new Promise(resolve =>
        conference.on(VirelMeetJS.events.conference.CONFERENCE_JOINED, () => resolve(undefined))
    );

    // Set before joining, so that the notice of the arrival can already carry the name.
    conference.setDisplayName(name);
    conference.join();
    await joined;

    return conference;
}

/**
 * Without `.last()`, unlike the helpers of the other tests: the id must be there exactly once, or
 * strict mode fails the tap.
 */
const tap = (id: string) => page.getByTestId(id).tap();
/**
 * Returns an expectation that is still open. It does nothing until a matcher follows and is
 * awaited, as in `await isThere('toolbar').toBe(1)`.
 */
const isThere = (id: string) => expect.poll(() => page.getByTestId(id).count());

async function areApart(...parts: Locator[]) {
    // Compares the first two parts only. A part that is not visible has no box, and the result is
    // then not `true`.
    const [a, b] = await Promise.all(parts.map(part => part.boundingBox()));

    // It is enough to be clear in one direction. Touching counts as apart: a part from 0 to 100
    // and one that starts at 100 pass.
    return a && b && (a.x + a.width <= b.x || b.x + b.width <= a.x || a.y + a.height <= b.y || b.y + b.height <= a.y);
}

/** Notices go by themselves, so all are measured at once. */
const getNoticesOverInvitation = () =>
    page.getByTestId('lonelyMeetingExperience.button').evaluate(button => {
        const free = button.getBoundingClientRect();

        return [...document.querySelectorAll('[data-testid^="notification."]')]
            .filter(notice => {
                const { bottom, left, right, top } = notice.getBoundingClientRect();

                // Both directions must overlap, and touching edges do not count: with the button
                // from 400 to 448, a notice that starts at 448 is left out.
                return top < free.bottom && bottom > free.top && left < free.right && right > free.left;
            })
            .map(notice => notice.textContent);
    });

/** How much can be seen of the last row of a sheet that is scrolled. */
const getShareOfLastRow = () =>
    page.getByTestId('sheet').evaluate(sheet => {
        const rows = [...sheet.querySelectorAll('button')].map(row => row.getBoundingClientRect());
        // The first element with content still hidden below is taken for the scrolling list. One
        // that is scrolled to its end does not qualify.
        const list = [...sheet.querySelectorAll('*')].find(
            part => part.scrollTop + part.clientHeight < part.scrollHeight
        );
        const end = list?.getBoundingClientRect().bottom ?? 0;
        // The first row that reaches beyond the lower edge of the list is the one cut off.
        const last = rows.find(row => row.bottom > end);

        // With the edge at 500 and a row from 476 to 524, the share is 24 / 48 = 0.5. If no row
        // reaches beyond the edge, the result is undefined and no comparison with a number holds.
        return last && (end - last.top) / last.height;
    });

test('a meeting of several people on a small phone', async () => {
    await open(ROOM, 360, 640);

    const ben = await enter('Ben');
    const chen = await enter('陈小明');

    // Three people are tiles, and a notice tells who came.
    await page.getByText('陈小明 joined the meeting').waitFor();
    await isThere('tileView').toBe(1);

    // A tap brings the controls. What has no room in the bar stands in the sheet.
    await page.getByTestId(`thumbnail-${ben.myUserId()}`).tap();
    await tap('toolbar.moreActions');
    // Half a row tells that more follow.
    for (const [width, height] of [
        [320, 568],
        [360, 740],
        [640, 360],
        [360, 640]
    ]) {
        await page.setViewportSize({ height, width });
        // One digit of precision allows less than 0.05 either way, so 0.46 passes and 0.4 does
        // not. The last size in the list is the one the test began with.
        await expect.poll(getShareOfLastRow).toBeCloseTo(0.5, 1);
    }
    await tap('toolbar.enterTileView');
    await isThere('filmstrip').toBe(1);

    await tap(`thumbnail-${ben.myUserId()}`);
    await page.getByText('Ben', { exact: true }).waitFor();

    // A shared screen comes to the front by itself, and gives way when it ends.
    const [screen] = await VirelMeetJS.createLocalTracks({ devices: ['desktop'] });

    await chen.addTrack(screen);
    await page.getByText("陈小明's screen").waitFor();
    await chen.removeTrack(screen);
    await page.getByText("陈小明's screen").waitFor({ state: 'detached' });

    // In car mode a held microphone is closed when the screen goes under the finger.
    await tap('toolbar.moreActions');
    await tap('carmode.labels.buttonLabel');
    const microphone = page.getByTestId('carmode.microphone');

    await microphone.tap();
    // The label names what a tap would do next, so "Unmute" means that the microphone is closed.
    await expect.poll(() => microphone.getAttribute('aria-label')).toBe('Unmute');
    await microphone.hover();
    // The button stays down until the end of the car mode part; the label turning to "Mute" shows
    // the microphone open for as long as it is held.
    await page.mouse.down();
    await expect.poll(() => microphone.getAttribute('aria-label')).toBe('Mute');
    await page.waitForTimeout(600);
    // The event is sent to the button directly, because a real click would move the pressed mouse
    // away from the microphone and end the hold.
    await page.getByTestId('screen.close').dispatchEvent('click');
    await isThere('toolbar').toBe(1);
    // The microphone must be closed although the finger is still down; the release comes only
    // after this check.
    await expect.poll(() => page.getByRole('toolbar').getByRole('button', { name: 'Unmute' }).count()).toBe(1);
    await page.mouse.up();

    await tap('toolbar.hangupMenu');
    await tap('toolbar.leaveConference');
    // The list leaves out Ben himself: after Anna has gone, only the third person remains in it.
    await expect.poll(() => ben.getParticipants().length).toBe(1);
    expect(errors).toEqual([]);
});

test('notices leave the invitation free for whoever is alone again', async () => {
    await open('short', 360, 640);
    (await enter('Dora', 'short')).leave();

    // The notice must be on the screen before anything is measured, and the invitation is back
    // only because the guest has left.
    await page.getByText('Dora left the meeting').waitFor();
    expect(await getNoticesOverInvitation()).toEqual([]);
});

test('subtitles, labels and notices cover neither each other nor a tile', async () => {
    const room = 'has-speaker-covered';

    // In a room with this prefix `open` waits for a speaker who is already there, and whose words
    // fill the subtitles.
    await open(room, 360, 640);
    const chen = await enter('陈小明', room);

    await Promise.all(['Ben', 'Dora'].map(name => enter(name, room)));
    await page.getByTestId(`thumbnail-${chen.myUserId()}`).tap();
    await tap('toolbar.moreActions');
    await tap('toolbar.startSubtitles');
    await tap('translation-languages:en');
    chen.setLocalParticipantProperty('raisedHand', Date.now());

    const tiles = page.getByTestId(/^thumbnail-/);

    // The label appears only when the raised hand has arrived, hence the polling.
    await expect.poll(() => areApart(page.getByRole('button', { name: 'raised hands: 1' }), tiles.nth(1))).toBe(true);
    // At the end of the list the last tile stands as high as it can. If it is clear of the
    // subtitles there, it can be seen in full.
    await page.getByTestId('tileView').evaluate(list => {
        list.scrollTop = list.scrollHeight;
    });
    expect(await areApart(page.getByTestId('subtitles'), tiles.last())).toBe(true);

    // What a label stands for is told above the notices. Both go by themselves, so it happens at once.
    chen.sendTextMessage('May I?');
    const distance = await page
        .getByText('May I?')
        .first()
        .evaluate(
            async (notice, label) => {
                const card = notice.closest('[role=alert]')!;
                // A negative gap means not found yet, or overlapping. The loop goes on while it is
                // negative, for 60 frames at most, and what is left then fails the expectation
                // below.
                let gap = -1;

                // Clicked inside the page, so that no round trip to the test passes while the
                // notice is still up.
                label.click();
                for (let frame = 0; frame < 60 && gap < 0; frame++) {
                    await new Promise(requestAnimationFrame);
                    const explanation = [...document.querySelectorAll('[aria-live=polite]')].find(
                        ({ textContent }) => textContent === 'Number of raised hands'
                    );

                    // With the card's top at 508 and the explanation's bottom at 500 the gap is 8.
                    // An explanation that reaches into the card gives a negative number.
                    gap = explanation
                        ? card.getBoundingClientRect().top - explanation.getBoundingClientRect().bottom
                        : -1;
                }
                label.click();

                return gap;
            },
            (await page.getByRole('button', { name: 'raised hands: 1' }).elementHandle()) as ElementHandle<HTMLElement>
        );

    expect(distance).toBeGreaterThanOrEqual(0);

    const leaveTiles = async () => {
        await tap('toolbar.moreActions');
        await tap('toolbar.enterTileView');
        await isThere('filmstrip').toBe(1);
    };

    // Three layouts, each built on the one before: the tiles as they are, the filmstrip, and the
    // filmstrip on a phone turned sideways. The first entry changes nothing.
    for (const change of [undefined, leaveTiles, () => page.setViewportSize({ height: 320, width: 568 })]) {
        await change?.();
        // Sent anew in each round, because the notice of the round before may have gone by itself.
        chen.sendTextMessage('Shall we begin?');
        await page.getByText('Shall we begin?').first().waitFor();
        // The screen follows a turned phone a frame or two later.
        await expect
            .poll(() =>
                page.evaluate(() => {
                    const { top } = document.querySelector('[data-testid="subtitles"]')!.getBoundingClientRect();

                    return top - document.querySelector('[role=alert]')!.getBoundingClientRect().bottom;
                })
            )
            .toBeGreaterThanOrEqual(0);
    }

    // Some speak for minutes without an end.
    const growth = await page.getByText('Mila Novák: ').evaluate(text => {
        const subtitles = text.closest('[data-testid="subtitles"]')!;
        const before = subtitles.clientHeight;

        // 200 times 11 characters make 2200, far more than the box can show. The height is read in
        // the same step, before the page can write its own text again.
        text.textContent = 'and so on, '.repeat(200);

        return subtitles.clientHeight - before;
    });

    expect(growth).toBe(0);
});

test('the title bar of a narrow phone has room for all labels, also after an hour', async () => {
    await open('test#config.startAudioOnly=true&config.enableInsecureRoomNameWarning=true', 320, 568, {
        'pip.enabled': true
    });
    await page.evaluate(() => {
        // The moment is taken once, so the clock of the page stands still eleven hours ahead. The
        // title bar then shows 11:00 and the seconds that had passed until now.
        const now = Date.now();

        Date.now = () => now + 11 * 3600 * 1000;
    });
    const titleBar = page.getByTestId('titleBar');

    await titleBar.getByText('11:00:').waitFor();
    const edges = await titleBar
        .getByRole('button')
        .evaluateAll(buttons => buttons.map(button => button.getBoundingClientRect()).flatMap(r => [r.left, r.right]));

    // Five buttons with two edges each. Without this, a label that is missing would make the next
    // check easier to pass.
    expect(edges).toHaveLength(10);
    // Left and right edges in the order of the buttons must already be ascending. [0, 40, 44, 84]
    // is; [0, 40, 36, 76] is not, since the second button begins before the first ends.
    expect(edges).toEqual(edges.toSorted((a, b) => a - b));
});

test('a phone held sideways has room for everything', async () => {
    await open('sideways', 640, 360);
    expect(await getNoticesOverInvitation()).toEqual([]);

    // The keyboard takes most of the window.
    await tap('toolbar.moreActions');
    await tap('toolbar.sharedvideo');
    await page.getByTestId('dialog.field').fill('https://');
    await page.setViewportSize({ height: 160, width: 640 });
    // A trial click does everything but the click: it waits until the title is visible, can be
    // scrolled to and is not covered.
    await page.getByText('Share a video').click({ trial: true });
    // The dialog must come through the change of size with what was typed in it.
    expect(await page.getByTestId('dialog.field').inputValue()).toBe('https://');
    await page.getByTestId('dialog.field').fill(`${surroundings.url}/phone/static/clip.webm`);
    await tap('dialog.confirm');
    await page.setViewportSize({ height: 360, width: 640 });

    // The video takes its owner's taps, and the whole height.
    await isThere('toolbar').toBe(0);
    await isThere('tapShield').toBe(0);
    // Near the left edge at half the height, beside the shared video, which keeps the taps on
    // itself. This tap has to bring the toolbar back for the next step.
    await page.touchscreen.tap(24, 180);

    await tap('toolbar.moreActions');
    await tap('carmode.labels.buttonLabel');
    // Also beside another app.
    for (const [width, height] of [
        [640, 360],
        [360, 300]
    ]) {
        // The two buttons are measured in a wide and in a nearly square window, and polled since
        // the layout needs a moment to follow.
        await page.setViewportSize({ height, width });
        await expect
            .poll(() =>
                areApart(page.getByTestId('carmode.microphone'), page.getByTestId('carmode.actions.selectSoundDevice'))
            )
            .toBe(true);
    }
});

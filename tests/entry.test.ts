/*
 * Walks through the meeting client by touch, from its start page: into a meeting and back, with a
 * keyboard taking up the window, and from the calendar to a new meeting. `start` opens a new page
 * and stores it in the module's `page`, which the helpers read at each call, so it has to run
 * before them. `errors` is shared by the pages of all tests and must still be empty at the end of
 * each.
 */
import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Surroundings, startSurroundings } from './browser';

let surroundings: Surroundings;
let page: Page;
const errors: string[] = [];

beforeAll(async () => {
    surroundings = await startSurroundings();
});
afterAll(() => surroundings?.close());

async function start(width: number, height: number) {
    page = await surroundings.openPage({
        hasTouch: true,
        isMobile: true,
        viewport: { height, width }
    });
    const props = {
        flags: {
            'calendar.enabled': true,
            'prejoinpage.enabled': true,
            'toolbox.alwaysVisible': true,
            'unsaferoomwarning.enabled': true,
            'welcomepage.enabled': true
        },
        locale: 'en_US',
        url: { serverURL: `${surroundings.url}/meeting/` },
        userInfo: { displayName: 'Anna' }
    };

    // Attached before `goto`, since errors thrown while the page loads would otherwise be missed.
    page.on('pageerror', error => errors.push(String(error)));
    // The client gets its props as JSON in the fragment. They are encoded because they hold
    // quotes, braces and an address of their own. The room name field then tells that the start
    // page is ready.
    await page.goto(`${surroundings.url}/meet/index.html#${encodeURIComponent(JSON.stringify(props))}`);
    await page.getByTestId('welcomepage.roomname').waitFor();
}

/**
 * Screens lie on top of each other and may share an id, and the last match is the one in front.
 * `tap` needs the `hasTouch` given in `start`.
 */
const tap = (id: string) => page.getByTestId(id).last().tap();
const read = (text: string) => page.getByText(text, { exact: true }).last().waitFor();
const pressBack = () => page.evaluate('__quorvaneStage.pressBack()');

test('from the start page into a meeting, others with it, and back to it another time', async () => {
    await start(360, 640);
    const { token } = await (await fetch(`${surroundings.url}/meeting/v1/public/token/any`)).json();

    // The room is entered as a full address with its token, not as a bare name. On the way back it
    // is listed as "Party".
    await page.getByTestId('welcomepage.roomname').fill(`${surroundings.url}/meeting/Party?jwt=${token}`);
    await tap('welcomepage.join');
    await tap('prejoin.proceedAnyway');
    await tap('toolbar.videomute');
    await tap('prejoin.joinMeeting');

    await tap('lonelyMeetingExperience.button');
    await page.getByTestId('invite.search').fill('ben');
    await page.getByText('Ben Okafor').tap();
    // A word is no address.
    expect(await page.getByText('ben', { exact: true }).count()).toBe(0);
    await page.getByTestId('invite.search').fill('harbour');
    await page.getByText('Harbour, 2nd floor').tap();
    await page.getByTestId('invite.search').fill('+49 30 5555');
    // The number is offered without the spaces it was typed with: "+49 30 5555" becomes
    // "+49305555".
    await page.getByText('+49305555').tap();
    // Three are chosen, and after the failure two are left. The notice after the second try names
    // them, and the phone number is not among them.
    surroundings.switches.set('POST /meeting/invitations', { how: 'fail', times: 1 });
    await tap('inviteDialog.send');
    await read('Failed to invite some participants.');
    await tap('dialog.confirm');
    // Who could not be reached is still chosen, and only they.
    expect(await page.getByTestId(/^invite\.selected/).count()).toBe(2);
    await tap('inviteDialog.send');
    await read('Ben Okafor and Harbour, 2nd floor have been invited');
    // With nobody left to invite, the button has nothing to send.
    expect(await page.getByTestId('inviteDialog.send').isDisabled()).toBe(true);
    await pressBack();

    await tap('toolbar.moreActions');
    await tap('settings.buttonLabel');
    await tap('settingsView.profileSection');
    await page.getByTestId('settingsView.displayName').fill('Anna L.');
    await tap('settingsView.apply');
    await read('Anna L.');
    await pressBack();

    // The second press in a row: the first left the settings, this one leaves the meeting for the
    // start page with its list of rooms.
    await pressBack();
    await page.getByText('Party', { exact: true }).tap();
    await tap('prejoin.proceedAnyway');
    // The props said "Anna", so this name can only come from the settings changed during the first
    // meeting.
    expect(await page.getByPlaceholder('Enter your name').last().inputValue()).toBe('Anna L.');
    await tap('prejoin.joinMeeting');
    await read('You are the only one in the meeting');
    expect(errors).toEqual([]);
});

/** With a keyboard below the window, in every position of a phone. */
async function staysInSight(...parts: Locator[]) {
    // Upright, upright on a smaller phone, and sideways. The last size stays set afterwards, so a
    // caller that goes on has to set its own.
    for (const [width, height] of [
        [360, 340],
        [320, 290],
        [640, 170]
    ]) {
        await page.setViewportSize({ height, width });
        await expect
            .poll(async () => {
                // A part that is not visible has no box and counts as out of sight. In a window
                // 340 high, a box at y 300 with height 48 ends at 348 and fails. It is polled
                // because the layout follows the new size with a delay.
                const boxes = await Promise.all(parts.map(part => part.boundingBox()));

                return boxes.every(
                    box => box && box.x >= 0 && box.y >= 0 && box.x + box.width <= width && box.y + box.height <= height
                );
            })
            .toBe(true);
    }
}

test('the keyboard leaves in sight what is typed and where to go on', async () => {
    await start(360, 640);
    // Long texts stand between both.
    await page.getByTestId('welcomepage.roomname').fill('test');
    await staysInSight(page.getByTestId('welcomepage.roomname'), page.getByTestId('welcomepage.join'));

    await tap('welcomepage.join');
    await tap('prejoin.proceedAnyway');
    // `staysInSight` left the window at 640 by 170; the next steps start from the full phone
    // again.
    await page.setViewportSize({ height: 640, width: 360 });
    await tap('toolbar.videomute');
    await page.getByPlaceholder('Enter your name').tap();
    await staysInSight(
        page.getByPlaceholder('Enter your name'),
        page.getByTestId('prejoin.joinMeeting'),
        page.getByText('A', { exact: true }).locator('..')
    );

    await start(360, 640);
    await page.getByRole('tab', { name: 'Settings' }).tap();
    await tap('settingsView.profileSection');
    await page.getByTestId('settingsView.displayName').fill('Anna L.');
    await staysInSight(page.getByTestId('settingsView.displayName'));
    await page.getByTestId('settingsView.displayName').press('Enter');
    // The value of a text field is not text to `getByText`, so the name must now stand somewhere
    // outside the field.
    await read('Anna L.');
    expect(errors).toEqual([]);
});

test('an appointment becomes a meeting', async () => {
    await start(320, 568);
    // Without a listener Playwright dismisses dialogs, which would answer no to a question of the
    // page. It belongs to this page only, so it comes after `start`.
    page.on('dialog', dialog => dialog.accept());
    await page.getByRole('tab', { name: 'Calendar' }).tap();
    await read('Lunch with Marta');
    const links = () => page.getByText(/^http.*\/meeting\//).count();
    // Counted once the appointments are there. The calendar may already hold meeting links, so the
    // test asks for one more and not for a fixed number.
    const before = await links();

    await page.getByLabel('Invite people').first().tap();
    await tap('dialog.confirm');
    await expect.poll(links).toBe(before + 1);
    expect(errors).toEqual([]);
});

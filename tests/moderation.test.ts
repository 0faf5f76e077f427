/*
 * Plays one meeting on three phones and follows a moderator from muting everybody to removing one
 * of them. All phones join the same meeting, so a tap on one is checked by what another one shows.
 * Every step builds on the state that the one before it left, down to the number of participants.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Surroundings, startSurroundings } from './browser';
import { MeetingPhone } from './meetingPhone';

let surroundings: Surroundings;

beforeAll(async () => {
    surroundings = await startSurroundings();
});
afterAll(() => surroundings?.close());

const isMuted = async (phone: MeetingPhone) =>
    (await phone.find('toolbar.mute').getAttribute('aria-selected')) === 'true';

test('everybody is muted, and speaks again when a moderator wants it', async () => {
    const anna = await MeetingPhone.open(surroundings, 'moderation', 'Anna');

    // Waiting for this text makes sure that Anna is in, and alone, before the others open the same
    // meeting.
    await anna.read('You are the only one in the meeting');
    const ben = await MeetingPhone.open(surroundings, 'moderation', 'Ben');
    const chen = await MeetingPhone.open(surroundings, 'moderation', '陈小明');

    await anna.tap('toolbar.participants');
    await anna.read('Meeting participants (3)');
    await anna.tap('participantsPane.actions.muteAll');
    // A touch beside the switch flips it as well, once the dialog takes any.
    await anna.find('moderation').tap({ trial: true });
    // `force` skips Playwright's own wait for a tappable target, so the trial tap has to do it.
    await anna.page.getByText('Allow attendees to unmute themselves').tap({ force: true });
    await anna.tap('dialog.confirm');
    await ben.read("You've been muted by Anna");

    // The notice goes after a while, and Ben answers his.
    await chen.tap('toolbar.mute');
    await chen.read('Your microphone is muted by the moderator');
    await ben.tap('toolbar.mute');
    await ben.tap('notify.raiseHandAction');
    await anna.find('raisedHand').waitFor();
    await anna.page.getByRole('button', { name: /Ben/ }).last().tap();
    await anna.tap('participantsPane.actions.askUnmute');
    await ben.read('The moderator would like you to speak');
    await ben.tap('notify.unmute');
    // Ben's change may take a moment, hence the poll. Being asked to speak must free him alone, so
    // Chen stays muted.
    await expect.poll(() => isMuted(ben)).toBe(false);
    expect(await isMuted(chen)).toBe(true);

    await anna.page
        .getByRole('button', { name: /陈小明/ })
        .last()
        .tap();
    await anna.tap('videothumbnail.kick');
    await anna.tap('dialog.confirm');
    await chen.read(/Anna kicked you out of the meeting/);
    await anna.read('Meeting participants (2)');
});

/*
 * Plays a lobby with three phones in one room, each a `MeetingPhone` with a page of its own. Anna
 * comes first, sets up the lobby and decides; the others knock. What one phone does is awaited on
 * the screen of another, so the order of the steps is the order of the conversation.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Surroundings, startSurroundings } from './browser';
import { MeetingPhone } from './meetingPhone';

let surroundings: Surroundings;

beforeAll(async () => {
    surroundings = await startSurroundings();
});
afterAll(() => surroundings?.close());

test('who knocks is asked, refused, and let in the second time', async () => {
    const anna = await MeetingPhone.open(surroundings, 'lobby', 'Anna');

    await anna.read('You are the only one in the meeting');
    await anna.choose('toolbar.security');
    await anna.tap('info.addPassword');
    await anna.find('roomPassword').fill('sesame');
    await anna.tap('dialog.add');
    await anna.tap('dialog.Remove');
    // The button to add a password is back only when the old one is gone, so it is the lobby alone
    // that holds up the next phone.
    await anna.find('info.addPassword').waitFor();
    await anna.tap('lobby.toggle');
    await anna.close();

    const ben = await MeetingPhone.open(surroundings, 'lobby', 'Ben');

    await ben.tap('lobby.knockButton');
    await anna.read('Wants to join the meeting');
    await anna.tap('lobby.chat');
    await anna.read('Lobby chat message to Ben');
    await anna.write('Who are you?');
    await ben.tap('toolbar.openChat');
    await ben.read('Who are you?');
    await ben.write('The plumber');
    await anna.read('The plumber');
    // The chat lies over the list with the button to reject, so it is closed first.
    await anna.close();
    await anna.tap('participantsPane.actions.reject');
    await ben.read('Your join request was rejected by a moderator.');
    await ben.tap('dialog.confirm');

    // Loading the same address again stands for a second attempt; the refusal must not outlast it.
    await ben.reopen();
    await ben.tap('lobby.knockButton');
    const chen = await MeetingPhone.open(surroundings, 'lobby', '陈小明');

    await chen.tap('lobby.knockButton');
    await anna.tap('notify.viewLobby');
    await anna.read('Waiting in lobby (2)');
    await anna.tap('participantsPane.actions.admitAll');
    await anna.read('Meeting participants (3)');
    // Polled, because the heading goes a moment after both were let in.
    await expect.poll(() => anna.page.getByText('Waiting in lobby').count()).toBe(0);
    await ben.tap('toolbar.participants');
    await ben.read('Meeting participants (3)');
    // What was said in the lobby is nobody else's.
    await anna.close();
    await chen.tap('toolbar.chat');
    // The open chat is awaited first: without it, a count of 0 would prove nothing.
    await chen.find('chat.field').waitFor();
    expect(await chen.page.getByText('The plumber').count()).toBe(0);
});

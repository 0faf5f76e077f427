/*
 * Takes one meeting through breakout rooms: the host of the scene spreads two others over two
 * rooms, visits one of them with a message, returns and closes both. Three phones join the same
 * meeting in turn, and what each shows tells where its user is.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Surroundings, startSurroundings } from './browser';
import { MeetingPhone } from './meetingPhone';

let surroundings: Surroundings;

beforeAll(async () => {
    surroundings = await startSurroundings();
});
afterAll(() => surroundings?.close());

test('people are spread over rooms, told that time is over, and called back', async () => {
    const anna = await MeetingPhone.open(surroundings, 'groups', 'Anna');

    await anna.read('You are the only one in the meeting');
    const others = [
        await MeetingPhone.open(surroundings, 'groups', 'Ben'),
        await MeetingPhone.open(surroundings, 'groups', '陈小明')
    ];

    await anna.tap('toolbar.participants');
    await anna.read('Meeting participants (3)');
    await anna.tap('participantsPane.actions.breakoutRooms');
    await anna.tap('breakoutRooms.actions.add');
    await anna.tap('breakoutRooms.actions.add');
    await anna.tap('breakoutRooms.actions.autoAssign');
    // Two people over two rooms makes one in each, so both are told that they are alone.
    for (const phone of others) {
        await phone.read('You are the only one in the meeting');
    }
    const occupied = anna.page.getByRole('button', { name: /^Breakout room #\d ?\(1\)$/ });

    await expect.poll(() => occupied.count()).toBe(2);

    await occupied.first().hover();
    await anna.page.mouse.down();
    await anna.tap('breakoutRooms.actions.join');
    await anna.tap('toolbar.chat');
    await anna.write('Time is over');
    // It isn't known who was put into the first room. One phone that shows the message is enough,
    // and `Promise.any` ignores the other one's failed wait.
    await Promise.any(others.map(phone => phone.read('Time is over')));
    await anna.close();

    await anna.choose('breakoutRooms.buttonLabel');
    await anna.tap('breakoutRooms.actions.leaveBreakoutRoom');
    await anna.choose('breakoutRooms.buttonLabel');
    for (const name of ['#1', '#2']) {
        await anna.page.getByRole('button', { name: `Breakout room ${name}: More` }).tap();
        await anna.tap('breakoutRooms.actions.close');
    }
    await anna.close();
    await anna.tap('toolbar.participants');
    // Three again means that closing the rooms brought both people back.
    await anna.read('Meeting participants (3)');
});

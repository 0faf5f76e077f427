/*
 * Plays moves between breakout rooms against a simulated deployment and checks both the client's
 * store and what the deployment's rooms hold. Each test starts its own client with playDeployment,
 * so nothing carries over between tests. Actions and server events take effect over time, which is
 * why the checks follow a call to settle.
 */
import countBy from 'lodash-es/countBy';
import { expect, test } from 'vitest';

import { setFollowMe } from '../base/conference/actions';
import { LOCKED_LOCALLY } from '../base/conference/constants';
import { getConferenceState } from '../base/conference/functions';
import { playDeployment } from '../base/conference/testing/playDeployment';
import { openDialog, openSheet } from '../base/dialog/actions';
import { setAudioMuted, setVideoMuted } from '../base/media/actions';
import { FOLLOW_ME_COMMAND } from '../follow-me/constants';
import { lockRoom } from '../room-lock/actions';
import { autoAssignToBreakoutRooms, moveToRoom } from './actions';
import { getBreakoutRooms, isInBreakoutRoom } from './functions';

test('the user goes to another room as muted as before, and comes back', async () => {
    const client = await playDeployment();
    // The move and the settling run side by side, so time goes on while the move is pending.
    // Without a room the user returns to the main one.
    const move = (room?: string) => Promise.all([client.dispatch(moveToRoom(room)), client.settle(1000)]);

    await client.open('daily');
    // Audio and follow-me are set before the first move, so the checks in the side room show
    // whether they were carried along.
    client.dispatch(setAudioMuted(true));
    client.dispatch(setFollowMe(true));
    getConferenceState(client.getState()).conference?.getBreakoutRooms().createBreakoutRoom('Quiet corner');
    await client.settle();

    const side = Object.values(getBreakoutRooms(client.getState())).find(room => !room.isMainRoom)!;

    await move(side.id);
    expect(isInBreakoutRoom(client.getState())).toBe(true);
    expect(client.names(side.jid)).toHaveLength(1);
    expect(client.room(side.jid)?.people[0].commands).toHaveProperty(FOLLOW_ME_COMMAND);

    const sources = Object.values(client.room(side.jid)?.people[0].sources ?? {});

    // The side room must see video as the one unmuted source, as audio was muted before the user
    // got there.
    expect(sources.filter(({ muted }) => !muted).map(({ type }) => type)).toEqual(['video']);
    expect(client.getState()['features/base/media'].audio.muted).toBe(true);

    // The first round returns to the main room while video gets muted, the second goes to the side
    // room while it gets unmuted.
    for (const muted of [true, false]) {
        const moved = move(muted ? undefined : side.id);

        // Dispatched after the move has begun and before it is awaited, so the change falls into
        // the move and must survive it.
        client.dispatch(setVideoMuted(muted));
        await moved;
        expect(Boolean(client.getState()['features/base/media'].video.muted)).toBe(muted);
    }
    // The loop ends in the side room, so this is a real way back. One name in daily shows that no
    // second entry of the user was left behind.
    await move();
    expect(isInBreakoutRoom(client.getState())).toBe(false);
    expect(client.names('daily')).toHaveLength(1);
});

test('the lock is that of the whole meeting, and a moderator keeps their own password', async () => {
    const client = await playDeployment();
    const lock = () => {
        const { locked, password } = getConferenceState(client.getState());

        return [locked, password];
    };
    const move = (room?: string) => Promise.all([client.dispatch(moveToRoom(room)), client.settle(1000)]);

    await client.open('daily');
    client.dispatch(lockRoom('sesame'));
    client.room('daily')!.breakout.create('Quiet corner');
    await client.settle();
    const side = Object.values(getBreakoutRooms(client.getState())).find(room => !room.isMainRoom)!;

    // Goes to the side room and back, and expects the same lock and password in both places.
    for (const room of [side.id, undefined]) {
        await move(room);
        expect(lock()).toEqual([LOCKED_LOCALLY, 'sesame']);
    }
    // A different meeting must not inherit the lock, so both values are undefined there.
    await client.open('other');
    expect(lock()).toEqual([undefined, undefined]);
});

test('everybody gets a room, also where the rooms cannot be filled evenly', async () => {
    const client = await playDeployment();
    // Gathers the target that each of the three others is told to move to, one entry per request.
    const rooms: string[] = [];

    await client.open('daily');
    for (const name of ['Ben', 'Chen', 'Dora']) {
        const conference = await client.enter('daily', name);

        conference.on('conference.BREAKOUT_ROOMS_MOVE_TO_ROOM', room => rooms.push(room));
    }
    client.room('daily')!.breakout.create('Quiet corner');
    client.room('daily')!.breakout.create('Loud corner');
    await client.settle();
    client.dispatch(autoAssignToBreakoutRooms());
    await client.settle();
    // Three people in two rooms are cut into parts of Math.ceil(3 / 2) = 2, giving sizes 2 and 1.
    // The counts are sorted because it does not matter which room gets the pair.
    expect(Object.values(countBy(rooms)).sort()).toEqual([1, 2]);
});

test.each([
    ['a room that is removed meanwhile is in it, and it goes with them', false],
    ['a meeting that is over can open it anew', true]
])('who is on the way to %s', async (_, isOver) => {
    const client = await playDeployment();
    const dora = await client.enter('daily', 'Dora');
    const rooms: string[][] = [];

    // Dora stays in the main room as a witness, and each update she receives adds the list of room
    // ids known at that moment.
    dora.on('conference.BREAKOUT_ROOMS_UPDATED', update => rooms.push(Object.keys(update.rooms)));
    await client.open('daily');
    client.room('daily')!.breakout.create('Quiet corner');
    await client.settle();
    const side = Object.values(getBreakoutRooms(client.getState())).find(room => !room.isMainRoom)!;

    // Deliberately not awaited, so that the removal or the end of the meeting happens while the
    // user is under way.
    client.dispatch(moveToRoom(side.id));
    if (isOver) {
        client.room('daily')!.destroy();
    } else {
        client.room('daily')!.breakout.remove(side.jid);
    }
    await client.settle(1000);
    expect(getConferenceState(client.getState()).outcome?.next).toBe(isOver ? 'offerReturn' : undefined);
    expect(isInBreakoutRoom(client.getState())).toBe(!isOver);
    if (!isOver) {
        // The last update still lists the side room, since the user has arrived in it despite the
        // removal.
        expect(rooms.at(-1)).toContain(side.id);
        await Promise.all([client.dispatch(moveToRoom()), client.settle(1000)]);
        // Dora and the user are both in the main room again, and with the side room empty the next
        // check expects daily alone.
        expect(client.names('daily')).toHaveLength(2);
        expect(rooms.at(-1)).toEqual(['daily']);
    }
});

test('who moves while the line is given up comes back into the meeting', async () => {
    const client = await playDeployment();

    await client.open('daily');
    client.room('daily')!.breakout.create('Quiet corner');
    await client.settle();
    const side = Object.values(getBreakoutRooms(client.getState())).find(room => !room.isMainRoom)!;

    // The line stays down before and during the move, so the move cannot join anything and no
    // conference is left. Once the line is up again the user must end up in daily, not in the side
    // room.
    client.transport.setDown(true);
    await client.settle(26_000);
    await Promise.all([client.dispatch(moveToRoom(side.id)), client.settle(1000)]);
    expect(getConferenceState(client.getState()).conference).toBeUndefined();
    client.transport.setDown(false);
    await client.settle(60_000);
    expect(getConferenceState(client.getState()).conference?.options.name).toBe('daily');
});

test('what is asked about a room goes with it, and a menu about somebody there when they leave', async () => {
    const client = await playDeployment();
    // Returns the open dialog and sheet as a pair, so each step checks that one closed and the
    // other stayed.
    const open = () => {
        const { component, sheet } = client.getState()['features/base/dialog'];

        return [component, sheet];
    };

    await client.open('daily');
    const { conference } = getConferenceState(client.getState());
    const ben = await client.enter('daily', 'Ben');

    conference?.getBreakoutRooms().createBreakoutRoom('Quiet corner');
    await client.settle();
    const rooms = Object.values(getBreakoutRooms(client.getState()));
    const [main, side] = [rooms.find(room => room.isMainRoom)!, rooms.find(room => !room.isMainRoom)!];
    // Takes the jid from the occupant's record and not the key of the map, because the middleware
    // compares that field.
    const { jid } = Object.values(main.participants ?? {}).find(({ displayName }) => displayName === 'Ben')!;

    // The dialog is about the side room and the sheet about Ben in the main room, so each has its
    // own reason to close.
    client.dispatch(openDialog('RoomRenameDialog', { roomId: side.id }));
    client.dispatch(openSheet('SendToRoomSheet', { participantJid: jid, participantName: 'Ben', roomId: main.id }));
    // Chen's arrival changes the rooms but touches neither subject, so both must stay open.
    await client.enter('daily', 'Chen');
    expect(open()).toEqual(['RoomRenameDialog', 'SendToRoomSheet']);
    ben.leave();
    await client.settle();
    expect(open()).toEqual(['RoomRenameDialog', undefined]);
    conference?.getBreakoutRooms().removeBreakoutRoom(side.jid);
    await client.settle();
    expect(open()).toEqual([undefined, undefined]);
});

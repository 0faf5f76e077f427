/*
 * Plays a meeting with simulated participants and checks which dialogs, sheets and notifications
 * remain in the store. After a role change or a departure the tests await settle before they read
 * the state, as the effects arrive asynchronously.
 */
import { askForPromotion } from 'lib-virel-meet/room';
import { expect, test } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { openDialog, openSheet } from '../base/dialog/actions';

test('what only moderators can answer goes with the right, and comes back with it', async () => {
    const client = await playDeployment({ rooms: { daily: { lobby: true } } });
    // A function and not a value, so that each expectation reads the current state.
    const dialog = () => client.getState()['features/base/dialog'];
    const asked = () => client.getState()['features/notifications'].notifications.flatMap(({ props }) => props.title);

    await client.open('daily');
    const room = client.room('daily')!;
    const ben = await client.enter('daily', 'Ben');

    ben.joinLobby('Ben');
    askForPromotion(room, 'Vera');
    await client.settle();
    // A dialog and a sheet are both opened, because the observer closes them by separate lists.
    client.dispatch(openDialog('MuteEveryoneDialog', { mediaType: 'audio' }));
    client.dispatch(openSheet('ContextMenuMore'));
    expect(asked()).toEqual(expect.arrayContaining(['Ben', 'Vera']));

    room.setRole(room.people[0], 'participant');
    await client.settle();
    // Neither may remain. The requests of Ben and Vera must go as well, though they stay
    // unanswered and return below with the role.
    expect(dialog()).toEqual({});
    expect(asked()).not.toContain('Ben');
    expect(asked()).not.toContain('Vera');

    room.setRole(room.people[0], 'moderator');
    await client.settle();
    expect(asked()).toEqual(expect.arrayContaining(['Ben', 'Vera']));
});

test('questions and menus about somebody go when they do', async () => {
    const client = await playDeployment();
    const dialog = () => client.getState()['features/base/dialog'];

    await client.open('daily');
    const [ben, chen] = [await client.enter('daily', 'Ben'), await client.enter('daily', 'Chen')];

    client.dispatch(openDialog('KickRemoteParticipantDialog', { participantId: ben.myUserId() }));
    client.dispatch(openSheet('ConnectionStatusSheet', { participantId: ben.myUserId() }));
    // Neither the dialog nor the sheet concerns Chen, so both must survive this departure. Only
    // Ben's may close them.
    chen.leave();
    await client.settle();
    expect(dialog()).toMatchObject({ component: 'KickRemoteParticipantDialog', sheet: 'ConnectionStatusSheet' });
    ben.leave();
    await client.settle();
    expect(dialog()).toEqual({});
});

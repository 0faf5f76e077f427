/*
 * Calls rooms from a meeting that Ben has entered and compares the resulting videoSIPGW notices
 * with those expected, each written as its title key and, if given, the display name.
 */
import { expect, test } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { inviteVideoRooms } from './actions';

// The fourth room list begins with a nameless room, which is skipped, so Hall is still called. In
// the last, Ben is already there, which ends the calls before Hall.
test.each([
    [['studio@sip.test Studio'], ['videoSIPGW.pending Studio']],
    [['busy@sip.test Studio'], ['videoSIPGW.busyTitle']],
    [['broken@sip.test Studio'], ['videoSIPGW.errorInviteFailedTitle Studio']],
    [['studio@sip.test', 'hall@sip.test Hall'], ['videoSIPGW.pending Hall']],
    [['ben@sip.test Ben', 'hall@sip.test Hall'], ['videoSIPGW.errorAlreadyInvited Ben']]
])('calling the rooms %j', async (rooms, expected) => {
    const client = await playDeployment();

    await client.open('talk');
    await client.enter('talk', 'Ben');
    const { conference } = client.getState()['features/base/conference'];

    client.dispatch(
        inviteVideoRooms(
            conference!,
            rooms.map(room => ({ id: room.split(' ')[0], name: room.split(' ')[1] }))
        )
    );
    await client.settle();
    // Sorted, so the order of the notices doesn't matter.
    expect(
        client
            .getState()
            ['features/notifications'].notifications.map(({ props }) =>
                [props.titleKey, props.titleArguments?.displayName].filter(Boolean).join(' ')
            )
            .filter(text => text.startsWith('videoSIPGW'))
            .sort()
    ).toEqual(expected);
});

/*
 * Runs a whole client with a second participant, Ben, to check navigation around the whiteboard.
 * Ben's metadata brings the board to the front, and the test then leaves it by way of the chat and
 * by the back key. It compares the current route's name each time, as the screens below the board
 * stay alive.
 */
import { expect, test, vi } from 'vitest';

import { stage } from '../../local/phone/react-native-web/stage';
import { SERVER, startClient } from '../app/testing/startClient';
import { getCurrentConference } from '../base/conference/functions';
import { openSheet } from '../base/dialog/actions';
import { rootNavigationRef } from '../mobile/navigation/rootNavigation';
import { screen } from '../mobile/navigation/routes';

test('nothing opens behind the board, and the back key leads no further than to the meeting', async () => {
    const client = await startClient({
        config: { whiteboard: { collabServerBaseUrl: 'https://boards.test/', enabled: true } },
        props: { url: `${SERVER}Draw` }
    });

    await vi.waitFor(() => expect(client.events.map(({ name }) => name)).toContain('CONFERENCE_JOINED'));
    const ben = await client.enter('draw', 'Ben');
    const shows = (name: string) => vi.waitFor(() => expect(rootNavigationRef.getCurrentRoute()?.name).toBe(name));
    let boards = 0;

    getCurrentConference(client.store.getState())!.grantOwner(ben.myUserId());
    await client.settled();

    const openBoard = async () => {
        // The number gives each board a new room id. Metadata equal to the last would be no news,
        // and the second call would not lead to the board.
        ben.getMetadataHandler().setMetadata('whiteboard', {
            collabDetails: { roomId: `${++boards}`, roomKey: 'key' }
        });
        await shows(screen.conference.whiteboard);
        // There is no page to load.
        await client.press('dialog.confirm');
        await client.vanishes('dialog.confirm');
    };

    // What was open stays behind.
    client.store.dispatch(openSheet('OverflowMenu'));
    await client.appears('toolbar.showWhiteboard');
    await openBoard();
    await client.vanishes('toolbar.showWhiteboard');

    // Asking for the chat has to take the user off the board, or the chat would open behind it.
    client.emit('OPEN_CHAT');
    await shows(screen.conference.root);
    await client.appears('chat.field');

    await openBoard();
    // The first press leaves the board; the second must not lead out of the meeting.
    stage.pressBack();
    stage.pressBack();
    await shows(screen.conference.root);
});

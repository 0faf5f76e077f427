/*
 * Follows the overlay of one called person from the invitation to the answer. The test first waits
 * until the user is alone in the meeting, since `invite` opens the overlay only then, and at the
 * end closes it by the action.
 */
import { playParticipant } from 'lib-virel-meet/room';
import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';
import { invite, setCalleeInfoVisible } from './actions';

test('whoever is called fills the screen, first as invited and then as they answer', async () => {
    // Needs an address for the invitation, as a failed request makes `invite` close the overlay.
    const client = await startClient({
        config: { inviteServiceUrl: 'https://meet.test/config.js' },
        props: { url: `${SERVER}Weekly` }
    });
    const overlay = () => client.find('ringOverlay')?.textContent;

    await client.appears('lonelyMeetingExperience.button');
    await client.store.dispatch(invite([{ id: '7', name: 'Ben Okafor', type: 'user' }], true));
    // The leading letters are the initials in the avatar.
    await vi.waitFor(() => expect(overlay()).toBe('BOCalling...Ben Okafor'));

    playParticipant(client.service.getRooms()[0], { botType: 'poltergeist', name: 'Ben (phone)', status: 'Connected' });
    await vi.waitFor(() => expect(overlay()).toContain('ConnectedBen (phone)'));
    client.store.dispatch(setCalleeInfoVisible(false));
    await client.vanishes('ringOverlay');
});

/*
 * Lets two guests knock, admits the first and expects a tap shield in the row of the second, which
 * moves up under the finger.
 */
import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';
import { toggleLobbyMode } from '../lobby/actions';

test('who moves up in the list is not let in by a second tap', async () => {
    const client = await startClient({ props: { url: `${SERVER}Talk` } });

    await client.appears('lonelyMeetingExperience.button');
    await client.store.dispatch(toggleLobbyMode(true));
    const [ben, chen] = [await client.enter('talk', 'Ben'), await client.enter('talk', 'Chen')];

    await Promise.all([ben.joinLobby('Ben'), chen.joinLobby('Chen')]);
    await client.press('notify.viewLobby');
    // The row is found by Chen's own id and kept, so the same element is watched before and after
    // the move.
    const row = (await client.appears(`admit-${chen.myLobbyUserId()}`)).parentElement!;
    const isShielded = () => row.querySelector('[data-testid=tapShield]') !== null;

    await vi.waitFor(() => expect(isShielded()).toBe(false));
    // Watching begins before the tap, since a short-lived shield could come and go between two
    // polls.
    const isShieldedAgain = new Promise(resolve => {
        new MutationObserver(() => isShielded() && resolve(true)).observe(row, { childList: true });
    });

    await client.press(`admit-${ben.myLobbyUserId()}`);
    await isShieldedAgain;
});

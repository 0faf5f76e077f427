import { expect, test, vi } from 'vitest';

import { isShielded, SERVER, startClient } from '../app/testing/startClient';
import { getKnockingParticipants } from '../lobby/functions';

test('a double tap that lets in the last one who waits does nothing to what moves up', async () => {
    const client = await startClient({ props: { url: `${SERVER}Weekly` } });

    await vi.waitFor(() => expect(client.events.at(-1)?.name).toBe('CONFERENCE_JOINED'));
    client.service.getRoom('weekly')!.lobby.setEnabled(true);
    const ben = await client.enter('weekly', 'Ben');

    ben.joinLobby('Ben');
    await client.settled();
    const admit = `admit-${getKnockingParticipants(client.store.getState())[0].id}`;

    await client.press('toolbar.participants');
    await client.appears(admit);
    await vi.waitFor(() => expect(isShielded('participants.search')).toBe(false));
    await client.press(admit);
    await client.vanishes(admit);
    expect(isShielded('participants.search')).toBe(true);
    await vi.waitFor(() => expect(isShielded('participants.search')).toBe(false));
});

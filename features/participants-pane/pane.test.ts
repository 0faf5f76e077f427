/*
 * Plays one knocking guest through the participants pane against a test server and watches the tap
 * shield at the search field. The shield has to come when the last waiting entry goes, and has to
 * stay away when somebody knocks during a search.
 */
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
    // Opening must be over first, or a shield left from it could pass for the one expected after
    // the tap.
    await vi.waitFor(() => expect(isShielded('participants.search')).toBe(false));
    await client.press(admit);
    await client.vanishes(admit);
    expect(isShielded('participants.search')).toBe(true);
    await vi.waitFor(() => expect(isShielded('participants.search')).toBe(false));

    // While one searches, nobody stands above the field who could move it.
    const field = client.find('participants.search') as HTMLInputElement;

    // React remembers values set through the element itself; the prototype's setter goes past
    // that, so the input event counts as a change.
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!.call(field, 'Anna');
    field.dispatchEvent(new Event('input', { bubbles: true }));
    await client.vanishes('participantsPane.actions.info');
    (await client.enter('weekly', 'Chen')).joinLobby('Chen');
    await client.settled();
    await vi.waitFor(() => expect(getKnockingParticipants(client.store.getState())).toHaveLength(1));
    // An absence cannot be waited for, so a late shield gets 150 ms to show up.
    await new Promise(resolve => setTimeout(resolve, 150));
    expect(isShielded('participants.search')).toBe(false);
});

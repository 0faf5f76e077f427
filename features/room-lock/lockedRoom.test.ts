/*
 * Plays a whole visit against a simulated room: a wrong password, the right one, then removal by a
 * moderator. It checks what the user reads at each step and, at the end, which events the client
 * has sent out.
 */
import { playParticipant } from 'lib-virel-meet/room';
import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';

/**
 * React tracks the value set on the element itself and would take the event for no change, so the
 * prototype's setter is called instead. The event must bubble to reach React's listener at the
 * root.
 */
function type(field: HTMLElement, text: string) {
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!.call(field, text);
    field.dispatchEvent(new Event('input', { bubbles: true }));
}

test('through a locked door into the meeting, and out of it by somebody else', async () => {
    const client = await startClient({
        config: { prejoinConfig: { enabled: false } },
        props: { url: `${SERVER}Weekly`, userInfo: { displayName: 'Anna' } },
        room: { password: 'sesame' }
    });

    // Each message is the one on screen before its password is typed, so "Incorrect password" is
    // the answer to "wrong".
    for (const [password, message] of [
        ['wrong', 'locked by a participant'],
        ['sesame', 'Incorrect password']
    ]) {
        await vi.waitFor(() => expect(document.body.textContent).toContain(message));
        type(await client.appears('dialog.field'), password);
        await client.press('dialog.confirm');
    }
    await vi.waitFor(() => expect(client.store.getState()['features/base/conference'].conference).toBeDefined());
    await client.vanishes('dialog.confirm');

    const [room] = client.service.getRooms();
    const dora = playParticipant(room, { name: 'Dora', role: 'moderator' });

    await client.settled();
    room.remove(room.people[0].id, dora.id);
    await vi.waitFor(() => expect(document.body.textContent).toContain('Ouch! Dora kicked you out of the meeting'));
    await client.press('dialog.confirm');
    // The list is compared in full and in order: the refused password adds no event, and joining
    // is announced only once.
    await vi.waitFor(() =>
        expect(client.events.map(({ name }) => name).filter(name => name !== 'VIDEO_MUTED_CHANGED')).toEqual([
            'CONFERENCE_WILL_JOIN',
            'CONFERENCE_FOCUSED',
            'CONFERENCE_JOINED',
            'PARTICIPANT_JOINED',
            'CONFERENCE_TERMINATED',
            'READY_TO_CLOSE'
        ])
    );
    await client.vanishes('dialog.confirm');
});

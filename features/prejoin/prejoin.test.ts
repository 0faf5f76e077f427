/*
 * Checks two flows before a meeting in a started client: a change of link while a meeting runs,
 * and the warning of an unsafe room name. Feature flags switch the screens on, and the tests wait
 * for what shows up instead of for fixed times.
 */
import { expect, test, vi } from 'vitest';

import { isShielded, SERVER, startClient } from '../app/testing/startClient';
import { rootNavigationRef } from '../mobile/navigation/rootNavigation';
import { screen } from '../mobile/navigation/routes';

const isAt = (name: string) => vi.waitFor(() => expect(rootNavigationRef.getCurrentRoute()?.name).toBe(name));

test('a link to another meeting leads from a running one through a screen that works again', async () => {
    const props = { flags: { 'prejoinpage.enabled': true }, userInfo: { displayName: 'Anna' } };
    const client = await startClient({ props: { ...props, url: `${SERVER}First` } });
    const join = async () => {
        await isAt(screen.preJoin);
        await client.settled();
        await client.press('prejoin.joinMeeting');
        await isAt(screen.conference.root);
        await client.settled();
    };

    await join();
    expect(client.service.getRooms()).toHaveLength(1);
    client.update({ ...props, url: `${SERVER}Second` });
    await join();
    // The whole list is compared, so the first room has to be gone, not just joined by the second.
    await vi.waitFor(() => expect(client.service.getRooms().map(({ jid }) => jid.split('@')[0])).toEqual(['second']));
});

test("the second tap of a double tap doesn't answer the warning that it brought", async () => {
    const flags = { 'prejoinpage.enabled': true, 'unsaferoomwarning.enabled': true };
    const warned = new Promise<boolean>(resolve => {
        // The observer is in place before the client starts and reads the shield as soon as the
        // button enters the page; a later look might find it already lifted.
        const observer = new MutationObserver(() => {
            if (document.querySelector('[data-testid="prejoin.proceedAnyway"]')) {
                observer.disconnect();
                resolve(isShielded('prejoin.proceedAnyway'));
            }
        });

        observer.observe(document.body, { childList: true, subtree: true });
    });

    await startClient({ props: { flags, url: `${SERVER}test` } });
    expect(await warned).toBe(true);
});

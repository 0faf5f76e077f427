import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';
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
    await vi.waitFor(() => expect(client.service.getRooms().map(({ jid }) => jid.split('@')[0])).toEqual(['second']));
});

test("the second tap of a double tap doesn't answer the warning that it brought", async () => {
    const flags = { 'prejoinpage.enabled': true, 'unsaferoomwarning.enabled': true };
    const isShielded = new Promise(resolve => {
        const observer = new MutationObserver(() => {
            const button = document.querySelector('[data-testid="prejoin.proceedAnyway"]');

            if (button) {
                const shields = [...document.querySelectorAll('[data-testid=tapShield]')];

                observer.disconnect();
                resolve(
                    shields.some(
                        shield => button.compareDocumentPosition(shield) === button.DOCUMENT_POSITION_FOLLOWING
                    )
                );
            }
        });

        observer.observe(document.body, { childList: true, subtree: true });
    });

    await startClient({ props: { flags, url: `${SERVER}test` } });
    expect(await isShielded).toBe(true);
});

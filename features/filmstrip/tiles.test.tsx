import { playParticipant } from 'lib-virel-meet/room';
import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';
import { hideSheet } from '../base/dialog/actions';
import { dominantSpeakerChanged, participantUpdated } from '../base/participants/actions';
import { clientResized } from '../base/responsive-ui/actions';
import { setToolboxVisible } from '../toolbox/actions';

/** A component as React keeps it, after it was drawn. */
interface Fiber {
    alternate: Fiber | null;
    child: Fiber | null;
    flags: number;
    memoizedProps: { participantId?: string } | null;
    sibling: Fiber | null;
    type: any;
}

/** What React drew since the list was emptied: each component with the participant whom it shows. */
const drawn = vi.hoisted(() => {
    const list: string[] = [];
    const visit = (first: Fiber | null) => {
        for (let fiber = first; fiber; fiber = fiber.sibling) {
            const component = fiber.type?.type ?? fiber.type;

            if (typeof component === 'function' && fiber.flags & 1) {
                list.push([component.name, fiber.memoizedProps?.participantId].filter(Boolean).join(' '));
            }
            // Below what was left alone hangs the same child as before.
            if (fiber.child !== fiber.alternate?.child) {
                visit(fiber.child);
            }
        }
    };

    // React looks for it once, when it loads.
    Object.assign(globalThis, {
        __REACT_DEVTOOLS_GLOBAL_HOOK__: {
            inject: () => 1,
            onCommitFiberRoot: (_: number, root: { current: Fiber }) => visit(root.current),
            onCommitFiberUnmount: () => undefined,
            supportsFiber: true
        }
    });

    return list;
});

const drawnOf = (component: string) => drawn.filter(each => each.startsWith(component));

/** After many changes screens draw a little later. */
async function drawingEnds() {
    for (let before = -1; before !== drawn.length; ) {
        before = drawn.length;
        await new Promise(resolve => setTimeout(resolve, 300));
    }
}

/** Drawing forty people again and again takes long on a busy machine. */
const timeout = 120_000;

test('a change of one participant redraws their tile and their row, and no other', { timeout }, async () => {
    const client = await startClient({
        config: { prejoinConfig: { enabled: false } },
        props: { url: `${SERVER}Weekly` }
    });
    const enter = (id: string) => playParticipant(client.service.getRoom('weekly')!, { id, name: `Person ${id}` });
    const drawnAfter = async (change: () => unknown) => {
        await drawingEnds();
        drawn.length = 0;
        change();
        await client.settled();
        await drawingEnds();
    };

    client.store.dispatch(clientResized(390, 844));
    await vi.waitFor(() => expect(client.store.getState()['features/base/conference'].conference).toBeDefined());
    for (let number = 10; number < 50; number++) {
        enter(`p${number}`);
    }
    await vi.waitFor(() => expect(drawnOf('Thumbnail')).toContain('Thumbnail p10'));

    await drawnAfter(() => client.store.dispatch(participantUpdated({ id: 'p11', raisedHandTimestamp: 1 })));
    expect(drawnOf('Thumbnail')).toEqual(['Thumbnail p11']);
    expect(drawn).not.toContain('TileView');

    // Who comes last by name stands below the screen.
    await drawnAfter(() => enter('p99'));
    expect(drawn).toContain('TileView');
    expect(drawnOf('Thumbnail')).toEqual([]);

    // Whoever speaks comes to the front, and nobody's tile is built anew.
    const tiles = [...document.querySelectorAll('[data-testid="tileView"] [data-testid^="thumbnail-"]')];

    expect(tiles.map(tile => tile.getAttribute('data-testid'))).not.toContain('thumbnail-p49');
    const { conference } = client.store.getState()['features/base/conference'];

    await drawnAfter(() => {
        tiles[1].dispatchEvent(new MouseEvent('mousedown', { bubbles: true, buttons: 1 }));
        client.store.dispatch(dominantSpeakerChanged('p49', [], false, conference!));
    });
    await client.appears('thumbnail-p49');
    expect(tiles.filter(tile => !tile.isConnected)).toEqual([]);

    // The finger is still there, and its menu is about whom it was put on.
    expect(tiles[1].getAttribute('data-testid')).toBe('thumbnail-p49');
    expect((await client.appears('sheet')).textContent).toContain('Person p10');
    client.store.dispatch(hideSheet());
    await client.vanishes('sheet');

    client.store.dispatch(setToolboxVisible(true));
    await client.press('toolbar.participants');
    await client.appears('participant-p12');
    await drawnAfter(() => client.store.dispatch(participantUpdated({ id: 'p12', raisedHandTimestamp: 2 })));
    expect(drawnOf('ParticipantEntry')).toEqual(['ParticipantEntry p12']);
    expect(drawn).not.toContain('ParticipantsPaneScreen');
});

import { playParticipant } from 'lib-virel-meet/room';
import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';
import { participantUpdated } from '../base/participants/actions';
import { clientResized } from '../base/responsive-ui/actions';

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

const tilesDrawn = () => drawn.filter(each => each.startsWith('Thumbnail'));

test('a change of one participant redraws their tile and no other', async () => {
    const client = await startClient({
        config: { prejoinConfig: { enabled: false } },
        props: { url: `${SERVER}Weekly` }
    });
    const enter = (id: string) => playParticipant(client.service.getRoom('weekly')!, { id, name: `Person ${id}` });

    client.store.dispatch(clientResized(390, 844));
    await vi.waitFor(() => expect(client.store.getState()['features/base/conference'].conference).toBeDefined());
    for (let number = 10; number < 50; number++) {
        enter(`p${number}`);
    }
    await vi.waitFor(() => expect(tilesDrawn()).toContain('Thumbnail p10'));
    await client.settled();

    drawn.length = 0;
    client.store.dispatch(participantUpdated({ id: 'p11', raisedHandTimestamp: 1 }));
    await client.settled();
    expect(tilesDrawn()).toEqual(['Thumbnail p11']);
    expect(drawn).not.toContain('TileView');

    // Who comes last by name stands below the screen.
    drawn.length = 0;
    enter('p99');
    await client.settled();
    expect(drawn).toContain('TileView');
    expect(tilesDrawn()).toEqual([]);
});

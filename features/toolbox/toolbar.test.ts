import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';
import { openSheet } from '../base/dialog/actions';
import { clientResized } from '../base/responsive-ui/actions';

async function meet() {
    const { container, emit, store } = await startClient({
        config: { toolbarConfig: { alwaysVisible: true } },
        props: { url: `${SERVER}Weekly` }
    });
    const find = (id: string) => container.querySelector<HTMLElement>(`[data-testid="${id}"]`);

    await vi.waitFor(() => expect(find('toolbar')).not.toBeNull());

    return { emit, find, store };
}

test('every action is in the toolbar or in the overflow sheet, at any width', async () => {
    const { find, store } = await meet();
    const movable = ['toolbar.enterTileView', 'toolbar.raiseYourHand', 'toolbar.startScreenSharing'];
    const findIn = (part: string) => movable.filter(id => find(part)?.querySelector(`[data-testid="${id}"]`));

    store.dispatch(openSheet('OverflowMenu'));
    for (const [width, inBar] of [
        [360, 0],
        [440, 1],
        [500, 2],
        [560, 3]
    ]) {
        store.dispatch(clientResized(width, 800));
        await vi.waitFor(() => expect(findIn('toolbar')).toHaveLength(inBar));
        expect([...findIn('toolbar'), ...findIn('sheet')].sort()).toEqual(movable);
    }
});

test('a double press opens the overflow sheet and does not close it at once, but the end of the meeting does', async () => {
    const { emit, find } = await meet();
    const touchBeside = () => find('sheet.close')!.click();

    find('toolbar.moreActions')!.click();
    await vi.waitFor(() => expect(find('sheet')).not.toBeNull());
    touchBeside();
    await new Promise(resolve => setTimeout(resolve, 500));
    expect(find('sheet')).not.toBeNull();
    touchBeside();
    await vi.waitFor(() => expect(find('sheet')).toBeNull());

    find('toolbar.moreActions')!.click();
    await vi.waitFor(() => expect(find('sheet')).not.toBeNull());
    emit('HANG_UP');
    await vi.waitFor(() => expect(find('sheet')).toBeNull());
});

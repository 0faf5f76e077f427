/*
 * Draws the toolbar and the overflow sheet into the page, around the store of a running client,
 * and checks that each movable action stands in exactly one of them. The components come with the
 * providers they need for texts, store and screen edges. The test then changes the width in the
 * store and reads the ids of the drawn buttons.
 */
import { createRoot } from 'react-dom/client';
import { I18nextProvider } from 'react-i18next';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { expect, onTestFinished, test, vi } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';
import { i18nInstance } from '../base/i18n/i18next';
import { clientResized } from '../base/responsive-ui/actions';

/**
 * SafeAreaProvider draws its children once it has measures. Given from the start, they spare it
 * the wait for a native measurement.
 */
const NO_EDGES = {
    frame: { height: 640, width: 360, x: 0, y: 0 },
    insets: { bottom: 0, left: 0, right: 0, top: 0 }
};

async function drawToolbox() {
    const client = await startClient({
        config: { prejoinConfig: { enabled: false }, toolbarConfig: { alwaysVisible: true } },
        props: { url: `${SERVER}Weekly` }
    });

    // The components are drawn for somebody who is in the meeting, not for one who is still
    // joining.
    await vi.waitFor(() => expect(client.store.getState()['features/base/conference'].conference).toBeDefined());

    const { BottomToolbar } = await import('./components/BottomToolbar');
    const { OverflowMenu } = await import('./components/OverflowMenu');
    const container = document.body.appendChild(document.createElement('div'));
    const root = createRoot(container);

    // Registered before the drawing, so that the tree is taken down also when a later check fails.
    onTestFinished(() => root.unmount());
    root.render(
        <I18nextProvider i18n={i18nInstance}>
            <Provider store={client.store as any}>
                <SafeAreaProvider initialMetrics={NO_EDGES}>
                    <BottomToolbar />
                    <OverflowMenu />
                </SafeAreaProvider>
            </Provider>
        </I18nextProvider>
    );

    return { ...client, container };
}

test('every action is in the toolbar or in the overflow sheet, at any width', async () => {
    const { container, store } = await drawToolbox();
    const names = (part: string) =>
        [...container.querySelectorAll(`[data-testid=${part}] [role=button]`)].map(button =>
            button.getAttribute('data-testid')
        );

    // Drawing is asynchronous. An empty toolbar would already satisfy the first row, which expects
    // none of the three.
    await vi.waitFor(() => expect(names('toolbar')).not.toEqual([]));
    for (const [width, inBar] of [
        [360, 0],
        [440, 1],
        [500, 2],
        [560, 3]
    ]) {
        store.dispatch(clientResized(width, 800));
        // Bar and sheet are read in the same try, so a button that is just moving isn't counted
        // from two different moments.
        await vi.waitFor(() => {
            const movable = ['toolbar.raiseYourHand', 'toolbar.enterTileView', 'toolbar.startScreenSharing'];
            const bar = names('toolbar').filter(name => movable.includes(name!));
            const sheet = names('sheet').filter(name => movable.includes(name!));

            expect(bar).toHaveLength(inBar);
            expect([...bar, ...sheet].sort()).toEqual([...movable].sort());
        });
    }
});

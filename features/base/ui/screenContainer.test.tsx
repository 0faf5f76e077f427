/*
 * Renders a screen with a footer under a bottom inset of 48 and checks two things as the keyboard
 * opens and closes: how much padding is left below the footer, and whether a touch there dismisses
 * the keyboard. The keyboard is faked by listeners, which the test fires itself, and by isOpen,
 * which answers isVisible.
 */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Keyboard, Text } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { expect, onTestFinished, test, vi } from 'vitest';

import { ScreenContainer } from './components/ScreenContainer';

// Without this flag React warns that the environment doesn't support act.
(globalThis as { IS_REACT_ACT_ENVIRONMENT?: boolean }).IS_REACT_ACT_ENVIRONMENT = true;
vi.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));

test("a footer stands above the phone's own buttons, and only an open keyboard takes touches beside it", async () => {
    const listeners: Record<string, Set<() => void>> = { keyboardDidHide: new Set(), keyboardDidShow: new Set() };
    const container = document.createElement('div');
    const root = createRoot(container);
    // The last screen's keyboard closes while this one opens.
    let isOpen = true;
    // isOpen changes before the listeners run, since they may read it through isVisible.
    const happens = (event: string) => {
        isOpen = event === 'keyboardDidShow';

        return act(async () => [...listeners[event]].map(listener => listener()));
    };
    /** All that is free below the footer. */
    const roomBelow = () => {
        // Padding may sit on any ancestor, so it is added up from the footer to the root of the
        // page; one that parses to NaN counts as 0.
        let sum = 0;

        for (let node = container.querySelector<HTMLElement>('#footer'); node; node = node.parentElement) {
            sum += Number.parseFloat(getComputedStyle(node).paddingBottom) || 0;
        }

        return sum;
    };

    const dismiss = vi.spyOn(Keyboard, 'dismiss');
    // Returns the count of dismissals since the start of the test, not of this touch alone.
    const touch = () => {
        for (const type of ['mousedown', 'mouseup']) {
            container
                .querySelector('#footer')!
                .dispatchEvent(new MouseEvent(type, { bubbles: true, buttons: Number(type === 'mousedown') }));
        }

        return dismiss.mock.calls.length;
    };

    vi.spyOn(Keyboard, 'addListener').mockImplementation(((event: string, listener: () => void) => {
        // The keyboard closes just as a listener is added, with no event, so the screen has to
        // find out by asking again.
        isOpen = false;
        listeners[event].add(listener);

        return { remove: () => listeners[event].delete(listener) };
    }) as never);
    vi.spyOn(Keyboard, 'isVisible').mockImplementation(() => isOpen);
    document.body.append(container);
    onTestFinished(async () => {
        await act(async () => root.unmount());
        container.remove();
    });
    await act(async () =>
        root.render(
            <Provider store={createStore(() => ({ 'features/base/responsive-ui': {} }))}>
                <SafeAreaInsetsContext.Provider value={{ bottom: 48, left: 0, right: 0, top: 24 }}>
                    <ScreenContainer footerComponent={() => <Text id='footer'>Add</Text>} />
                </SafeAreaInsetsContext.Provider>
            </Provider>
        )
    );
    expect([roomBelow(), touch()]).toEqual([48, 0]);
    await happens('keyboardDidShow');
    expect([roomBelow(), touch()]).toEqual([0, 1]);
    await happens('keyboardDidHide');
    expect(roomBelow()).toBe(48);
});

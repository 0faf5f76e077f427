/*
 * Renders a list of requests into a real DOM root under fake timers, and checks where a tap goes
 * when the list moves up beneath the finger. Each call of `show` draws the whole list anew into
 * the same root, so React compares it with the one before. The clock moves only when the test
 * moves it, which decides whether a button still has its shield.
 */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { afterEach, expect, test, vi } from 'vitest';

import { createStore } from '../../app/createStore';
import { RequestSection } from './components/RequestSection';

(globalThis as { IS_REACT_ACT_ENVIRONMENT?: boolean }).IS_REACT_ACT_ENVIRONMENT = true;

const root = createRoot(document.body.appendChild(document.createElement('div')));

afterEach(() => {
    // Unmounted while the fake clock still runs, so that cleanup meets the timers it was set up
    // with.
    act(() => root.render(null));
    vi.useRealTimers();
});

test('whoever taps twice admits one person, and not also who moves up into that place', () => {
    vi.useFakeTimers();
    const store = createStore();
    const onAdmit = vi.fn();
    const show = (...ids: string[]) =>
        act(() =>
            root.render(
                <Provider store={store as any}>
                    <RequestSection
                        heading='Waiting'
                        requests={ids.map(id => ({ id, name: id, onAdmit: () => onAdmit(id), onReject: vi.fn() }))}
                    />
                </Provider>
            )
        );
    const button = (id: string) => document.querySelector<HTMLElement>(`[data-testid=admit-${id}]`)!;
    const takesTaps = (id: string) => button(id).parentElement!.querySelector('[data-testid=tapShield]') === null;

    show('Ben', 'Chen', 'Dora');
    act(() => vi.advanceTimersByTime(1000));
    // Kept from before the list changes: the click goes to the element that was under the finger,
    // whoever it belongs to by then.
    const touched = button('Ben');

    show('Chen', 'Dora', 'Emil');
    // Somebody else was faster, while the finger was on Ben's button.
    touched.click();
    expect(onAdmit).not.toHaveBeenCalled();
    expect(['Chen', 'Dora', 'Emil'].map(takesTaps)).toEqual([false, false, false]);
    act(() => vi.advanceTimersByTime(1000));
    // Nobody has to wait because more people come.
    show('Chen', 'Dora', 'Emil', 'Fay');
    expect(['Chen', 'Dora', 'Emil', 'Fay'].map(takesTaps)).toEqual([true, true, true, false]);
});

/*
 * Drives the throttled store with a reducer that counts its actions, so that the state tells which
 * change a listener saw last. Fake timers also move the clock that the throttle reads. The parts
 * build on each other: each starts from the pause or the rest that the one before left.
 */
import { legacy_createStore } from 'redux';
import { expect, onTestFinished, test, vi } from 'vitest';

import { forScreens } from './forScreens';

test('screens hear of single changes at once, and of hundreds in a few goes, the last included', async () => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());

    const store = legacy_createStore((count: number = 0) => count + 1);
    const heard: number[] = [];
    const change = () => store.dispatch({ type: 'change' });

    const screens = forScreens(store as any);

    screens.subscribe(() => heard.push(store.getState()));
    // As when somebody types.
    for (let turn = 0; turn < 10; turn++) {
        change();
        change();
        expect(heard.splice(0)).toHaveLength(2);
        await vi.advanceTimersByTimeAsync(20);
    }
    for (let turn = 0; turn < 300; turn++) {
        change();
        await vi.advanceTimersByTimeAsync(1);
    }
    // Six are heard at once, then one for each pause of 100 milliseconds: about eight instead of
    // 300.
    expect(heard.length).toBeLessThan(20);
    await vi.advanceTimersByTimeAsync(200);
    expect(heard.at(-1)).toBe(store.getState());
    heard.length = 0;
    change();
    expect(heard).toEqual([store.getState()]);

    // What the user does shows at once, whatever else goes on.
    for (let turn = 0; turn < 20; turn++) {
        change();
        await vi.advanceTimersByTimeAsync(1);
    }
    expect(heard.at(-1)).toBeLessThan(store.getState());
    screens.dispatch({ type: 'change' } as any);
    expect(heard.at(-1)).toBe(store.getState());
    heard.length = 0;
    await vi.advanceTimersByTimeAsync(200);
    // The user's action has used up the waiting call, so nothing comes late.
    expect(heard).toEqual([]);
});

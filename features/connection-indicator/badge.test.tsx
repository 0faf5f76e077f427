/*
 * Drives the badge through the real statsEmitter with hand-fired conference events and a fake
 * clock. The conference passed in merely records its handlers, so the test can call them with a
 * rating, or with a measure that has none, and then look for an svg. The steps build on one
 * another, because the badge remembers the last rating and its timer.
 */
import type { VirelConference } from 'lib-virel-meet';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { expect, onTestFinished, test, vi } from 'vitest';

import { createStore } from '../app/createStore';
import { VirelConnectionQualityEvents } from '../base/lib-virel-meet';
import { ConnectionIndicator } from './components/ConnectionIndicator';
import { statsEmitter } from './statsEmitter';

(globalThis as { IS_REACT_ACT_ENVIRONMENT?: boolean }).IS_REACT_ACT_ENVIRONMENT = true;

test('the badge comes with a poor connection and goes a while after it recovered', async () => {
    vi.useFakeTimers();
    const handlers: Record<string, (...args: any[]) => void> = {};
    const container = document.createElement('div');
    const root = createRoot(container);

    // Unmounting comes first, so that the badge's clearTimeout still meets the fake clock on which
    // its timer was set.
    onTestFinished(async () => {
        await act(async () => root.unmount());
        vi.useRealTimers();
    });
    statsEmitter.startListeningForStats({
        myUserId: () => 'me',
        on: (event: string, handler: () => void) => {
            handlers[event] = handler;
        }
    } as unknown as VirelConference);
    // The emitter keeps no past records, so the effect must have subscribed before the first one
    // is fired; act sees to that.
    await act(async () =>
        root.render(
            <Provider store={createStore() as any}>
                <ConnectionIndicator participantId='ben' />
            </Provider>
        )
    );
    const read = (connectionQuality: number) =>
        act(async () => handlers[VirelConnectionQualityEvents.REMOTE_STATS_UPDATED]('ben', { connectionQuality }));
    const wait = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds));
    const isShown = () => container.querySelector('svg') !== null;

    /** What this phone measures of Ben's stream says nothing about his connection. */
    const measure = () =>
        act(async () =>
            handlers[VirelConnectionQualityEvents.LOCAL_STATS_UPDATED]({
                connectionQuality: 5,
                framerate: { ben: { 1: 30 } }
            })
        );

    // Without a rating the hook marks the badge as shown, but has no quality to give it.
    await measure();
    expect(isShown()).toBe(false);
    await read(100);
    expect(isShown()).toBe(true);
    await wait(5000);
    expect(isShown()).toBe(false);
    await read(20);
    expect(isShown()).toBe(true);
    await wait(6000);
    expect(isShown()).toBe(true);
    // 80 starts the 5000 ms and 90 does not restart them, so 3000 + 2000 ends the showing.
    await read(80);
    await wait(3000);
    await read(90);
    expect(isShown()).toBe(true);
    await wait(2000);
    expect(isShown()).toBe(false);
    // The last rating is still 90, so a record without one does not bring the badge back.
    await measure();
    expect(isShown()).toBe(false);
});

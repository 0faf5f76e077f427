/*
 * Renders `DirectVideoPlayer` over a mocked native player and checks which stops it passes on. The
 * mock keeps its latest props in `native`, each case calls the handlers found there, and fake
 * timers then let the delay run out.
 */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';

import { DirectVideoPlayer } from './components/DirectVideoPlayer';

(globalThis as { IS_REACT_ACT_ENVIRONMENT?: boolean }).IS_REACT_ACT_ENVIRONMENT = true;

const native: Record<string, any> = {};

// Vitest lifts this call above the imports; `native` is touched only when `Video` renders, and by
// then it exists.
vi.mock('react-native-video', () => ({
    Video(props: object) {
        Object.assign(native, props);

        return null;
    }
}));

beforeEach(() => void vi.useFakeTimers());

/**
 * Returns a function because the table below is built before any render, when `native` has no
 * handlers yet.
 */
const stops = (isSeeking: boolean) => () => native.onPlaybackStateChanged({ isPlaying: false, isSeeking });

test.each([
    ['is paused', [stops(false)], [false]],
    ['is moved', [stops(true)], []],
    ['has to load', [stops(false), () => native.onBuffer({ isBuffering: true })], []]
])('the others stop only when the user stops the video: it %s', async (_, events, told) => {
    const onPlaying = vi.fn();
    const root = createRoot(document.createElement('div'));

    // Unmounts while the fake clock still runs, so that the cleanup clears its timer on the clock
    // that set it.
    onTestFinished(async () => {
        await act(async () => root.unmount());
        vi.useRealTimers();
    });
    await act(async () =>
        root.render(
            <DirectVideoPlayer
                hasControls
                height={90}
                onMoved={() => undefined}
                onPlaying={onPlaying}
                onReady={() => undefined}
                paused={false}
                ref={null}
                video='https://a/clip.mp4'
                width={160}
            />
        )
    );
    for (const event of events) {
        event();
    }
    // Lets a stop that nobody cancelled come through, so an empty list means it was dropped and
    // not just late.
    await vi.runAllTimersAsync();
    expect(onPlaying.mock.calls.flat()).toEqual(told);
});

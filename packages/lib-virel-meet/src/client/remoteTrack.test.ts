/*
 * Checks that somebody else's sound plays as soon as its media is attached, and that `startSilent`
 * disables the track and plays nothing.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import type { VirelConference } from '../types';
import { RemoteTrack } from './remoteTrack';

/**
 * Has to return a promise, since `attach` puts a `catch` on the result.
 */
const play = vi.fn(async () => {});

beforeEach(() => {
    // Must be in place before a track is made, because `RemoteTrack` creates its stream on
    // construction.
    vi.stubGlobal(
        'MediaStream',
        vi.fn(function (this: object) {
            Object.assign(this, { addTrack() {}, getTracks: () => [] });
        })
    );
    vi.stubGlobal(
        'Audio',
        vi.fn(function (this: object) {
            Object.assign(this, { play });
        })
    );
});
afterEach(() => vi.unstubAllGlobals());

test.each([
    ['is heard at once', {}, true],
    ['is not heard where the sound comes from elsewhere', { startSilent: true }, false]
])('somebody else %s', (_, config, isHeard) => {
    const conference = { options: { name: 'daily', config } } as VirelConference;
    const receiver = { track: { enabled: true } } as RTCRtpReceiver;

    play.mockClear();
    new RemoteTrack(conference, 'ben-a0', { type: 'audio', muted: false }).attach(receiver);
    expect([receiver.track.enabled, play.mock.calls.length > 0]).toEqual([isHeard, isHeard]);
});

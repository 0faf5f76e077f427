/*
 * Plays a file with react-native-video and translates between it and `PlayerProps`: the ref offers
 * `getTime` and `seek`, and native events become `onReady`, `onMoved` and `onPlaying`. A start is
 * reported at once, a stop only after a delay, because the handlers share one timer that a
 * buffering event can clear.
 */
import { useEffect, useImperativeHandle, useRef } from 'react';
import { Video, type VideoRef } from 'react-native-video';

import { logger } from '../logger';
import type { PlayerProps } from '../types';

/** In milliseconds: a player that stands still to load says why only after it has stopped. */
const REASON_DELAY = 200;

/** Plays a file from the web. */
export function DirectVideoPlayer({
    hasControls,
    height,
    onMoved,
    onPlaying,
    onReady,
    paused,
    ref,
    video,
    width
}: PlayerProps) {
    const player = useRef<VideoRef>(null);
    const stop = useRef<ReturnType<typeof setTimeout>>(undefined);

    useImperativeHandle(
        ref,
        () => ({
            getTime: async () => (await player.current?.getCurrentPosition()) ?? 0,
            seek: seconds => void player.current?.seek(seconds)
        }),
        []
    );

    // Without this, a stop still waiting would be reported after the player is gone.
    useEffect(() => () => clearTimeout(stop.current), []);

    return (
        <Video
            controls={hasControls}
            onBuffer={({ isBuffering }) => isBuffering && clearTimeout(stop.current)}
            onError={error => logger.error('Error in the player:', error)}
            onLoad={onReady}
            // It also stands still to be moved.
            onPlaybackStateChanged={({ isPlaying, isSeeking }) => {
                // A newer state replaces the waiting stop: a pause and a start within 200 ms
                // report only the start.
                clearTimeout(stop.current);
                if (isPlaying) {
                    onPlaying(true);
                } else if (!isSeeking) {
                    // Buffering that is announced 50 ms later cancels this; with no such event,
                    // `false` goes out after 200 ms.
                    stop.current = setTimeout(() => onPlaying(false), REASON_DELAY);
                }
            }}
            onSeek={onMoved}
            paused={paused}
            ref={player}
            resizeMode='cover'
            source={{ uri: video }}
            style={{ height, width }}
        />
    );
}

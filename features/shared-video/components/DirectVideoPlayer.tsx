import { useImperativeHandle, useRef } from 'react';
import { Video, type VideoRef } from 'react-native-video';

import { logger } from '../logger';
import type { PlayerProps } from '../types';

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

    useImperativeHandle(
        ref,
        () => ({
            getTime: async () => (await player.current?.getCurrentPosition()) ?? 0,
            seek: seconds => void player.current?.seek(seconds)
        }),
        []
    );

    return (
        <Video
            controls={hasControls}
            onError={error => logger.error('Error in the player:', error)}
            onLoad={onReady}
            // It also stands still to be moved.
            onPlaybackStateChanged={({ isPlaying, isSeeking }) => (isPlaying || !isSeeking) && onPlaying(isPlaying)}
            onSeek={onMoved}
            paused={paused}
            ref={player}
            resizeMode='cover'
            source={{ uri: video }}
            style={{ height, width }}
        />
    );
}

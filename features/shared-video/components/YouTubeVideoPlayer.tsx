import { useImperativeHandle, useRef } from 'react';
import YoutubePlayer, { type YoutubeIframeRef } from 'react-native-youtube-iframe';

import type { PlayerProps } from '../types';

/** The service plays its videos only in its own page. On phones that page would lead to its app. */
const USER_AGENT =
    'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_5) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/83.0.4103.97 Safari/537.36';

/** Plays a video of the video service. */
export function YouTubeVideoPlayer({
    hasControls,
    height,
    onPlaying,
    onReady,
    paused,
    ref,
    video,
    width
}: PlayerProps) {
    const player = useRef<YoutubeIframeRef>(null);

    useImperativeHandle(
        ref,
        () => ({
            getTime: async () => (await player.current?.getCurrentTime()) ?? 0,
            seek: seconds => player.current?.seekTo(seconds, true)
        }),
        []
    );

    return (
        <YoutubePlayer
            height={height}
            initialPlayerParams={{ controls: hasControls, modestbranding: true, preventFullScreen: true }}
            // It also pauses to load; after a move it says that it plays again.
            onChangeState={(state: string) => {
                if (state === 'playing' || state === 'paused') {
                    onPlaying(state === 'playing');
                }
            }}
            onReady={onReady}
            play={!paused}
            ref={player}
            videoId={video}
            volume={50}
            webViewProps={{
                bounces: false,
                mediaPlaybackRequiresUserAction: false,
                scrollEnabled: false,
                userAgent: USER_AGENT
            }}
            width={width}
        />
    );
}

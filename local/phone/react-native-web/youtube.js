/** Stands in for the player of the video service, which can't be reached from here: every video is the same one. */
import { createElement, useImperativeHandle, useRef } from 'react';
import { Video } from 'react-native-video';

const CLIP = '/phone/static/clip.webm';

export default function YoutubePlayer({ height, initialPlayerParams, onChangeState, onReady, play, ref, width }) {
    const player = useRef(null);

    useImperativeHandle(ref, () => ({
        getCurrentTime: () => player.current.getCurrentPosition(),
        seekTo: seconds => player.current.seek(seconds)
    }));

    return createElement(Video, {
        controls: initialPlayerParams?.controls,
        onLoad: onReady,
        onPlaybackStateChanged: ({ isPlaying }) => onChangeState?.(isPlaying ? 'playing' : 'paused'),
        // The real one loads for a moment, and then says again how it stands.
        onSeek: () => onChangeState?.(play ? 'playing' : 'paused'),
        paused: !play,
        ref: player,
        source: { uri: CLIP },
        style: { height, width }
    });
}

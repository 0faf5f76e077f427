import { useEffect, useRef } from 'react';

import type { VideoSurfaceProps } from '../types';

/** The browser's video element. Sound comes from the conference library. */
export function VideoSurface({ fit, mirror, onResized, onStarted, track }: VideoSurfaceProps) {
    const video = useRef<HTMLVideoElement>(null);
    const stream = track.getOriginalStream();

    useEffect(() => {
        const element = video.current;

        if (!element) {
            return undefined;
        }
        element.srcObject = stream ?? null;

        return () => {
            // The browser keeps an element with a stream alive, and through it the whole screen.
            element.srcObject = null;
        };
    }, [stream]);

    return (
        <video
            autoPlay
            muted
            onPlaying={onStarted}
            onResize={({ currentTarget }) =>
                onResized?.({ height: currentTarget.videoHeight, width: currentTarget.videoWidth })
            }
            playsInline
            ref={video}
            style={{
                height: '100%',
                objectFit: fit,
                transform: mirror ? 'scaleX(-1)' : undefined,
                width: '100%'
            }}
        />
    );
}

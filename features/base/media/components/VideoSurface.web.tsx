import { useEffect, useRef } from 'react';

import type { VideoSurfaceProps } from '../types';

/** The browser's video element. Sound comes from the conference library. */
export function VideoSurface({ fit, mirror, onStarted, track }: VideoSurfaceProps) {
    const video = useRef<HTMLVideoElement>(null);
    const stream = track.getOriginalStream();

    useEffect(() => {
        if (video.current) {
            video.current.srcObject = stream ?? null;
        }
    }, [stream]);

    return (
        <video
            autoPlay
            muted
            onPlaying={onStarted}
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

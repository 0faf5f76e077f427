import type { VirelTrack } from 'lib-virel-meet';

import type { CAMERA_FACING_MODE, MEDIA_TYPE, VIDEO_TYPE } from './constants';

export type MediaType = (typeof MEDIA_TYPE)[keyof typeof MEDIA_TYPE];
export type VideoType = (typeof VIDEO_TYPE)[keyof typeof VIDEO_TYPE];
export type CameraFacingMode = (typeof CAMERA_FACING_MODE)[keyof typeof CAMERA_FACING_MODE];

export interface VideoTransform {
    scale: number;
    translateX: number;
    translateY: number;
}

export interface PictureSize {
    height: number;
    width: number;
}

/** What draws a track's picture: the host's view on a phone, a video element in a browser. */
export interface VideoSurfaceProps {
    fit: 'contain' | 'cover';
    mirror: boolean;
    /** The first picture is there. */
    onStarted?: () => void;
    /** The picture has this size now, and another one when somebody turns their phone. */
    onResized?: (size: PictureSize) => void;
    track: VirelTrack;
    /** Which of two pictures that overlap lies above. */
    zOrder: number;
}

/** What the user wants of microphone, camera and screen; the tracks follow it. */
export interface MediaState {
    audio: { unmuteBlocked: boolean; muted: boolean };
    screenshare: { muted: number; unmuteBlocked: boolean };
    video: {
        unmuteBlocked: boolean;
        facingMode: CameraFacingMode;
        muted: number;
        transforms: Record<string, VideoTransform>;
    };
}

declare module '../redux/types' {
    interface RootState {
        'features/base/media': MediaState;
    }
    interface Actions {
        SET_AUDIO_MUTED: { muted: boolean };
        SET_VIDEO_MUTED: { muted: number; authority?: number };
        SET_SCREENSHARE_MUTED: { muted: number; authority?: number };
        SET_AUDIO_UNMUTE_PERMISSIONS: { blocked: boolean; skipNotification?: boolean };
        SET_VIDEO_UNMUTE_PERMISSIONS: { blocked: boolean; skipNotification?: boolean };
        SET_CAMERA_FACING_MODE: { cameraFacingMode: CameraFacingMode };
        TOGGLE_CAMERA_FACING_MODE: {};
        STORE_VIDEO_TRANSFORM: { streamId: string; transform: VideoTransform };
    }
}

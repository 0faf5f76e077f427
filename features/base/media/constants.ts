import type { MediaState } from './types';

export const MEDIA_TYPE = { AUDIO: 'audio', SCREENSHARE: 'screenshare', VIDEO: 'video' } as const;
export const VIDEO_TYPE = { CAMERA: 'camera', DESKTOP: 'desktop' } as const;
export const CAMERA_FACING_MODE = { ENVIRONMENT: 'environment', USER: 'user' } as const;

/**
 * Each reason for the camera to be off owns one bit and clears only its own: the camera returns when the last one goes.
 */
export const VIDEO_MUTISM_AUTHORITY = {
    AUDIO_ONLY: 1,
    BACKGROUND: 2,
    USER: 4,
    CAR_MODE: 8,
    SCREEN_SHARE: 16
} as const;

export const SCREENSHARE_MUTISM_AUTHORITY = { AUDIO_ONLY: 1, USER: 4 } as const;

/** What the user wants before anything is known. */
export const AUDIO_INITIAL_MEDIA_STATE: MediaState['audio'] = {
    unmuteBlocked: false,
    muted: false
};

export const SCREENSHARE_INITIAL_MEDIA_STATE: MediaState['screenshare'] = {
    muted: SCREENSHARE_MUTISM_AUTHORITY.USER,
    unmuteBlocked: false
};

export const VIDEO_INITIAL_MEDIA_STATE: MediaState['video'] = {
    unmuteBlocked: false,
    facingMode: CAMERA_FACING_MODE.USER,
    muted: 0,
    transforms: {}
};

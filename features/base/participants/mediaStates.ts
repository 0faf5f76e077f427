/*
 * Names the states in which a microphone or camera can be shown and maps them to icons, with one
 * table per medium.
 */
import { IconMic, IconMicSlash, IconVideo, IconVideoOff } from '../icons/constants';
import type { Icon } from '../icons/types';

/** How a participant's microphone or camera is shown. */
export const MEDIA_STATE = {
    DOMINANT_SPEAKER: 'DominantSpeaker',
    FORCE_MUTED: 'ForceMuted',
    MUTED: 'Muted',
    NONE: 'None',
    UNMUTED: 'Unmuted'
} as const;

export type MediaState = (typeof MEDIA_STATE)[keyof typeof MEDIA_STATE];

export const AudioStateIcons: Partial<Record<MediaState, Icon>> = {
    DominantSpeaker: IconMic,
    ForceMuted: IconMicSlash,
    Muted: IconMicSlash,
    Unmuted: IconMic
};

/**
 * Unlike the audio table this one has no icon for DominantSpeaker, and neither has one for None,
 * so such a lookup gives undefined.
 */
export const VideoStateIcons: Partial<Record<MediaState, Icon>> = {
    ForceMuted: IconVideoOff,
    Muted: IconVideoOff,
    Unmuted: IconVideo
};

/** Of a medium that moderation keeps muted. */
export const FORCE_MUTED_COLOR = '#E04757';

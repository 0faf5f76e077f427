/*
 * Builds the plain actions that carry video heights into the store. Five hold the ceiling for one
 * kind of view and the last holds the preference over them. The middleware dispatches the ceilings
 * it worked out from the layout, and the reducer writes each into its own field.
 */
import type { Action } from '../base/redux/types';

/**
 * This also bounds a shared screen shown large, unless the preference is 2160, which makes that
 * request unlimited.
 */
export const setMaxReceiverVideoQualityForLargeVideo = (maxReceiverVideoQuality: number): Action => ({
    type: 'SET_MAX_RECEIVER_VIDEO_QUALITY_FOR_LARGE_VIDEO',
    maxReceiverVideoQuality
});

export const setMaxReceiverVideoQualityForScreenSharingFilmstrip = (maxReceiverVideoQuality: number): Action => ({
    type: 'SET_MAX_RECEIVER_VIDEO_QUALITY_FOR_SCREEN_SHARING_FILMSTRIP',
    maxReceiverVideoQuality
});

export const setMaxReceiverVideoQualityForStageFilmstrip = (maxReceiverVideoQuality: number): Action => ({
    type: 'SET_MAX_RECEIVER_VIDEO_QUALITY_FOR_STAGE_FILMSTRIP',
    maxReceiverVideoQuality
});

export const setMaxReceiverVideoQualityForTileView = (maxReceiverVideoQuality: number): Action => ({
    type: 'SET_MAX_RECEIVER_VIDEO_QUALITY_FOR_TILE_VIEW',
    maxReceiverVideoQuality
});

export const setMaxReceiverVideoQualityForVerticalFilmstrip = (maxReceiverVideoQuality: number): Action => ({
    type: 'SET_MAX_RECEIVER_VIDEO_QUALITY_FOR_VERTICAL_FILMSTRIP',
    maxReceiverVideoQuality
});

/** Only what the user chose is remembered; what the deployment sets may be different tomorrow. */
export const setPreferredVideoQuality = (preferredVideoQuality: number, isChosen = true): Action => ({
    type: 'SET_PREFERRED_VIDEO_QUALITY',
    preferredVideoQuality,
    isChosen
});

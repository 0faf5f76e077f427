/*
 * Keeps the ceilings, the height table and the preference for the running app, and separately the
 * one choice that outlasts it. The preference action reaches both reducers, but the persistent one
 * takes it only when the user chose. Other modules compare this state by reference, so a config
 * that changes nothing must give back the same object.
 */
import { equals, set } from '../base/redux/functions';
import type { Action } from '../base/redux/types';
import { VIDEO_QUALITY_LEVELS } from './constants';
import { logger } from './logger';
import { DEFAULT_QUALITY_BY_HEIGHT, validateMinHeightForQualityLvl } from './qualityLevels';
import type { PersistedVideoQualityState, VideoQualityState } from './types';

/**
 * The preference starts at the highest level, where it limits none of the ceilings. The ceilings
 * hold until the layout has been measured.
 */
const initialState: VideoQualityState = {
    maxReceiverVideoQualityForLargeVideo: VIDEO_QUALITY_LEVELS.ULTRA,
    maxReceiverVideoQualityForScreenSharingFilmstrip: VIDEO_QUALITY_LEVELS.HIGH,
    maxReceiverVideoQualityForStageFilmstrip: VIDEO_QUALITY_LEVELS.HIGH,
    maxReceiverVideoQualityForTileView: VIDEO_QUALITY_LEVELS.STANDARD,
    maxReceiverVideoQualityForVerticalFilmstrip: VIDEO_QUALITY_LEVELS.LOW,
    minHeightForQualityLvl: DEFAULT_QUALITY_BY_HEIGHT,
    preferredVideoQuality: VIDEO_QUALITY_LEVELS.ULTRA
};

export function reducer(state = initialState, action: Action): VideoQualityState {
    switch (action.type) {
        case 'SET_CONFIG':
            return readQualities(state, action.config.videoQuality?.minHeightForQualityLvl);
        case 'SET_MAX_RECEIVER_VIDEO_QUALITY_FOR_LARGE_VIDEO':
            return set(state, 'maxReceiverVideoQualityForLargeVideo', action.maxReceiverVideoQuality);
        case 'SET_MAX_RECEIVER_VIDEO_QUALITY_FOR_SCREEN_SHARING_FILMSTRIP':
            return set(state, 'maxReceiverVideoQualityForScreenSharingFilmstrip', action.maxReceiverVideoQuality);
        case 'SET_MAX_RECEIVER_VIDEO_QUALITY_FOR_STAGE_FILMSTRIP':
            return set(state, 'maxReceiverVideoQualityForStageFilmstrip', action.maxReceiverVideoQuality);
        case 'SET_MAX_RECEIVER_VIDEO_QUALITY_FOR_TILE_VIEW':
            return set(state, 'maxReceiverVideoQualityForTileView', action.maxReceiverVideoQuality);
        case 'SET_MAX_RECEIVER_VIDEO_QUALITY_FOR_VERTICAL_FILMSTRIP':
            return set(state, 'maxReceiverVideoQualityForVerticalFilmstrip', action.maxReceiverVideoQuality);
        case 'SET_PREFERRED_VIDEO_QUALITY':
            return set(state, 'preferredVideoQuality', action.preferredVideoQuality);
        default:
            return state;
    }
}

/**
 * A config without a table leaves the present one in place, and so does one that can't be read,
 * after logging an error. The table is therefore complete at any time.
 */
function readQualities(state: VideoQualityState, configured: unknown): VideoQualityState {
    if (configured === undefined || configured === null) {
        return state;
    }
    const qualities = validateMinHeightForQualityLvl(configured);

    if (!qualities) {
        logger.error('Invalid config value videoQuality.minHeightForQualityLvl');

        return state;
    }

    // Validation builds a new Map each time. Keeping the old state for equal contents spares the
    // observers a change, since the whole slice is among the reasons for a new request.
    return equals(qualities, state.minHeightForQualityLvl) ? state : { ...state, minHeightForQualityLvl: qualities };
}

export function persistentReducer(state: PersistedVideoQualityState = {}, action: Action): PersistedVideoQualityState {
    // A deployment's height comes with isChosen false and leaves the stored value alone.
    return action.type === 'SET_PREFERRED_VIDEO_QUALITY' && action.isChosen
        ? set(state, 'persistedPrefferedVideoQuality', action.preferredVideoQuality)
        : state;
}

export const persisted = {};

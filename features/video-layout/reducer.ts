/*
 * Holds the state of the video layout: three actions each replace one field in a copy, and any
 * other action gives back the same object, so that comparisons by reference see no change.
 */
import type { Reducer } from '../base/redux/types';
import type { VideoLayoutState } from './types';

const INITIAL_STATE: VideoLayoutState = { carMode: false, remoteScreenShares: [] };

export const reducer: Reducer<VideoLayoutState> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'SET_CAR_MODE':
            return { ...state, carMode: action.enabled };
        case 'SET_TILE_VIEW':
            return { ...state, tileViewEnabled: action.enabled };
        case 'VIRTUAL_SCREENSHARE_REMOTE_PARTICIPANTS_UPDATED':
            return { ...state, remoteScreenShares: action.participantIds };
        default:
            return state;
    }
};

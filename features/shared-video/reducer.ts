/*
 * Keeps what was last told of the shared video. Ending it leaves only the owner's id and a flag,
 * and reports are dropped while that flag stands; a reset empties the state again.
 */
import type { Reducer } from '../base/redux/types';
import type { SharedVideoState } from './types';

const INITIAL_STATE: SharedVideoState = {};

export const reducer: Reducer<SharedVideoState> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'END_SHARED_VIDEO':
            return { isEnding: true, ownerId: state.ownerId };
        case 'RESET_SHARED_VIDEO_STATUS':
            return INITIAL_STATE;
        case 'SET_SHARED_VIDEO_STATUS': {
            // Picked one by one, so the action's type stays out of the state.
            const { muted, ownerId, reportedAt, status, time, videoUrl } = action;

            // What the user told before the end may still come back.
            return state.isEnding ? state : { muted, ownerId, reportedAt, status, time, videoUrl };
        }
        default:
            return state;
    }
};

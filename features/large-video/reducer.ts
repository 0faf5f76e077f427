/*
 * Keeps who is shown large and how large the view is. Other actions return the same object, so
 * nothing that depends on it sees a change.
 */
import type { Reducer } from '../base/redux/types';
import type { LargeVideoState } from './types';

const INITIAL_STATE: LargeVideoState = {};

export const reducer: Reducer<LargeVideoState> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'SELECT_LARGE_VIDEO_PARTICIPANT':
            return { ...state, participantId: action.participantId };
        // The choice follows a participant whose id changes, but only if that participant is the
        // one shown.
        case 'PARTICIPANT_ID_CHANGED':
            return state.participantId === action.oldValue ? { ...state, participantId: action.newValue } : state;
        case 'SET_LARGE_VIDEO_DIMENSIONS':
            return { ...state, height: action.height, width: action.width };
        default:
            return state;
    }
};

import { set } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import type { SharedVideoState } from './types';

const INITIAL_STATE: SharedVideoState = {};

export const reducer: Reducer<SharedVideoState> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'END_SHARED_VIDEO':
            return set(state, 'isEnding', true);
        case 'RESET_SHARED_VIDEO_STATUS':
            return INITIAL_STATE;
        case 'SET_SHARED_VIDEO_STATUS': {
            const { muted, ownerId, reportedAt, status, time, videoUrl } = action;

            return { isEnding: state.isEnding, muted, ownerId, reportedAt, status, time, videoUrl };
        }
        default:
            return state;
    }
};

/*
 * Holds the reactions now in flight, in the order in which they were pushed, and whether the
 * notification about sounds was shown.
 */
import { set } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import type { ReactionsState } from './types';

const INITIAL_STATE: ReactionsState = { notificationDisplayed: false, queue: [] };

export const reducer: Reducer<ReactionsState> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'PUSH_REACTIONS':
            return { ...state, queue: [...state.queue, ...action.items] };
        case 'REMOVE_REACTION':
            // Goes by `uid`, since the same reaction can be in the queue several times.
            return { ...state, queue: state.queue.filter(({ uid }) => uid !== action.uid) };
        case 'SHOW_SOUNDS_NOTIFICATION':
            return set(state, 'notificationDisplayed', true);
        default:
            return state;
    }
};

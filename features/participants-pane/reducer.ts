/*
 * Keeps whether the pane is open, closed at first; actions other than its two hand back the very
 * same state object.
 */
import { set } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import type { ParticipantsPaneState } from './types';

export const reducer: Reducer<ParticipantsPaneState> = (state = { isOpen: false }, action) => {
    switch (action.type) {
        case 'PARTICIPANTS_PANE_CLOSE':
            return set(state, 'isOpen', false);
        case 'PARTICIPANTS_PANE_OPEN':
            return set(state, 'isOpen', true);
        default:
            return state;
    }
};

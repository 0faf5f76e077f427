/*
 * Keeps the board's room and place from setup until reset.
 */
import { assign } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import type { WhiteboardState } from './types';

const INITIAL_STATE: WhiteboardState = {};

export const reducer: Reducer<WhiteboardState> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'RESET_WHITEBOARD':
            return INITIAL_STATE;
        case 'SETUP_WHITEBOARD':
            // A setup without a place keeps the known one, so sharing from here doesn't move the
            // board.
            return assign(state, { collabDetails: action.collabDetails, place: action.place ?? state.place });
        default:
            return state;
    }
};

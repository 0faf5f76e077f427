/*
 * Keeps one GIF address for each participant id; a second one replaces the first.
 */
import type { Reducer } from '../base/redux/types';

const NONE: ReadonlyMap<string, string> = new Map();

export const reducer: Reducer<ReadonlyMap<string, string>> = (state = NONE, action) => {
    switch (action.type) {
        case 'ADD_GIF_FOR_PARTICIPANT':
            return new Map(state).set(action.participantId, action.gifUrl);
        case 'REMOVE_GIF_FOR_PARTICIPANT':
            // Gives a new map even when the id isn't in it.
            return new Map([...state].filter(([id]) => id !== action.participantId));
        default:
            return state;
    }
};

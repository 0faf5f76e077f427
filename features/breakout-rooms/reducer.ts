/*
 * Keeps the breakout rooms and their counter: the counter can change alone or together with the
 * whole set of rooms, and a reset brings back the shared default object, with no rooms and a count
 * of zero.
 */
import { assign, set } from '../base/redux/functions';
import type { Action } from '../base/redux/types';
import type { BreakoutRoomsState } from './types';

const DEFAULT_STATE: BreakoutRoomsState = { roomCounter: 0, rooms: {} };

export function reducer(state: BreakoutRoomsState = DEFAULT_STATE, action: Action): BreakoutRoomsState {
    switch (action.type) {
        case '_RESET_BREAKOUT_ROOMS':
            return DEFAULT_STATE;
        case '_UPDATE_ROOM_COUNTER':
            return set(state, 'roomCounter', action.roomCounter);
        case 'UPDATE_BREAKOUT_ROOMS':
            return assign(state, { roomCounter: action.roomCounter, rooms: action.rooms });
        default:
            return state;
    }
}

/*
 * Holds the last number chosen; until the first choice there is none.
 */
import { set } from '../redux/functions';
import type { Action } from '../redux/types';
import type { LastNState } from './types';

export function reducer(state: LastNState = {}, action: Action): LastNState {
    return action.type === 'SET_LAST_N' ? set(state, 'lastN', action.lastN) : state;
}

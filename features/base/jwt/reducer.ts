/*
 * Keeps the current token and its claims.
 */
import { equals } from '../redux/functions';
import type { Action } from '../redux/types';
import type { JwtState } from './types';

export function reducer(state: JwtState = {}, action: Action): JwtState {
    if (action.type !== 'SET_JWT') {
        return state;
    }
    // The new token replaces the state rather than merging into it, so no old claim survives.
    const { type, ...token } = action;

    return equals(state, token) ? state : token;
}

/*
 * Records under each sound's id when it began; playing it again overwrites the time, and stopping
 * it sets the entry to undefined.
 */
import { set } from '../redux/functions';
import type { Action } from '../redux/types';
import type { SoundsState } from './types';

export function reducer(state: SoundsState = {}, action: Action): SoundsState {
    switch (action.type) {
        case 'PLAY_SOUND':
            return set(state, action.id, action.playing);
        case 'STOP_SOUND':
            return set(state, action.id, undefined);
        default:
            return state;
    }
}

/*
 * Stores the encryption switch and the size mode as the actions bring them. Both start disabled,
 * and the checks have been made before an action gets here.
 */
import { set } from '../base/redux/functions';
import type { Action } from '../base/redux/types';
import { MAX_MODE } from './constants';
import type { E2EEState } from './types';

export function reducer(state: E2EEState = { enabled: false, maxMode: MAX_MODE.DISABLED }, action: Action): E2EEState {
    switch (action.type) {
        case 'SET_MAX_MODE':
            return set(state, 'maxMode', action.maxMode);
        case 'TOGGLE_E2EE':
            return set(state, 'enabled', action.enabled);
        default:
            return state;
    }
}

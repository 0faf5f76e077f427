/*
 * Keeps whether a user has interacted while the app is mounted: mounting and unmounting both reset
 * it, the received interaction sets it, and other actions return the same state object.
 */
import { set } from '../redux/functions';
import type { Action } from '../redux/types';
import type { UserInteractionState } from './types';

export function reducer(state: UserInteractionState = { interacted: false }, action: Action): UserInteractionState {
    switch (action.type) {
        case 'APP_WILL_MOUNT':
        case 'APP_WILL_UNMOUNT':
            return set(state, 'interacted', false);
        case 'USER_INTERACTION_RECEIVED':
            return set(state, 'interacted', true);
        default:
            return state;
    }
}

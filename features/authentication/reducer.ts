/*
 * Keeps the running login, its progress or error, and the timer of the wait. A login is known by
 * its promise: starting one stores it, and results count only while that same promise is stored.
 */
import { assign, set } from '../base/redux/functions';
import type { Action } from '../base/redux/types';
import type { AuthenticationState } from './types';

export const persisted = { filter: { tokenAuthUrlSuccessful: true } };

export function reducer(state: AuthenticationState = {}, action: Action): AuthenticationState {
    switch (action.type) {
        case 'CANCEL_LOGIN':
        case 'SET_ROOM':
            return assign(state, { error: undefined, progress: undefined, thenableWithCancel: undefined });
        case 'SET_TOKEN_AUTH_URL_SUCCESS':
            return set(state, 'tokenAuthUrlSuccessful', action.value);
        case 'STOP_WAIT_FOR_OWNER':
            return assign(state, { error: undefined, waitForOwnerTimeoutID: undefined });
        case 'UPGRADE_ROLE_STARTED':
            return assign(state, {
                error: undefined,
                progress: undefined,
                thenableWithCancel: action.thenableWithCancel
            });
        case 'UPGRADE_ROLE_FINISHED': {
            const { error, progress, thenableWithCancel } = action;

            // After a cancel the stored promise is undefined, so a late result of the cancelled
            // login changes nothing.
            if (thenableWithCancel !== state.thenableWithCancel) {
                return state;
            }

            // A progress of 0.5 keeps the promise and so the dialog busy. A progress of 1 or an
            // error removes it, which lets the user submit again.
            return assign(state, {
                error,
                progress: progress || undefined,
                thenableWithCancel: error || progress === 1 ? undefined : thenableWithCancel
            });
        }
        case 'WAIT_FOR_OWNER':
            return set(state, 'waitForOwnerTimeoutID', action.waitForOwnerTimeoutID);
        default:
            return state;
    }
}

/*
 * Stamps each reported change with the current time; `since` stays absent until the first, and a
 * repeated word restarts it.
 */
import { assign } from '../../base/redux/functions';
import type { Action } from '../../base/redux/types';
import type { BackgroundState } from './types';

export function reducer(state: BackgroundState = { appState: 'active' }, action: Action): BackgroundState {
    return action.type === 'APP_STATE_CHANGED'
        ? assign(state, { appState: action.appState, since: Date.now() })
        : state;
}

import { set } from '../../base/redux/functions';
import type { Action } from '../../base/redux/types';
import type { BackgroundState } from './types';

export function reducer(state: BackgroundState = { appState: 'active' }, action: Action): BackgroundState {
    return action.type === 'APP_STATE_CHANGED' ? set(state, 'appState', action.appState) : state;
}

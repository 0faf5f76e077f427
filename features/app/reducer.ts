/*
 * Keeps whether the root navigation is ready; any other action gives back the same state object.
 */
import { set } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import type { AppState } from './types';

const INITIAL_STATE: AppState = {};

export const reducer: Reducer<AppState> = (state = INITIAL_STATE, action) =>
    action.type === '_ROOT_NAVIGATION_READY' ? set(state, 'ready', action.ready) : state;

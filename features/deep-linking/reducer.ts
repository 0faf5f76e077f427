/*
 * Sets launchInWeb on OPEN_WEB_APP; nothing here sets it back, and other actions, OPEN_DESKTOP_APP
 * included, return the same state.
 */
import { set } from '../base/redux/functions';
import type { Reducer, RootState } from '../base/redux/types';
import { OPEN_WEB_APP } from './actionTypes';

const INITIAL_STATE: RootState['features/deep-linking'] = {};

export const reducer: Reducer<RootState['features/deep-linking']> = (state = INITIAL_STATE, action) =>
    action.type === OPEN_WEB_APP ? set(state, 'launchInWeb', true) : state;

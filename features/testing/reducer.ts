/*
 * Keeps the latest connection event; any other action returns the same state object, so
 * subscribers see no change.
 */
import { set } from '../base/redux/functions';
import type { Action } from '../base/redux/types';
import type { TestingState } from './types';

export function reducer(state: TestingState = { connectionState: '' }, action: Action): TestingState {
    return action.type === 'SET_CONNECTION_STATE' ? set(state, 'connectionState', action.connectionState) : state;
}

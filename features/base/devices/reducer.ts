/*
 * Keeps the newest device lists; an update replaces them together, so a kind it omits is unknown
 * again.
 */
import { set } from '../redux/functions';
import type { Action } from '../redux/types';
import type { DevicesState } from './types';

export function reducer(state: DevicesState = { availableDevices: {} }, action: Action): DevicesState {
    return action.type === 'UPDATE_DEVICE_LIST' ? set(state, 'availableDevices', action.devices) : state;
}

/*
 * Keeps the present state object when a report equals the last one, so repeated reports cause no
 * new state.
 */
import { equals } from '../../base/redux/functions';
import type { Action } from '../../base/redux/types';
import type { AudioModeState } from './types';

export function reducer(state: AudioModeState = { devices: [] }, action: Action): AudioModeState {
    return action.type === '_SET_AUDIOMODE_DEVICES' && !equals(state.devices, action.devices)
        ? { devices: action.devices }
        : state;
}

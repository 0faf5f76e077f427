/*
 * Stores whether audio-only is on, starting with off; other actions leave the state alone.
 */
import { set } from '../redux/functions';
import type { Action } from '../redux/types';
import type { AudioOnlyState } from './types';

export function reducer(state: AudioOnlyState = { enabled: false }, action: Action): AudioOnlyState {
    return action.type === 'SET_AUDIO_ONLY' ? set(state, 'enabled', action.audioOnly) : state;
}

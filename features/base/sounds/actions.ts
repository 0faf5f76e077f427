import type { Action, Thunk } from '../redux/types';
import { getDisabledSounds } from './functions';
import type { SoundOptions } from './types';

/** Makes a file of the sounds folder playable under an identifier. */
export const registerSound = (soundId: string, src: string, options: SoundOptions = {}): Action => ({
    type: 'REGISTER_SOUND',
    soundId,
    src,
    options
});

export const unregisterSound = (soundId: string): Action => ({ type: 'UNREGISTER_SOUND', soundId });

let lastKey = 0;

/**
 * Plays a sound from its start, also when it is playing already. Nothing happens when nobody registered it, or when the
 * deployment switched it off.
 */
export const playSound =
    (soundId: string): Thunk =>
    (dispatch, getState) => {
        if (!getDisabledSounds(getState()).includes(soundId)) {
            dispatch({ type: '_ADD_AUDIO_ELEMENT', soundId, audioElement: { key: ++lastKey } });
        }
    };

export const stopSound = (soundId: string): Action => ({ type: '_REMOVE_AUDIO_ELEMENT', soundId });

import {
    _ADD_AUDIO_ELEMENT,
    _REMOVE_AUDIO_ELEMENT,
    PLAY_SOUND,
    REGISTER_SOUND,
    STOP_SOUND,
    UNREGISTER_SOUND
} from './actionTypes';
import type { AudioElement, SoundOptions } from './types';

/** Makes a file of the sounds folder playable under an identifier. */
export const registerSound = (soundId: string, src: string, options: SoundOptions = {}) => ({
    type: REGISTER_SOUND,
    soundId,
    src,
    options
});

export const unregisterSound = (soundId: string) => ({ type: UNREGISTER_SOUND, soundId });

export const playSound = (soundId: string) => ({ type: PLAY_SOUND, soundId });

export const stopSound = (soundId: string) => ({ type: STOP_SOUND, soundId });

export const _addAudioElement = (soundId: string, audioElement: AudioElement) => ({
    type: _ADD_AUDIO_ELEMENT,
    soundId,
    audioElement
});

export const _removeAudioElement = (soundId: string) => ({ type: _REMOVE_AUDIO_ELEMENT, soundId });

import type { Action, Thunk } from '../redux/types';
import { type SoundId, sounds } from './sounds';

let playings = 0;

/** Plays a sound from its start, also when it is playing already, unless the user or the deployment silenced it. */
export const playSound =
    (id: SoundId): Thunk =>
    (dispatch, getState) => {
        const { disabledSounds } = getState()['features/base/config'];
        const { setting } = sounds[id];

        if (!disabledSounds?.includes(id) && (!setting || getState()['features/base/settings'][setting])) {
            dispatch({ type: 'PLAY_SOUND', id, playing: ++playings });
        }
    };

export const stopSound = (id: SoundId): Action => ({ type: 'STOP_SOUND', id });

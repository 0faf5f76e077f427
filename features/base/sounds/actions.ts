import type { Action, Thunk } from '../redux/types';
import { type SoundId, sounds } from './sounds';

/** In milliseconds: what a hundred people do at once is heard once. */
const SHORTEST_INTERVAL = 200;

/**
 * Plays a sound from its start, also when it is playing already, unless the deployment silenced it, or the user did: their
 * switch may be about something else that sounds the same.
 */
export const playSound =
    (id: SoundId, { heedsUser = true } = {}): Thunk =>
    (dispatch, getState) => {
        const { disabledSounds } = getState()['features/base/config'];
        const startedAt = getState()['features/base/sounds'][id] ?? 0;
        const { setting } = sounds[id];

        if (
            Date.now() - startedAt >= SHORTEST_INTERVAL &&
            !disabledSounds?.includes(id) &&
            (!heedsUser || !setting || getState()['features/base/settings'][setting])
        ) {
            dispatch({ type: 'PLAY_SOUND', id, playing: Date.now() });
        }
    };

export const stopSound = (id: SoundId): Action => ({ type: 'STOP_SOUND', id });

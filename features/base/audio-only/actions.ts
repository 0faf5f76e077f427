/*
 * Changes the audio-only setting by thunks. toggleAudioOnly passes the opposite of the stored
 * value to setAudioOnly, which sends analytics, logs and dispatches only if the value differs, so
 * asking twice for the same counts once.
 */
import { createAudioOnlyChangedEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import type { Thunk } from '../redux/types';
import { logger } from './logger';

/** Saves data: no video is sent or received, apart from a shared screen. */
export function setAudioOnly(audioOnly: boolean): Thunk {
    return (dispatch, getState) => {
        if (getState()['features/base/audio-only'].enabled !== audioOnly) {
            sendAnalytics(createAudioOnlyChangedEvent(audioOnly));
            logger.log(`Audio-only ${audioOnly ? 'enabled' : 'disabled'}`);
            dispatch({ type: 'SET_AUDIO_ONLY', audioOnly });
        }
    };
}

export const toggleAudioOnly = (): Thunk => (dispatch, getState) =>
    dispatch(setAudioOnly(!getState()['features/base/audio-only'].enabled));

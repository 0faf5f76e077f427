import { getCurrentConference } from '../base/conference/functions';
import type { Thunk } from '../base/redux/types';
import { isRecorderTranscriptionsRunning } from '../transcribing/functions';
import { LANGUAGE_KEY_PREFIX, SUBTITLES_OFF_KEY } from './constants';
import { requestSubtitles } from './functions';

/** Asks whoever writes the meeting down to do so, and in which language the user wants to read it. */
export function setRequestingSubtitles(
    enabled: boolean,
    displaySubtitles = true,
    language: string | null = `${LANGUAGE_KEY_PREFIX}en`
): Thunk {
    return (dispatch, getState) => {
        requestSubtitles(getCurrentConference(getState()), enabled, language);
        // The host may switch them off without a word on the rest.
        dispatch({
            type: 'SET_REQUESTING_SUBTITLES',
            displaySubtitles: enabled && displaySubtitles,
            enabled,
            language: enabled ? language : null
        });
    };
}

/** Shows subtitles in the language of that key, or none. The text of a recording is written all the same. */
export function chooseSubtitles(key: string): Thunk {
    return (dispatch, getState) => {
        const isOn = key !== SUBTITLES_OFF_KEY;

        dispatch(setRequestingSubtitles(isOn || isRecorderTranscriptionsRunning(getState()), isOn, isOn ? key : null));
    };
}

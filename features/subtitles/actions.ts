import { getCurrentConference } from '../base/conference/functions';
import type { Thunk } from '../base/redux/types';
import { LANGUAGE_KEY_PREFIX } from './constants';
import { requestSubtitles } from './functions';

/** Asks whoever writes the meeting down to do so, and in which language the user wants to read it. */
export function setRequestingSubtitles(
    enabled: boolean,
    displaySubtitles = true,
    language: string | null = `${LANGUAGE_KEY_PREFIX}en`
): Thunk {
    return (dispatch, getState) => {
        requestSubtitles(getCurrentConference(getState()), enabled, language);
        dispatch({ type: 'SET_REQUESTING_SUBTITLES', displaySubtitles, enabled, language });
    };
}

export function toggleRequestingSubtitles(): Thunk {
    return (dispatch, getState) => {
        const { _displaySubtitles, _language = null, _requestingSubtitles } = getState()['features/subtitles'];

        dispatch(setRequestingSubtitles(!_requestingSubtitles, _displaySubtitles, _language));
    };
}

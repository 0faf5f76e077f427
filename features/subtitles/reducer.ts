/*
 * Holds the user's choice of subtitles and the lines on show. Requests replace the choice and
 * leave the lines alone; the lines are added, corrected and removed by message id.
 */
import { set } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import type { SubtitlesState } from './types';

const INITIAL_STATE: SubtitlesState = {
    _displaySubtitles: false,
    _requestingSubtitles: false,
    _transcriptMessages: new Map()
};

export const reducer: Reducer<SubtitlesState> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'SET_REQUESTING_SUBTITLES':
            return {
                ...state,
                _displaySubtitles: action.displaySubtitles,
                _language: action.language,
                _requestingSubtitles: action.enabled
            };
        case 'UPDATE_TRANSCRIPT_MESSAGE': {
            // Changes go into a copy, as a map changed in place would look the same to selectors.
            const lines = new Map(state._transcriptMessages);

            // A known id has its text replaced, so a guess gives way to the next version.
            lines.set(action.transcriptMessageID, action.newTranscriptMessage);

            return { ...state, _transcriptMessages: lines };
        }
        case 'REMOVE_TRANSCRIPT_MESSAGE': {
            const lines = new Map(state._transcriptMessages);

            // For an unknown id the state stays the same object, and nothing is redrawn.
            return lines.delete(action.transcriptMessageID) ? { ...state, _transcriptMessages: lines } : state;
        }
        case 'CLEAR_TRANSCRIPTION':
            return set(state, '_transcriptMessages', INITIAL_STATE._transcriptMessages);
        default:
            return state;
    }
};

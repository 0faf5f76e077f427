/*
 * Finds out which hidden participant writes the meeting down and keeps the id that isTranscribing
 * reads. One who joins under the right name is taken at once. Others wait as candidates until an
 * update brings that name.
 */
import { set } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import type { TranscribingState } from './types';

const TRANSCRIBER_DISPLAY_NAME = 'Transcriber';

const INITIAL_STATE: TranscribingState = { potentialTranscriberJIDs: [] };

/** A transcriber is a hidden participant of that name, which may come later than the participant. */
export const reducer: Reducer<TranscribingState> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'HIDDEN_PARTICIPANT_JOINED':
            return action.displayName === TRANSCRIBER_DISPLAY_NAME
                ? set(state, 'transcriberJID', action.id)
                : { ...state, potentialTranscriberJIDs: [action.id, ...state.potentialTranscriberJIDs] };
        case 'PARTICIPANT_UPDATED': {
            const { id, name } = action.participant;

            // Asking for a candidate keeps out a visible participant who merely bears the name.
            return name === TRANSCRIBER_DISPLAY_NAME && state.potentialTranscriberJIDs.includes(id)
                ? set(state, 'transcriberJID', id)
                : state;
        }
        case 'HIDDEN_PARTICIPANT_LEFT':
            // The candidates are dropped along with the transcriber; when somebody else leaves,
            // nothing changes.
            return action.id === state.transcriberJID ? INITIAL_STATE : state;
        case 'CLEAR_TRANSCRIPTION':
            return INITIAL_STATE;
        default:
            return state;
    }
};

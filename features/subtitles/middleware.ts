import { getCurrentConference, observeCurrentConference, observeMeeting } from '../base/conference/functions';
import { hearMessage, type Payload } from '../base/conference/messages';
import type { Store } from '../base/redux/types';
import { setRequestingSubtitles } from './actions';
import { readLine, requestSubtitles } from './functions';

/** How long a line stays after the last word of it. */
const LINE_MS = 3000;

const timers = new Map<string, ReturnType<typeof setTimeout>>();

function hearLine(message: Payload, from: string, { dispatch, getState }: Store) {
    const conference = getCurrentConference(getState());
    const language = conference?.getLocalParticipantProperty('translation_language');
    const { testing } = getState()['features/base/config'];
    const read = readLine(message, language, testing?.skipInterimTranscriptions);

    // An ordinary participant must not put words into a colleague's mouth.
    if (!read || !conference?.getParticipantById(from)?.isHidden()) {
        return;
    }
    clearTimeout(timers.get(read.id));
    timers.set(
        read.id,
        setTimeout(() => {
            timers.delete(read.id);
            dispatch({ type: 'REMOVE_TRANSCRIPT_MESSAGE', transcriptMessageID: read.id });
        }, LINE_MS)
    );
    dispatch({ type: 'UPDATE_TRANSCRIPT_MESSAGE', transcriptMessageID: read.id, newTranscriptMessage: read.line });
}

export const observers = [
    hearMessage('transcription-result', message => message, hearLine),
    hearMessage('translation-result', message => message, hearLine),

    // The people of another meeting have not been asked whether they may be written down.
    observeMeeting((_, { dispatch }) => dispatch(setRequestingSubtitles(false, false, null))),

    observeCurrentConference((conference, { dispatch, getState }) => {
        const { _displaySubtitles, _language, _requestingSubtitles } = getState()['features/subtitles'];

        if (!_requestingSubtitles) {
            return;
        }
        if (conference) {
            // Another room of the meeting doesn't know yet what the user chose.
            requestSubtitles(conference, true, _language);
        } else if (!_displaySubtitles) {
            // That was for a recording, and another room may not be recorded.
            dispatch(setRequestingSubtitles(false, false, null));
        }
    })
];

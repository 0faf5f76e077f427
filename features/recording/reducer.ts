/*
 * Holds the recording state as actions change it: the sessions, the chosen service, the stream key
 * and a flag. Session updates go through merge, so ids stay unique and sessions keep the order in
 * which they first came; the other cases replace a single field.
 */
import { set } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import type { RecordingSessionData, RecordingState } from './types';

const INITIAL_STATE: RecordingState = {
    selectedRecordingService: '',
    sessionDatas: []
};

export const reducer: Reducer<RecordingState> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'RECORDING_SESSION_UPDATED':
            // With sessions a and b, an update of a gives new a, b, while an unknown c is
            // appended.
            return { ...state, sessionDatas: merge(state.sessionDatas, action.sessionData) };
        case 'CLEAR_RECORDING_SESSIONS':
            // Service, stream key and flag outlive the clearing.
            return set(state, 'sessionDatas', INITIAL_STATE.sessionDatas);
        case 'SET_SELECTED_RECORDING_SERVICE':
            return set(state, 'selectedRecordingService', action.selectedRecordingService);
        case 'SET_STREAM_KEY':
            return set(state, 'streamKey', action.streamKey);
        case 'SET_START_RECORDING_NOTIFICATION_SHOWN':
            return set(state, 'wasStartRecordingSuggested', true);
        default:
            return state;
    }
};

/** A known session keeps its place, and nothing else of what it was. */
const merge = (sessions: RecordingSessionData[], session: RecordingSessionData): RecordingSessionData[] =>
    sessions.some(({ id }) => id === session.id)
        ? sessions.map(each => (each.id === session.id ? session : each))
        : [...sessions, session];

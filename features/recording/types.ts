import type { RecordingMode, RecordingStatus, VirelParticipant } from 'lib-virel-meet';

import type { RECORDING_TYPES } from './constants';

export type RecordingType = (typeof RECORDING_TYPES)[keyof typeof RECORDING_TYPES];

/** One recording to a file, or one live stream, as the deployment told it last. */
export interface RecordingSessionData {
    id: string;
    mode: RecordingMode;
    status?: RecordingStatus;
    error?: string;
    initiator?: string | VirelParticipant;
    terminator?: string | VirelParticipant;
    liveStreamViewURL?: string;
    /** When it was told to be on, in seconds since the epoch. */
    timestamp?: number;
}

export interface RecordingState {
    sessionDatas: RecordingSessionData[];
    selectedRecordingService: RecordingType | '';
    streamKey?: string;
    wasStartRecordingSuggested?: boolean;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/recording': RecordingState;
    }
    interface Actions {
        RECORDING_SESSION_UPDATED: { sessionData: RecordingSessionData };
        CLEAR_RECORDING_SESSIONS: {};
        SET_SELECTED_RECORDING_SERVICE: { selectedRecordingService: RecordingType };
        SET_STREAM_KEY: { streamKey: string };
        SET_START_RECORDING_NOTIFICATION_SHOWN: {};
    }
}

declare module '../base/dialog/types' {
    interface Sheets {
        HighlightConfirmSheet: {};
    }
}

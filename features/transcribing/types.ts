export interface TranscribingState {
    /** Who writes the meeting down, while somebody does. */
    transcriberJID?: string;
    /** Hidden participants whose name isn't known yet. */
    potentialTranscriberJIDs: string[];
}

declare module '../base/redux/types' {
    interface RootState {
        'features/transcribing': TranscribingState;
    }
    interface Actions {
        /** What was heard in one conference doesn't hold for the next. */
        CLEAR_TRANSCRIPTION: {};
    }
}

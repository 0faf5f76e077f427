/** What somebody said last, as one line of subtitles. */
export interface SubtitleLine {
    speaker?: string;
    text: string;
}

export interface SubtitlesState {
    /** The key of the chosen language's name; none while subtitles are off. */
    _language?: string | null;
    /** The transcriber is asked to write, be it for subtitles or for a recording. */
    _requestingSubtitles: boolean;
    _displaySubtitles: boolean;
    /** By the transcriber's id of what was said, in the order in which it began. */
    _transcriptMessages: ReadonlyMap<string, SubtitleLine>;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/subtitles': SubtitlesState;
    }
    interface Actions {
        SET_REQUESTING_SUBTITLES: { enabled: boolean; displaySubtitles: boolean; language?: string | null };
        UPDATE_TRANSCRIPT_MESSAGE: { transcriptMessageID: string; newTranscriptMessage: SubtitleLine };
        REMOVE_TRANSCRIPT_MESSAGE: { transcriptMessageID: string };
    }
}

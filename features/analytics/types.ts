/** Adds up how long something was on, in milliseconds. */
export interface Counter {
    /** When it last started; -1 while it is stopped. */
    startedTime: number;
    /** What earlier runs came to. */
    value: number;
}

export interface LocalTracksDuration {
    audio: Counter;
    conference: Counter;
    video: { camera: Counter; desktop: Counter };
}

export interface AnalyticsState {
    /** What was told before the handlers ran. */
    initialPermanentProperties: Record<string, unknown>;
    /** The handlers run. */
    isInitialized: boolean;
    localTracksDuration: LocalTracksDuration;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/analytics': AnalyticsState;
    }
    interface Actions {
        SET_INITIALIZED: { value: boolean };
        SET_INITIAL_PERMANENT_PROPERTIES: { properties: Record<string, unknown> };
        UPDATE_LOCAL_TRACKS_DURATION: { localTracksDuration: LocalTracksDuration };
    }
}

/**
 * Describes the large video's part of the store and merges it, with the payloads of its two
 * actions, into the shared store types.
 */
export interface LargeVideoState {
    /** Who is shown; nobody before the first choice. */
    participantId?: string;
    height?: number;
    width?: number;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/large-video': LargeVideoState;
    }
    interface Actions {
        SELECT_LARGE_VIDEO_PARTICIPANT: { participantId?: string };
        SET_LARGE_VIDEO_DIMENSIONS: { height: number; width: number };
    }
}

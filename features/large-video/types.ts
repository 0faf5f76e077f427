import type {
    SELECT_LARGE_VIDEO_PARTICIPANT,
    SET_LARGE_VIDEO_DIMENSIONS,
    SET_SEE_WHAT_IS_BEING_SHARED,
    UPDATE_KNOWN_LARGE_VIDEO_RESOLUTION
} from './actionTypes';

export interface LargeVideoState {
    /** Who is shown; nobody before the first choice. */
    participantId?: string;
    height?: number;
    width?: number;
    resolution?: number;
    seeWhatIsBeingShared?: boolean;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/large-video': LargeVideoState;
    }
    interface Actions {
        [SELECT_LARGE_VIDEO_PARTICIPANT]: { participantId?: string };
        [SET_LARGE_VIDEO_DIMENSIONS]: { height: number; width: number };
        [SET_SEE_WHAT_IS_BEING_SHARED]: { seeWhatIsBeingShared: boolean };
        [UPDATE_KNOWN_LARGE_VIDEO_RESOLUTION]: { resolution: number };
    }
}

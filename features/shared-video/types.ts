/** What its owner last told about the video that the meeting watches; nothing while there is none. */
export interface SharedVideoState {
    muted?: boolean;
    ownerId?: string;
    status?: 'start' | 'playing' | 'pause';
    time?: number;
    videoUrl?: string;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/shared-video': SharedVideoState;
    }
    interface Actions {
        RESET_SHARED_VIDEO_STATUS: {};
        SET_SHARED_VIDEO_STATUS: SharedVideoState;
    }
}

import type { Ref } from 'react';

export type PlaybackStatus = 'start' | 'playing' | 'pause';

/** What its owner last told about the video that the meeting watches; nothing while there is none. */
export interface SharedVideoState {
    /** The user has stopped it, and the room hasn't heard of it yet. */
    isEnding?: boolean;
    muted?: boolean;
    ownerId?: string;
    /** When that was told, by the clock here. */
    reportedAt?: number;
    status?: PlaybackStatus;
    /** Seconds from its start. */
    time?: number;
    /** The address of a file, or the id of a video at the video service. */
    videoUrl?: string;
}

/** What every player can be asked. */
export interface Player {
    getTime(): Promise<number>;
    seek(seconds: number): void;
}

export interface PlayerProps {
    ref: Ref<Player>;
    height: number;
    width: number;
    /** Whoever may play, pause and move it has the controls for that. */
    hasControls: boolean;
    paused: boolean;
    video: string;
    /** It can be asked from now on. */
    onReady(): void;
    /** The user moved it. */
    onMoved(): void;
    onPlaying(isPlaying: boolean): void;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/shared-video': SharedVideoState;
    }
    interface Actions {
        END_SHARED_VIDEO: {};
        RESET_SHARED_VIDEO_STATUS: {};
        SET_SHARED_VIDEO_STATUS: SharedVideoState;
    }
}

declare module '../base/dialog/types' {
    interface Dialogs {
        SharedVideoDialog: {};
    }
    interface Sheets {
        SharedVideoMenu: { participantId: string };
    }
}

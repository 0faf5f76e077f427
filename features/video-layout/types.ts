import type { LAYOUTS } from './constants';

export type Layout = (typeof LAYOUTS)[keyof typeof LAYOUTS];

export interface VideoLayoutState {
    carMode: boolean;
    /** The screens that others share, the latest last. */
    remoteScreenShares: readonly string[];
    /** What the user chose; without a choice the client decides. */
    tileViewEnabled?: boolean;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/video-layout': VideoLayoutState;
    }
    interface Actions {
        SET_CAR_MODE: { enabled: boolean };
        SET_TILE_VIEW: { enabled?: boolean };
        VIRTUAL_SCREENSHARE_REMOTE_PARTICIPANTS_UPDATED: { participantIds: readonly string[] };
    }
}

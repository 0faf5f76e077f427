import type { READY_TO_CLOSE, SCREEN_SHARE_PARTICIPANTS_UPDATED } from './actionTypes';

export interface ExternalApiState {
    /** Whose screens are shared, as the host was last told. */
    screenShares: string[];
}

declare module '../../base/redux/types' {
    interface RootState {
        'features/mobile/external-api': ExternalApiState;
    }
    interface Actions {
        [READY_TO_CLOSE]: {};
        [SCREEN_SHARE_PARTICIPANTS_UPDATED]: { participantIds: string[] };
    }
}

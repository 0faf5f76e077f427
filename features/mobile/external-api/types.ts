export interface ExternalApiState {
    /** Whose screens are shared, as the host was last told. */
    screenShares: string[];
}

declare module '../../base/redux/types' {
    interface RootState {
        'features/mobile/external-api': ExternalApiState;
    }
    interface Actions {
        /** The client has nothing left to show, and the host may close it. */
        READY_TO_CLOSE: {};
        SCREEN_SHARE_PARTICIPANTS_UPDATED: { participantIds: string[] };
    }
}

/**
 * Adds the conference library's running flag and its two payload-free actions to the store's
 * types.
 */
export interface LibVirelMeetState {
    initialized?: boolean;
}

declare module '../redux/types' {
    interface RootState {
        'features/base/lib-virel-meet': LibVirelMeetState;
    }
    interface Actions {
        LIB_DID_DISPOSE: {};
        LIB_DID_INIT: {};
    }
}

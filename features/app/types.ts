export interface AppState {
    /** The root navigation is drawn and can be moved. */
    ready?: boolean;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/app': AppState;
    }
    interface Actions {
        _ROOT_NAVIGATION_READY: { ready: boolean };
    }
}

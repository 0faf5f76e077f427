export interface BackgroundState {
    /** "active", "background" or another word of the platform's. */
    appState: string;
    /** Milliseconds since the epoch. */
    since?: number;
}

declare module '../../base/redux/types' {
    interface RootState {
        'features/background': BackgroundState;
    }
    interface Actions {
        APP_STATE_CHANGED: { appState: string };
    }
}

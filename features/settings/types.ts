declare module '../base/redux/types' {
    interface RootState {
        /** Panels for choosing devices. No phone shows them. */
        'features/settings': { audioSettingsVisible?: boolean; videoSettingsVisible?: boolean };
    }
    interface Actions {
        SET_AUDIO_SETTINGS_VISIBILITY: { value: boolean };
        SET_VIDEO_SETTINGS_VISIBILITY: { value: boolean };
    }
}

export {};

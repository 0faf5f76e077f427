/**
 * The audio-only setting, with its slice and action in the store's types.
 */
export interface AudioOnlyState {
    enabled: boolean;
}

declare module '../redux/types' {
    interface RootState {
        'features/base/audio-only': AudioOnlyState;
    }
    interface Actions {
        SET_AUDIO_ONLY: { audioOnly: boolean };
    }
}

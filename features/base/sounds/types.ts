/** How the bundler names a sound of the app: a number on the phone, an address in a browser. */
export type SoundFile = number | string;

export interface SoundOptions {
    /** Plays again and again until it is stopped. */
    loop?: boolean;
}

export interface SoundPlayerProps {
    file: SoundFile;
    /** Until it is taken off the screen. */
    loop?: boolean;
    /** The sound is over, or can't be played. */
    onEnd(error?: unknown): void;
}

/** One playing of a sound. */
export interface AudioElement {
    key: number;
}

export interface Sound {
    /** The file's name. */
    src: string;
    options?: SoundOptions;
    /** There while the sound plays. */
    audioElement?: AudioElement;
}

export type SoundsState = Map<string, Sound>;

declare module '../redux/types' {
    interface RootState {
        'features/base/sounds': SoundsState;
    }
    interface Actions {
        REGISTER_SOUND: { soundId: string; src: string; options?: SoundOptions };
        UNREGISTER_SOUND: { soundId: string };
        _ADD_AUDIO_ELEMENT: { soundId: string; audioElement: AudioElement };
        _REMOVE_AUDIO_ELEMENT: { soundId: string };
    }
}

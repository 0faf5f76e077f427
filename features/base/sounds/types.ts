import type {
    _ADD_AUDIO_ELEMENT,
    _REMOVE_AUDIO_ELEMENT,
    PLAY_SOUND,
    REGISTER_SOUND,
    STOP_SOUND,
    UNREGISTER_SOUND
} from './actionTypes';

export interface SoundOptions {
    /** Plays again and again until it is stopped. */
    loop?: boolean;
}

/** What plays one sound; it is there while the screen holds its player. */
export interface AudioElement {
    play(): void;
    stop(): void;
}

export interface Sound {
    /** The file's name. */
    src: string;
    options?: SoundOptions;
    audioElement?: AudioElement;
}

export type SoundsState = Map<string, Sound>;

declare module '../redux/types' {
    interface RootState {
        'features/base/sounds': SoundsState;
    }
    interface Actions {
        [REGISTER_SOUND]: { soundId: string; src: string; options?: SoundOptions };
        [UNREGISTER_SOUND]: { soundId: string };
        [PLAY_SOUND]: { soundId: string };
        [STOP_SOUND]: { soundId: string };
        [_ADD_AUDIO_ELEMENT]: { soundId: string; audioElement: AudioElement };
        [_REMOVE_AUDIO_ELEMENT]: { soundId: string };
    }
}

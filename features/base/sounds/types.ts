import type { SoundId } from './sounds';

/** How the bundler names a sound of the app: a number on the phone, an address in a browser. */
export type SoundFile = number | string;

export interface SoundPlayerProps {
    file: SoundFile;
    /** Until it is taken off the screen. */
    loop?: boolean;
    /** The sound is over, or can't be played. */
    onEnd(error?: unknown): void;
}

/** The sounds that are playing, each with the time at which it began. */
export type SoundsState = { [id in SoundId]?: number };

declare module '../redux/types' {
    interface RootState {
        'features/base/sounds': SoundsState;
    }
    interface Actions {
        PLAY_SOUND: { id: SoundId; playing: number };
        STOP_SOUND: { id: SoundId };
    }
}

import type { AudioDevice } from '../../base/host/types';

export interface AudioModeState {
    /** Where the phone can play sound, as the host last reported. */
    devices: AudioDevice[];
}

declare module '../../base/redux/types' {
    interface RootState {
        'features/mobile/audio-mode': AudioModeState;
    }
    interface Actions {
        _SET_AUDIOMODE_DEVICES: { devices: AudioDevice[] };
    }
}

declare module '../../base/dialog/types' {
    interface Sheets {
        AudioRoutePicker: {};
    }
}

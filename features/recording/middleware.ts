import { provideSounds } from '../base/sounds/provideSounds';
import {
    RECORDING_OFF_SOUND_FILE,
    RECORDING_OFF_SOUND_ID,
    RECORDING_ON_SOUND_FILE,
    RECORDING_ON_SOUND_ID
} from './constants';

export const observers = [
    provideSounds({
        [RECORDING_OFF_SOUND_ID]: RECORDING_OFF_SOUND_FILE,
        [RECORDING_ON_SOUND_ID]: RECORDING_ON_SOUND_FILE
    })
];

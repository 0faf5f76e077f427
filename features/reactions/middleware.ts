import { provideSounds } from '../base/sounds/provideSounds';
import { RAISE_HAND_SOUND_FILE, RAISE_HAND_SOUND_ID } from './constants';

export const observers = [provideSounds({ [RAISE_HAND_SOUND_ID]: RAISE_HAND_SOUND_FILE })];

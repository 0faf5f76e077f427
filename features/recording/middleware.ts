import { APP_WILL_MOUNT, APP_WILL_UNMOUNT } from '../base/app/actionTypes';
import { i18nInstance } from '../base/i18n/i18next';
import type { Middleware } from '../base/redux/types';
import { registerSound, unregisterSound } from '../base/sounds/actions';
import { getSoundFileSrc } from '../base/sounds/functions';
import {
    RECORDING_OFF_SOUND_FILE,
    RECORDING_OFF_SOUND_ID,
    RECORDING_ON_SOUND_FILE,
    RECORDING_ON_SOUND_ID
} from './constants';

export const middleware: Middleware =
    ({ dispatch }) =>
    next =>
    action => {
        switch (action.type) {
            case APP_WILL_MOUNT: {
                const { language } = i18nInstance;

                dispatch(registerSound(RECORDING_OFF_SOUND_ID, getSoundFileSrc(RECORDING_OFF_SOUND_FILE, language)));
                dispatch(registerSound(RECORDING_ON_SOUND_ID, getSoundFileSrc(RECORDING_ON_SOUND_FILE, language)));
                break;
            }
            case APP_WILL_UNMOUNT:
                dispatch(unregisterSound(RECORDING_OFF_SOUND_ID));
                dispatch(unregisterSound(RECORDING_ON_SOUND_ID));
                break;
        }

        return next(action);
    };

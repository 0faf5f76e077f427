import { APP_WILL_MOUNT, APP_WILL_UNMOUNT } from '../base/app/actionTypes';
import type { Middleware } from '../base/redux/types';
import { registerSound, unregisterSound } from '../base/sounds/actions';
import { RAISE_HAND_SOUND_FILE, RAISE_HAND_SOUND_ID } from './constants';

export const middleware: Middleware =
    ({ dispatch }) =>
    next =>
    action => {
        switch (action.type) {
            case APP_WILL_MOUNT:
                dispatch(registerSound(RAISE_HAND_SOUND_ID, RAISE_HAND_SOUND_FILE));
                break;
            case APP_WILL_UNMOUNT:
                dispatch(unregisterSound(RAISE_HAND_SOUND_ID));
                break;
        }

        return next(action);
    };

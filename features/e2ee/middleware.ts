import { APP_WILL_MOUNT, APP_WILL_UNMOUNT } from '../base/app/actionTypes';
import { getCurrentConference } from '../base/conference/functions';
import { getParticipantCount } from '../base/participants/functions';
import { observe } from '../base/redux/functions';
import type { Middleware, Observer } from '../base/redux/types';
import { playSound, registerSound, unregisterSound } from '../base/sounds/actions';
import { setE2EEMaxMode, toggleE2EE } from './actions';
import { TOGGLE_E2EE } from './actionTypes';
import {
    E2EE_OFF_FILE,
    E2EE_OFF_SOUND_ID,
    E2EE_ON_FILE,
    E2EE_ON_SOUND_ID,
    MAX_MODE,
    MAX_MODE_LIMIT,
    MAX_MODE_THRESHOLD
} from './constants';

export const middleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        switch (action.type) {
            case APP_WILL_MOUNT:
                dispatch(registerSound(E2EE_OFF_SOUND_ID, E2EE_OFF_FILE));
                dispatch(registerSound(E2EE_ON_SOUND_ID, E2EE_ON_FILE));
                break;
            case APP_WILL_UNMOUNT:
                dispatch(unregisterSound(E2EE_OFF_SOUND_ID));
                dispatch(unregisterSound(E2EE_ON_SOUND_ID));
                break;
            case TOGGLE_E2EE: {
                const { enabled } = action;

                // Nothing may look encrypted that isn't.
                if (enabled && !getCurrentConference(getState)?.isE2EESupported()) {
                    return;
                }
                if (enabled !== getState()['features/e2ee'].enabled) {
                    dispatch(playSound(enabled ? E2EE_ON_SOUND_ID : E2EE_OFF_SOUND_ID));
                }
                break;
            }
        }

        return next(action);
    };

function getMaxMode(participantCount: number) {
    if (participantCount > MAX_MODE_LIMIT + MAX_MODE_THRESHOLD) {
        return MAX_MODE.THRESHOLD_EXCEEDED;
    }

    return participantCount > MAX_MODE_LIMIT ? MAX_MODE.ENABLED : MAX_MODE.DISABLED;
}

export const observers: Observer[] = [
    observe(
        state => getMaxMode(getParticipantCount(state)),
        (maxMode, { dispatch, getState }) => {
            if (maxMode !== getState()['features/e2ee'].maxMode) {
                dispatch(setE2EEMaxMode(maxMode));
            }
            if (maxMode === MAX_MODE.THRESHOLD_EXCEEDED && getState()['features/e2ee'].enabled) {
                dispatch(toggleE2EE(false));
            }
        }
    )
];

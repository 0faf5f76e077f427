import { getCurrentConference } from '../base/conference/functions';
import { getParticipantCount } from '../base/participants/functions';
import { observe } from '../base/redux/functions';
import type { Middleware, Observer } from '../base/redux/types';
import { playSound } from '../base/sounds/actions';
import { provideSounds } from '../base/sounds/provideSounds';
import { setE2EEMaxMode, toggleE2EE } from './actions';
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
        if (action.type === 'TOGGLE_E2EE') {
            const { enabled } = action;

            // Nothing may look encrypted that isn't.
            if (enabled && !getCurrentConference(getState())?.isE2EESupported()) {
                return;
            }
            if (enabled !== getState()['features/e2ee'].enabled) {
                dispatch(playSound(enabled ? E2EE_ON_SOUND_ID : E2EE_OFF_SOUND_ID));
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
    provideSounds({ [E2EE_OFF_SOUND_ID]: E2EE_OFF_FILE, [E2EE_ON_SOUND_ID]: E2EE_ON_FILE }),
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

/*
 * Keeps the number of remote videos in step with the app and the meeting. Actions that may change
 * it start a common timer; when that runs out, updateLastN reads the state, lets chooseLastN
 * decide and stores the result if it is new.
 */
import debounce from 'lodash-es/debounce';

import { getConferenceState } from '../conference/functions';
import { getParticipantByIdOrUndefined, isRemoteScreenshareParticipant } from '../participants/functions';
import type { Middleware, Store } from '../redux/types';
import { isLocalVideoTrackDesktop } from '../tracks/functions';
import { setLastN } from './actions';
import { chooseLastN } from './lastN';
import { logger } from './logger';

export const middleware: Middleware = store => {
    // Made once for each store, so that all actions share one timer. A burst of them leads to one
    // update, a second after the last.
    const update = debounce(() => updateLastN(store), 1000);

    return next => action => {
        // The state must already hold the change, as the flush below may read it at once.
        const result = next(action);

        switch (action.type) {
            case 'APP_STATE_CHANGED':
                // Needed even when a flush follows, since flush does nothing without a waiting
                // call.
                update();
                if (action.appState !== 'active') {
                    // A phone's timers stand still until the app is back.
                    update.flush();
                }
                break;
            case 'CONFERENCE_JOINED':
            case 'SET_AUDIO_ONLY':
            case 'SET_CAR_MODE':
            case 'SET_FILMSTRIP_ENABLED':
            case 'VIRTUAL_SCREENSHARE_REMOTE_PARTICIPANTS_UPDATED':
                update();
                break;
        }

        return result;
    };
};

function updateLastN({ dispatch, getState }: Store) {
    const state = getState();
    const { channelLastN, startLastN } = state['features/base/config'];
    const { carMode, tileViewEnabled } = state['features/video-layout'];

    // Outside a conference the stored number stays as it is; joining one starts an update.
    if (!getConferenceState(state).conference) {
        logger.debug('There is no active conference, not updating last N');

        return;
    }
    const lastN = chooseLastN({
        appState: state['features/background'].appState,
        audioOnly: state['features/base/audio-only'].enabled,
        carMode,
        configured: startLastN ?? channelLastN ?? -1,
        isFilmstripEnabled: state['features/filmstrip'].enabled,
        isScreenLarge: isRemoteScreenshareParticipant(
            getParticipantByIdOrUndefined(state, state['features/large-video'].participantId)
        ),
        isSharingScreen: isLocalVideoTrackDesktop(state),
        isTileViewChosen: Boolean(tileViewEnabled)
    });

    // An unchanged number sends no action, so listeners aren't woken for nothing.
    if (lastN !== state['features/base/lastn'].lastN) {
        dispatch(setLastN(lastN));
    }
}

/*
 * Keeps encryption in step across a meeting and within its size limit. Observers turn
 * participants' properties, the end of a meeting and the participant count into actions; the
 * middleware then stops a switch the conference can't carry out and plays the sound for one that
 * changes something.
 */
import type { VirelConference } from 'lib-virel-meet';

import { getCurrentConference, observeJoinedConference } from '../base/conference/functions';
import { participantUpdated } from '../base/participants/actions';
import { getLocalParticipant, getParticipantById, getParticipantCount } from '../base/participants/functions';
import { hearProperty, isTrue, keepProperty } from '../base/participants/properties';
import { observe } from '../base/redux/functions';
import type { Middleware, Observer, Store } from '../base/redux/types';
import { playSound } from '../base/sounds/actions';
import { setE2EEMaxMode, toggleE2EE } from './actions';
import { MAX_MODE, MAX_MODE_LIMIT, MAX_MODE_THRESHOLD } from './constants';

export const middleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        if (action.type === 'TOGGLE_E2EE') {
            const { enabled } = action;

            // Nothing may look encrypted that isn't.
            if (enabled && !getCurrentConference(getState())?.isE2EESupported()) {
                // The action ends here, before the reducer. Without a conference encryption can't
                // be switched on either, but switching off passes.
                return;
            }
            // Compared before `next`, while the store still has the old value; a repeated switch
            // stays silent.
            if (enabled !== getState()['features/e2ee'].enabled) {
                dispatch(playSound(enabled ? 'E2EE_ON_SOUND' : 'E2EE_OFF_SOUND'));
            }
        }

        return next(action);
    };

/**
 * Up to 20 participants give DISABLED, 21 to 25 ENABLED, and 26 or more THRESHOLD_EXCEEDED.
 */
function getMaxMode(participantCount: number) {
    if (participantCount > MAX_MODE_LIMIT + MAX_MODE_THRESHOLD) {
        return MAX_MODE.THRESHOLD_EXCEEDED;
    }

    return participantCount > MAX_MODE_LIMIT ? MAX_MODE.ENABLED : MAX_MODE.DISABLED;
}

/** One participant's switch moves everybody's. */
function encryptionSwitched({ dispatch, getState }: Store, id: string, enabled: boolean, conference?: VirelConference) {
    // A flag that is already known must not move the switch again.
    if (getParticipantById(getState(), id)?.e2eeEnabled === enabled) {
        return;
    }
    dispatch(participantUpdated({ conference, id, e2eeEnabled: enabled }));

    const state = getState();
    const isTooLarge = state['features/e2ee'].maxMode === MAX_MODE.THRESHOLD_EXCEEDED;

    // With an externally managed key the flag is only noted on the participant. In a meeting that
    // is too large, switching on is ignored, but switching off still works.
    if (!state['features/base/config'].e2ee?.externallyManagedKey && !(enabled && isTooLarge)) {
        dispatch(toggleE2EE(enabled));
    }
}

export const observers: Observer[] = [
    keepProperty('features_e2ee', value => ({ e2eeSupported: isTrue(value) })),
    hearProperty('e2ee.enabled', ({ conference, id, value }, store) =>
        encryptionSwitched(store, id, isTrue(value), conference)
    ),
    // Nothing is encrypted after a meeting.
    observeJoinedConference((conference, store) => {
        if (!conference) {
            encryptionSwitched(store, getLocalParticipant(store.getState())?.id ?? '', false);
        }
    }),
    observe(
        state => getMaxMode(getParticipantCount(state)),
        (maxMode, { dispatch, getState }) => {
            if (maxMode !== getState()['features/e2ee'].maxMode) {
                dispatch(setE2EEMaxMode(maxMode));
            }
            // The 26th participant ends encryption. Going back to 25 changes the mode only and
            // doesn't switch it on again.
            if (maxMode === MAX_MODE.THRESHOLD_EXCEEDED && getState()['features/e2ee'].enabled) {
                dispatch(toggleE2EE(false));
            }
        }
    )
];

/*
 * Keeps raised hands in step between the store and the conference, and lowers the local hand once
 * its owner speaks. A local change passes through the middleware, which sends it out as the
 * `raisedHand` property; a property that is heard goes the other way, into the participant, then
 * the queue, then a notification with a sound. While the local hand is up, audio levels are
 * dispatched as actions, so that the middleware can hold them against the threshold. The
 * middleware works before `next`, so it compares an action with the state from before it.
 */
import { approveParticipant } from '../av-moderation/actions';
import { isForceMuted } from '../av-moderation/functions';
import { getConferenceState, observeJoinedConference } from '../base/conference/functions';
import { getDisableRemoveRaisedHandOnFocus } from '../base/config/functions';
import { i18nInstance } from '../base/i18n/i18next';
import { VirelConferenceEvents } from '../base/lib-virel-meet';
import { MEDIA_TYPE } from '../base/media/constants';
import {
    localParticipantAudioLevelChanged,
    participantUpdated,
    raiseHand,
    raiseHandUpdateQueue
} from '../base/participants/actions';
import {
    getDominantSpeakerParticipant,
    getLocalParticipant,
    getParticipantById,
    getParticipantDisplayName,
    getRaiseHandsQueue,
    hasRaisedHand,
    isLocalParticipantModerator
} from '../base/participants/functions';
import { hearProperty } from '../base/participants/properties';
import type { Middleware, Observer, Store } from '../base/redux/types';
import { playSound } from '../base/sounds/actions';
import { showNotification } from '../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE, RAISE_HAND_NOTIFICATION_ID } from '../notifications/constants';

/** Whoever speaks louder than this no longer needs a raised hand. */
const LOWER_HAND_AUDIO_LEVEL = 0.2;

export const middleware: Middleware = store => next => action => {
    const local = getLocalParticipant(store.getState());

    switch (action.type) {
        case 'DOMINANT_SPEAKER_CHANGED':
            // `local` was read before the reducers ran, so this holds only when the user becomes
            // the dominant speaker, not when the same speaker is announced again.
            if (action.participant.id === local?.id && !local.dominantSpeaker) {
                lowerHandOfSpeaker(store);
            }
            break;
        case 'LOCAL_PARTICIPANT_AUDIO_LEVEL_CHANGED':
            // Loudness alone is not enough: the user must already be the dominant speaker. A level
            // of exactly 0.2 leaves the hand up, 0.21 lowers it.
            if (action.level > LOWER_HAND_AUDIO_LEVEL && getDominantSpeakerParticipant(store.getState())?.local) {
                lowerHandOfSpeaker(store);
            }
            break;
        case 'PARTICIPANT_UPDATED': {
            // Undefined means that the update does not concern the hand; 0 means that it is
            // lowered, and has to be sent. A timestamp equal to the stored one is not sent again.
            const { raisedHandTimestamp } = action.participant;

            if (
                action.participant.local &&
                raisedHandTimestamp !== undefined &&
                raisedHandTimestamp !== local?.raisedHandTimestamp
            ) {
                getConferenceState(store.getState()).conference?.setLocalParticipantProperty(
                    'raisedHand',
                    raisedHandTimestamp
                );
            }
            break;
        }
    }

    return next(action);
};

function lowerHandOfSpeaker({ dispatch, getState }: Store) {
    // Without the check for a raised hand, every loud moment of the dominant speaker would
    // dispatch another lowering.
    if (hasRaisedHand(getLocalParticipant(getState())) && !getDisableRemoveRaisedHandOnFocus(getState())) {
        dispatch(raiseHand(false));
    }
}

export const observers: Observer[] = [
    hearProperty('raisedHand', ({ conference, id, value }, store) => {
        const raisedHandTimestamp = readTimestamp(value);

        store.dispatch(participantUpdated({ conference, id, raisedHandTimestamp }));
        // The queue has to be updated before `tellRaisedHand`, which counts the other hands from
        // it.
        store.dispatch(raiseHandUpdateQueue({ id, raisedHandTimestamp }));
        if (raisedHandTimestamp) {
            tellRaisedHand(store, id);
        }
    }),
    observeJoinedConference((conference, { dispatch, getState }) => {
        if (!conference) {
            dispatch(raiseHand(false));
        }
        // Only a raised hand has to know how loud its owner is.
        conference?.on(VirelConferenceEvents.TRACK_AUDIO_LEVEL_CHANGED, (id, level) => {
            const local = getLocalParticipant(getState());

            if (id === local?.id && hasRaisedHand(local)) {
                dispatch(localParticipantAudioLevelChanged(level));
            }
        });
    })
];

/** Older clients only say that the hand is up. */
function readTimestamp(value: unknown): number {
    const text = String(value);

    // 'true' becomes the present time and '1700' becomes 1700; what does not start with a number,
    // such as 'false' or 'undefined', becomes 0, a lowered hand.
    return text === 'true' ? Date.now() : Number.parseInt(text, 10) || 0;
}

function tellRaisedHand({ dispatch, getState }: Store, id: string) {
    const state = getState();
    const participant = getParticipantById(state, id);
    const participantName = getParticipantDisplayName(state, id);
    // The participant is in the queue too: three raised hands give 2 others and the text with a
    // count, a single one gives 0 and the name alone.
    const others = getRaiseHandsQueue(state).length - 1;
    const mayAllow =
        isLocalParticipantModerator(state) &&
        [MEDIA_TYPE.AUDIO, MEDIA_TYPE.VIDEO].some(mediaType => isForceMuted(participant, mediaType, state));

    dispatch(
        showNotification(
            {
                titleKey: 'notify.somebody',
                title:
                    others > 0
                        ? i18nInstance.t('notify.raisedHands', { participantName, raisedHands: others })
                        : participantName,
                descriptionKey: 'notify.raisedHand',
                uid: RAISE_HAND_NOTIFICATION_ID,
                ...(mayAllow && {
                    actions: [{ labelKey: 'notify.allowAction', onPress: () => void dispatch(approveParticipant(id)) }]
                })
            },
            mayAllow ? NOTIFICATION_TIMEOUT_TYPE.MEDIUM : NOTIFICATION_TIMEOUT_TYPE.SHORT
        )
    );
    dispatch(playSound('RAISE_HAND_SOUND'));
}

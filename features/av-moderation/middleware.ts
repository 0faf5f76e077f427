/*
 * Carries a conference's moderation events into the store and tells the user when they concern
 * their own microphone or camera. On joining, the rules left in the store are switched off, then
 * followModeration attaches listeners that dispatch the actions kept by the reducer. A rejoin
 * within the same meeting also gets the listeners of tellWhoIsSilenced, which the module-level
 * isBack decides. Notices about moderation in effect go through the middleware, while the request
 * to unmute is shown directly and hidden again by unmuting or by a rejection.
 */
import type { VirelConference } from 'lib-virel-meet';

import { observeJoinedConference, observeMeeting } from '../base/conference/functions';
import { VirelConferenceEvents } from '../base/lib-virel-meet';
import { MEDIA_TYPE } from '../base/media/constants';
import { isAudioMuted, isMediaMuted, isSilent, isUnmuteRefused } from '../base/media/functions';
import type { MediaType } from '../base/media/types';
import { raiseHand } from '../base/participants/actions';
import { getLocalParticipant, hasRaisedHand } from '../base/participants/functions';
import { observe } from '../base/redux/functions';
import type { Middleware, Observer, Store } from '../base/redux/types';
import { playSound } from '../base/sounds/actions';
import { hideNotification, showNotification } from '../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE } from '../notifications/constants';
import {
    disableModeration,
    enableModeration,
    localParticipantApproved,
    localParticipantRejected,
    muteLocal,
    participantApproved,
    participantRejected
} from './actions';
import { ASKED_TO_UNMUTE_NOTIFICATION_ID, MODERATION_NOTIFICATIONS } from './constants';
import { isModerationNotificationDisplayed } from './functions';

const MODERATED_TITLES = {
    [MEDIA_TYPE.AUDIO]: 'notify.moderationInEffectTitle',
    [MEDIA_TYPE.SCREENSHARE]: 'notify.moderationInEffectCSTitle',
    [MEDIA_TYPE.VIDEO]: 'notify.moderationInEffectVideoTitle'
};

export const middleware: Middleware = store => next => action => {
    // A notice still on display for this media type is not shown again, but the action goes on to
    // next either way.
    if (
        action.type === 'LOCAL_PARTICIPANT_MODERATION_NOTIFICATION' &&
        !isModerationNotificationDisplayed(action.mediaType, store.getState())
    ) {
        showModerated(store, action.mediaType);
    }

    return next(action);
};

function showModerated({ dispatch, getState }: Store, mediaType: MediaType) {
    const uid = MODERATION_NOTIFICATIONS[mediaType];
    // Read once, when the notice is shown: if the hand was already up then, the button does
    // nothing.
    const isHandUp = hasRaisedHand(getLocalParticipant(getState()));

    dispatch(
        showNotification(
            {
                titleKey: MODERATED_TITLES[mediaType],
                actions: [
                    { labelKey: 'notify.raiseHandAction', onPress: () => void (isHandUp || dispatch(raiseHand(true))) }
                ],
                uid
            },
            NOTIFICATION_TIMEOUT_TYPE.MEDIUM
        )
    );
}

/** The user has been in the meeting before, and comes back from a lost line or from another room. */
let isBack = false;

export const observers: Observer[] = [
    observeMeeting(() => {
        // The next join then counts as a first one, even if the client has been in other meetings
        // before.
        isBack = false;
    }),
    observeJoinedConference((conference, store) => {
        // A meeting's rules end with it, or the microphone would stay closed in the next one.
        store.dispatch(disableModeration(MEDIA_TYPE.AUDIO));
        // Both rules are reset before the listeners are attached, so the reset cannot undo
        // anything the new conference announces. It also runs when there is no conference any
        // more.
        store.dispatch(disableModeration(MEDIA_TYPE.VIDEO));
        if (conference) {
            // Attached before tellWhoIsSilenced, because both listen to AV_MODERATION_CHANGED:
            // with listeners called in the order they were added, the store already holds the new
            // rule when the other one asks isUnmuteRefused.
            followModeration(conference, store);
            if (isBack) {
                tellWhoIsSilenced(conference, store);
            }
            // Set only after the check above, so that a first join is not taken for a return.
            isBack = true;
        }
    }),
    observe(isAudioMuted, (isMuted, { dispatch }) => {
        // Unmuting by whatever means answers the request, so its notice goes even if its button
        // was not used.
        if (!isMuted) {
            dispatch(hideNotification(ASKED_TO_UNMUTE_NOTIFICATION_ID));
        }
    })
];

/** Whoever spoke before, and comes back muted, would talk to nobody. */
function tellWhoIsSilenced(conference: VirelConference, { dispatch, getState }: Store) {
    const getMuted = () => [MEDIA_TYPE.AUDIO, MEDIA_TYPE.VIDEO].filter(each => isMediaMuted(getState(), each));
    // Taken at the join, to tell what the user had muted already from what the conference mutes
    // afterwards.
    const before = getMuted();
    const silenced = new Set<MediaType>();

    conference.on(VirelConferenceEvents.STARTED_MUTED, () => {
        // If video was muted before and now audio and video are, only audio is new and gets
        // remembered.
        for (const mediaType of getMuted().filter(each => !before.includes(each))) {
            silenced.add(mediaType);
        }
    });
    conference.on(VirelConferenceEvents.AV_MODERATION_CHANGED, ({ mediaType }) => {
        // Taking the entry out of the set means one silencing is told at most once. The notice
        // needs both events in this order: a rule that arrives before STARTED_MUTED finds the set
        // empty and says nothing.
        if (silenced.delete(mediaType) && isUnmuteRefused(mediaType, getState())) {
            dispatch({ type: 'LOCAL_PARTICIPANT_MODERATION_NOTIFICATION', mediaType });
        }
    });
}

function followModeration(conference: VirelConference, { dispatch, getState }: Store) {
    const events = VirelConferenceEvents;

    conference.on(events.AV_MODERATION_CHANGED, ({ actor, enabled, mediaType }) =>
        dispatch(enabled ? enableModeration(mediaType, actor) : disableModeration(mediaType, actor))
    );
    conference.on(events.AV_MODERATION_APPROVED, ({ isOld, mediaType }) => {
        dispatch(localParticipantApproved(mediaType));
        // A leave marked as old is stored like a new one, but without notice or sound; the same
        // holds for video.
        if (mediaType === MEDIA_TYPE.AUDIO && !isOld) {
            const unmute = {
                labelKey: 'notify.unmute',
                onPress: () => void dispatch(muteLocal(false, MEDIA_TYPE.AUDIO))
            };
            // Somebody who joined without audio has nothing to unmute, so they get no button and
            // no notice that waits for an answer.
            const silent = isSilent(getState());

            dispatch(
                showNotification(
                    {
                        titleKey: 'notify.hostAskedUnmute',
                        actions: silent ? [] : [unmute],
                        uid: ASKED_TO_UNMUTE_NOTIFICATION_ID
                    },
                    // The user may be in the chat, and has to find it there afterwards.
                    isAudioMuted(getState()) && !silent
                        ? NOTIFICATION_TIMEOUT_TYPE.STICKY
                        : NOTIFICATION_TIMEOUT_TYPE.MEDIUM
                )
            );
            dispatch(playSound('ASKED_TO_UNMUTE_SOUND'));
        }
    });
    conference.on(events.AV_MODERATION_REJECTED, ({ mediaType }) => {
        dispatch(localParticipantRejected(mediaType));
        if (mediaType === MEDIA_TYPE.AUDIO) {
            // The leave is gone, so the request to unmute must not stay on the screen.
            dispatch(hideNotification(ASKED_TO_UNMUTE_NOTIFICATION_ID));
        }
    });
    conference.on(events.AV_MODERATION_PARTICIPANT_APPROVED, ({ mediaType, participant }) =>
        dispatch(participantApproved(participant.getId(), mediaType))
    );
    conference.on(events.AV_MODERATION_PARTICIPANT_REJECTED, ({ mediaType, participant }) =>
        dispatch(participantRejected(participant.getId(), mediaType))
    );
}

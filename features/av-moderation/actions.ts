/*
 * Covers both directions of moderation: thunks that ask the conference to change something, and
 * plain actions that carry such changes into the store. Requests do not touch the moderation state
 * themselves. The last part applies the rules to the user's own microphone and camera, where an
 * unmute may be turned down with a notification.
 */
import type { VirelParticipant } from 'lib-virel-meet';

import { AUDIO_MUTE, createToolbarEvent, VIDEO_MUTE } from '../analytics/events';
import { sendAnalytics } from '../analytics/functions';
import { getConferenceState } from '../base/conference/functions';
import { setAudioMuted, setVideoMuted } from '../base/media/actions';
import { MEDIA_TYPE, VIDEO_MUTISM_AUTHORITY } from '../base/media/constants';
import { isSilent, isUnmuteRefused } from '../base/media/functions';
import type { MediaType } from '../base/media/types';
import { getParticipantById, isParticipantModerator } from '../base/participants/functions';
import type { Action, Thunk } from '../base/redux/types';
import { toggleScreensharing } from '../base/tracks/actions';
import { isEnabledFromState, isForceMuted } from './functions';
import { logger } from './logger';

/**
 * A plain action for the store; asking the conference to turn moderation on is the task of
 * requestModeration.
 */
export const enableModeration = (mediaType: MediaType, actor?: VirelParticipant): Action => ({
    type: 'ENABLE_MODERATION',
    mediaType,
    actor
});

export const disableModeration = (mediaType: MediaType, actor?: VirelParticipant): Action => ({
    type: 'DISABLE_MODERATION',
    mediaType,
    actor
});

/** Moderation on: only whom a moderator allows it may unmute. */
export const requestModeration =
    (mediaType: MutableMedia, enabled: boolean): Thunk =>
    (_, getState) => {
        const { conference } = getConferenceState(getState());

        if (enabled) {
            conference?.enableAVModeration(mediaType);
        } else {
            conference?.disableAVModeration(mediaType);
        }
    };

/**
 * Concerns the local user and so needs no id, unlike participantApproved.
 */
export const localParticipantApproved = (mediaType: MediaType): Action => ({
    type: 'LOCAL_PARTICIPANT_APPROVED',
    mediaType
});

export const localParticipantRejected = (mediaType: MediaType): Action => ({
    type: 'LOCAL_PARTICIPANT_REJECTED',
    mediaType
});

/** Tells the local user that a moderator has to allow it first. */
const showModeratedNotification = (mediaType: MediaType): Action => ({
    type: 'LOCAL_PARTICIPANT_MODERATION_NOTIFICATION',
    mediaType
});

export const participantApproved = (id: string, mediaType: MediaType): Action => ({
    type: 'PARTICIPANT_APPROVED',
    id,
    mediaType
});

export const participantRejected = (id: string, mediaType: MediaType): Action => ({
    type: 'PARTICIPANT_REJECTED',
    id,
    mediaType
});

/**
 * Skips the approval in a single case: audio is not moderated and the participant is held back by
 * video moderation. If neither medium is moderated, isForceMuted is false and the audio approval
 * is still sent.
 */
function approveParticipantAudio(id: string): Thunk {
    return (_, getState) => {
        const state = getState();
        const isOnlyCameraBlocked =
            !isEnabledFromState(MEDIA_TYPE.AUDIO, state) &&
            isForceMuted(getParticipantById(state, id), MEDIA_TYPE.VIDEO, state);

        if (!isOnlyCameraBlocked) {
            getConferenceState(state).conference?.avModerationApprove(MEDIA_TYPE.AUDIO, id);
        }
    };
}

/**
 * Sent only to someone whom video moderation holds back at present, so approving a participant
 * twice does not repeat it once the first approval is in the state.
 */
function approveParticipantVideo(id: string): Thunk {
    return (_, getState) => {
        const state = getState();

        if (isForceMuted(getParticipantById(state, id), MEDIA_TYPE.VIDEO, state)) {
            getConferenceState(state).conference?.avModerationApprove(MEDIA_TYPE.VIDEO, id);
        }
    };
}

/**
 * One click covers both media; each thunk decides for itself whether its medium needs an approval.
 */
export function approveParticipant(id: string): Thunk {
    return dispatch => {
        dispatch(approveParticipantAudio(id));
        dispatch(approveParticipantVideo(id));
    };
}

export const rejectParticipant =
    (id: string, mediaType: MutableMedia): Thunk =>
    (_, getState) => {
        const state = getState();
        const participant = getParticipantById(state, id);

        // Withdraws a leave that is in force. Moderators need a check of their own, because
        // isForceMuted is false for them as well and would let the rejection through.
        if (
            isEnabledFromState(mediaType, state) &&
            !isParticipantModerator(participant) &&
            !isForceMuted(participant, mediaType, state)
        ) {
            getConferenceState(state).conference?.avModerationReject(mediaType, id);
        }
    };

export type MutableMedia = typeof MEDIA_TYPE.AUDIO | typeof MEDIA_TYPE.VIDEO;

/**
 * Narrows the type for the compiler and also checks at run time, logging whatever is neither audio
 * nor video, such as a shared screen.
 */
export const isMutable = (mediaType: string): mediaType is MutableMedia => {
    const result = mediaType === MEDIA_TYPE.AUDIO || mediaType === MEDIA_TYPE.VIDEO;

    if (!result) {
        logger.error(`Unsupported media type: ${mediaType}`);
    }

    return result;
};

/** The user mutes or unmutes the own microphone or camera, as far as moderation allows. */
export function muteLocal(enable: boolean, mediaType: MutableMedia, stopScreenSharing = false): Thunk {
    return (dispatch, getState) => {
        // Past this point a medium that is not audio must be video, which the last branch relies
        // on.
        if (!isMutable(mediaType)) {
            return;
        }
        if (!enable && mediaType === MEDIA_TYPE.AUDIO && isSilent(getState())) {
            // No button would mute it again.
            return;
        }
        // Only unmuting can be refused; muting goes through whatever moderation says. The state
        // stays as it was, and the user just gets the notification.
        if (!enable && isUnmuteRefused(mediaType, getState())) {
            dispatch(showModeratedNotification(mediaType));

            return;
        }
        // Applies to muting only; an unmute leaves a shared screen alone even with the flag set.
        if (enable && stopScreenSharing) {
            dispatch(toggleScreensharing(false));
        }
        if (mediaType === MEDIA_TYPE.AUDIO) {
            // Comes after the refusals above, so attempts that were turned down are not counted.
            sendAnalytics(createToolbarEvent(AUDIO_MUTE, { enable }));
            dispatch(setAudioMuted(enable));
        } else {
            sendAnalytics(createToolbarEvent(VIDEO_MUTE, { enable }));
            // Records the user as the one who muted, as opposed to other authorities that can mute
            // video.
            dispatch(setVideoMuted(enable, VIDEO_MUTISM_AUTHORITY.USER, true));
        }
    };
}

import type { VirelParticipant } from 'lib-virel-meet';

import { getConferenceState } from '../base/conference/functions';
import { MEDIA_TYPE } from '../base/media/constants';
import type { MediaType } from '../base/media/types';
import { getParticipantById, isParticipantModerator } from '../base/participants/functions';
import type { Action, Thunk } from '../base/redux/types';
import { isEnabledFromState, isForceMuted } from './functions';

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

const requestModeration =
    (mediaType: 'audio' | 'video', enabled: boolean): Thunk =>
    (_, getState) => {
        const { conference } = getConferenceState(getState());

        if (enabled) {
            conference?.enableAVModeration(mediaType);
        } else {
            conference?.disableAVModeration(mediaType);
        }
    };

export const requestEnableAudioModeration = () => requestModeration(MEDIA_TYPE.AUDIO, true);

export const requestDisableAudioModeration = () => requestModeration(MEDIA_TYPE.AUDIO, false);

export const requestEnableVideoModeration = () => requestModeration(MEDIA_TYPE.VIDEO, true);

export const requestDisableVideoModeration = () => requestModeration(MEDIA_TYPE.VIDEO, false);

export const localParticipantApproved = (mediaType: MediaType): Action => ({
    type: 'LOCAL_PARTICIPANT_APPROVED',
    mediaType
});

export const localParticipantRejected = (mediaType: MediaType): Action => ({
    type: 'LOCAL_PARTICIPANT_REJECTED',
    mediaType
});

/** Tells the local user that a moderator has to allow it first. */
export const showModeratedNotification = (mediaType: MediaType): Action => ({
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

function approveParticipantVideo(id: string): Thunk {
    return (_, getState) => {
        const state = getState();

        if (isForceMuted(getParticipantById(state, id), MEDIA_TYPE.VIDEO, state)) {
            getConferenceState(state).conference?.avModerationApprove(MEDIA_TYPE.VIDEO, id);
        }
    };
}

export function approveParticipant(id: string): Thunk {
    return dispatch => {
        dispatch(approveParticipantAudio(id));
        dispatch(approveParticipantVideo(id));
    };
}

const rejectParticipant =
    (id: string, mediaType: 'audio' | 'video'): Thunk =>
    (_, getState) => {
        const state = getState();
        const participant = getParticipantById(state, id);

        if (
            isEnabledFromState(mediaType, state) &&
            !isParticipantModerator(participant) &&
            !isForceMuted(participant, mediaType, state)
        ) {
            getConferenceState(state).conference?.avModerationReject(mediaType, id);
        }
    };

export const rejectParticipantAudio = (id: string) => rejectParticipant(id, MEDIA_TYPE.AUDIO);

export const rejectParticipantVideo = (id: string) => rejectParticipant(id, MEDIA_TYPE.VIDEO);

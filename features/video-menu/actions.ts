import { AUDIO_MUTE, createRemoteMuteConfirmedEvent, createToolbarEvent, VIDEO_MUTE } from '../analytics/events';
import { sendAnalytics } from '../analytics/functions';
import { rejectParticipantAudio, rejectParticipantVideo, showModeratedNotification } from '../av-moderation/actions';
import { openSheet } from '../base/dialog/actions';
import { setAudioMuted, setVideoMuted } from '../base/media/actions';
import { MEDIA_TYPE, VIDEO_MUTISM_AUTHORITY } from '../base/media/constants';
import { isUnmuteRefused } from '../base/media/functions';
import { muteRemoteParticipant } from '../base/participants/actions';
import {
    getLocalParticipant,
    getParticipantById,
    getRemoteParticipants,
    isSharedVideoParticipant
} from '../base/participants/functions';
import type { Thunk } from '../base/redux/types';
import { toggleScreensharing } from '../base/tracks/actions';
import { showConnectionStatus } from '../connection-indicator/actions';
import { isVideoOwner } from '../shared-video/functions';
import { logger } from './logger';

type MutableMedia = typeof MEDIA_TYPE.AUDIO | typeof MEDIA_TYPE.VIDEO;

const isMutable = (mediaType: string): mediaType is MutableMedia => {
    const result = mediaType === MEDIA_TYPE.AUDIO || mediaType === MEDIA_TYPE.VIDEO;

    if (!result) {
        logger.error(`Unsupported media type: ${mediaType}`);
    }

    return result;
};

/** The user mutes or unmutes the own microphone or camera, as far as moderation allows. */
export function muteLocal(enable: boolean, mediaType: MutableMedia, stopScreenSharing = false): Thunk {
    return (dispatch, getState) => {
        if (!isMutable(mediaType)) {
            return;
        }
        if (!enable && isUnmuteRefused(mediaType, getState())) {
            dispatch(showModeratedNotification(mediaType));

            return;
        }
        if (enable && stopScreenSharing) {
            dispatch(toggleScreensharing(false));
        }
        if (mediaType === MEDIA_TYPE.AUDIO) {
            sendAnalytics(createToolbarEvent(AUDIO_MUTE, { enable }));
            dispatch(setAudioMuted(enable));
        } else {
            sendAnalytics(createToolbarEvent(VIDEO_MUTE, { enable }));
            dispatch(setVideoMuted(enable, VIDEO_MUTISM_AUTHORITY.USER, true));
        }
    };
}

/** Asks the meeting to mute somebody else. */
export function muteRemote(participantId: string, mediaType: MutableMedia): Thunk {
    return dispatch => {
        if (isMutable(mediaType)) {
            sendAnalytics(createRemoteMuteConfirmedEvent(participantId, mediaType));
            dispatch(muteRemoteParticipant(participantId, mediaType));
        }
    };
}

/** Mutes everybody but those named. Where moderation is on they may not unmute by themselves. */
export function muteAllParticipants(exclude: string[], mediaType: MutableMedia): Thunk {
    return (dispatch, getState) => {
        const state = getState();

        if (!exclude.includes(getLocalParticipant(state)?.id ?? '')) {
            dispatch(muteLocal(true, mediaType, mediaType !== MEDIA_TYPE.AUDIO));
        }
        for (const [id, { fakeParticipant }] of getRemoteParticipants(state)) {
            if (!fakeParticipant && !exclude.includes(id)) {
                dispatch(muteRemote(id, mediaType));
                dispatch(mediaType === MEDIA_TYPE.AUDIO ? rejectParticipantAudio(id) : rejectParticipantVideo(id));
            }
        }
    };
}

/** Offers what can be done with somebody in the meeting. */
export function showParticipantMenu(participantId: string): Thunk {
    return (dispatch, getState) => {
        const state = getState();
        const participant = getParticipantById(state, participantId);

        if (participant?.local) {
            dispatch(showConnectionStatus(participantId));
        } else if (isSharedVideoParticipant(participant)) {
            if (isVideoOwner(state)) {
                dispatch(openSheet('SharedVideoMenu', { participantId }));
            }
        } else if (
            participant &&
            !participant.fakeParticipant &&
            !state['features/base/config'].remoteVideoMenu?.disabled
        ) {
            dispatch(openSheet('RemoteParticipantMenu', { participantId }));
        }
    };
}

/*
 * Thunks that mute others and open what belongs to one participant. Muting everybody goes through
 * muteRemote for each remote participant, so that the event, the mute and the moderation step are
 * the same for one as for many. The menu thunk tells by the kind of participant which sheet to
 * open, and may open none.
 */
import { createRemoteMuteConfirmedEvent } from '../analytics/events';
import { sendAnalytics } from '../analytics/functions';
import { isMutable, type MutableMedia, muteLocal, rejectParticipant } from '../av-moderation/actions';
import { openSheet } from '../base/dialog/actions';
import { MEDIA_TYPE } from '../base/media/constants';
import { muteRemoteParticipant } from '../base/participants/actions';
import {
    getLocalParticipant,
    getParticipantById,
    getRemoteParticipants,
    isSharedVideoParticipant
} from '../base/participants/functions';
import type { Thunk } from '../base/redux/types';
import { showConnectionStatus } from '../connection-indicator/actions';
import { isVideoOwner } from '../shared-video/functions';

/** Mutes somebody else. Where moderation is on they may not unmute by themselves. */
export function muteRemote(participantId: string, mediaType: MutableMedia): Thunk {
    return dispatch => {
        if (isMutable(mediaType)) {
            sendAnalytics(createRemoteMuteConfirmedEvent(participantId, mediaType));
            dispatch(muteRemoteParticipant(participantId, mediaType));
            dispatch(rejectParticipant(participantId, mediaType));
        }
    };
}

/** Mutes everybody but those named. */
export function muteAllParticipants(exclude: string[], mediaType: MutableMedia): Thunk {
    return (dispatch, getState) => {
        const state = getState();

        // The local user is not among the remote participants of the loop below, and so has to be
        // muted separately unless excluded.
        if (!exclude.includes(getLocalParticipant(state)?.id ?? '')) {
            dispatch(muteLocal(true, mediaType, mediaType !== MEDIA_TYPE.AUDIO));
        }
        for (const [id, { fakeParticipant }] of getRemoteParticipants(state)) {
            // With exclude ['a'] and the remote participants a, b and a fake c, only b is muted.
            if (!fakeParticipant && !exclude.includes(id)) {
                dispatch(muteRemote(id, mediaType));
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
            // A shared video that somebody else owns ends here without a menu, because this branch
            // is taken before the one for ordinary participants.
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

/*
 * Answers who may unmute, from the moderation state, the participants' roles and the approvals.
 * isForceMuted combines the other checks: first whether the medium is moderated at all, then
 * separate rules for the local user and for remote participants.
 */
import { MEDIA_TYPE } from '../base/media/constants';
import { isUnmuteRefused } from '../base/media/functions';
import type { MediaType } from '../base/media/types';
import { isParticipantModerator } from '../base/participants/functions';
import type { Participant } from '../base/participants/types';
import type { RootState } from '../base/redux/types';
import { isInBreakoutRoom } from '../breakout-rooms/functions';
import { MEDIA_TYPE_TO_WHITELIST_STORE_KEY, MODERATION_NOTIFICATIONS } from './constants';

/** Where the state keeps a medium's rule, and the local participant's leave. Shared screens go by those of video. */
export const enabledKey = (mediaType: MediaType) =>
    mediaType === MEDIA_TYPE.AUDIO ? 'audioModerationEnabled' : 'videoModerationEnabled';
export const approvedKey = (mediaType: MediaType) =>
    mediaType === MEDIA_TYPE.AUDIO ? 'audioUnmuteApproved' : 'videoUnmuteApproved';

const getModeration = (state: RootState) => state['features/av-moderation'];

/** Whether participants need a moderator's leave to unmute. */
export const isEnabledFromState = (mediaType: MediaType, state: RootState): boolean =>
    getModeration(state)[enabledKey(mediaType)];

export const isEnabled = (mediaType: MediaType) => (state: RootState) => isEnabledFromState(mediaType, state);

/**
 * False in breakout rooms, and also while there is no conference to ask.
 */
export const isSupported = () => (state: RootState) =>
    !isInBreakoutRoom(state) && Boolean(state['features/base/conference'].conference?.isAVModerationSupported());

/**
 * Screen sharing has no approval list, so it is ruled out before the lookup, which would otherwise
 * find no key.
 */
const isParticipantApproved = (id: string, mediaType: MediaType) => (state: RootState) =>
    mediaType !== MEDIA_TYPE.SCREENSHARE &&
    Boolean(getModeration(state)[MEDIA_TYPE_TO_WHITELIST_STORE_KEY[mediaType]][id]);

export const isModerationNotificationDisplayed = (mediaType: MediaType, state: RootState): boolean =>
    state['features/notifications'].notifications.some(({ uid }) => uid === MODERATION_NOTIFICATIONS[mediaType]);

/** Moderation keeps this participant from unmuting. */
export function isForceMuted(participant: Participant | undefined, mediaType: MediaType, state: RootState): boolean {
    if (!isEnabledFromState(mediaType, state)) {
        return false;
    }
    // The local user's leave is kept apart from the lists of approved participants, so those are
    // not consulted here.
    if (participant?.local) {
        return isUnmuteRefused(mediaType, state);
    }

    // For example, with video moderated, a remote participant without the moderator role is held
    // back until the id appears in videoWhitelist.
    return !isParticipantModerator(participant) && !isParticipantApproved(participant?.id ?? '', mediaType)(state);
}

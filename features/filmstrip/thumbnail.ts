import { MEDIA_TYPE, VIDEO_TYPE } from '../base/media/constants';
import {
    getParticipantById,
    getParticipantCount,
    hasRaisedHand,
    isEveryoneModerator,
    isParticipantModerator,
    isScreenShareParticipant
} from '../base/participants/functions';
import type { RootState } from '../base/redux/types';
import { getTrackByMediaTypeAndParticipant, getVideoTrackByParticipant } from '../base/tracks/functions';

/** What a thumbnail tells of its participant, beside the picture. */
export interface ThumbnailFacts {
    /** Shared video and whiteboard have no badges. */
    hasBadges: boolean;
    isAudioMuted: boolean;
    isModerator: boolean;
    isPinned: boolean;
    /** With two people it is plain who speaks. */
    isSpeaking: boolean;
    hasRaisedHand: boolean;
    /** Stands for a shared screen itself. */
    isSharedScreen: boolean;
    isSharing: boolean;
    isVideoDisabled: boolean;
}

export function getThumbnailFacts(state: RootState, id: string, tileView: boolean): ThumbnailFacts {
    const participant = getParticipantById(state, id);
    const isSharedScreen = isScreenShareParticipant(participant);
    const isFake = Boolean(participant?.fakeParticipant);
    const isSharing =
        isSharedScreen || getVideoTrackByParticipant(state, participant)?.videoType === VIDEO_TYPE.DESKTOP;
    const audio = getTrackByMediaTypeAndParticipant(state['features/base/tracks'], MEDIA_TYPE.AUDIO, id);

    return {
        hasBadges: Boolean(participant) && (!isFake || isSharedScreen),
        hasRaisedHand: !isSharedScreen && hasRaisedHand(participant),
        isAudioMuted: !isSharedScreen && (audio?.muted ?? true),
        isModerator: tileView && !isSharedScreen && isParticipantModerator(participant) && !isEveryoneModerator(state),
        isPinned: !tileView && Boolean(participant?.pinned),
        isSharedScreen,
        isSharing,
        isSpeaking: !isSharedScreen && Boolean(participant?.dominantSpeaker) && getParticipantCount(state) > 2,
        // A shared screen is unreadable at this size.
        isVideoDisabled: !tileView && (isSharing || isFake)
    };
}

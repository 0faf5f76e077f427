import type { VirelParticipant } from 'lib-virel-meet';

import type { MediaType } from '../base/media/types';
import type { Participant } from '../base/participants/types';

/** What is known of somebody who asks to speak: perhaps no more than the update that raised the hand. */
export type PendingParticipant = Partial<Participant> & { id: string };

export interface AvModerationState {
    audioModerationEnabled: boolean;
    /** Governs screen sharing too. */
    videoModerationEnabled: boolean;
    /** Whether a moderator let the local participant unmute, or took that back; nothing before the first answer. */
    audioUnmuteApproved?: boolean;
    videoUnmuteApproved?: boolean;
    audioWhitelist: Record<string, boolean>;
    videoWhitelist: Record<string, boolean>;
    pendingAudio: PendingParticipant[];
    pendingVideo: PendingParticipant[];
}

declare module '../base/redux/types' {
    interface RootState {
        'features/av-moderation': AvModerationState;
    }
    interface Actions {
        ENABLE_MODERATION: { mediaType: MediaType; actor?: VirelParticipant };
        DISABLE_MODERATION: { mediaType: MediaType; actor?: VirelParticipant };
        LOCAL_PARTICIPANT_MODERATION_NOTIFICATION: { mediaType: MediaType };
        LOCAL_PARTICIPANT_APPROVED: { mediaType: MediaType };
        LOCAL_PARTICIPANT_REJECTED: { mediaType: MediaType };
        PARTICIPANT_APPROVED: { id: string; mediaType: MediaType };
        PARTICIPANT_REJECTED: { id: string; mediaType: MediaType };
        PARTICIPANT_PENDING_AUDIO: { participant: PendingParticipant };
        DISMISS_PENDING_PARTICIPANT: { id: string; mediaType: MediaType };
    }
}

/*
 * Describes the moderation state and the payloads of its actions, and adds both to the store's
 * shared types, so that an action's type tells the compiler which fields it carries.
 */
import type { VirelParticipant } from 'lib-virel-meet';

import type { MediaType } from '../base/media/types';

export interface AvModerationState {
    audioModerationEnabled: boolean;
    /** Governs screen sharing too. */
    videoModerationEnabled: boolean;
    /** Whether a moderator let the local participant unmute, or took that back; nothing before the first answer. */
    audioUnmuteApproved?: boolean;
    videoUnmuteApproved?: boolean;
    /**
     * Keyed by participant id; false stands for a rejection, and a missing id for no answer yet.
     */
    audioWhitelist: Record<string, boolean>;
    videoWhitelist: Record<string, boolean>;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/av-moderation': AvModerationState;
    }
    interface Actions {
        ENABLE_MODERATION: { mediaType: MediaType; actor?: VirelParticipant };
        DISABLE_MODERATION: { mediaType: MediaType; actor?: VirelParticipant };
        /**
         * Changes nothing in this state; the middleware answers it with a notice.
         */
        LOCAL_PARTICIPANT_MODERATION_NOTIFICATION: { mediaType: MediaType };
        LOCAL_PARTICIPANT_APPROVED: { mediaType: MediaType };
        LOCAL_PARTICIPANT_REJECTED: { mediaType: MediaType };
        PARTICIPANT_APPROVED: { id: string; mediaType: MediaType };
        PARTICIPANT_REJECTED: { id: string; mediaType: MediaType };
    }
}

/**
 * Ties media types to the state fields that list approved participants and to the ids of their
 * moderation notifications.
 */
export const MEDIA_TYPE_TO_WHITELIST_STORE_KEY = { audio: 'audioWhitelist', video: 'videoWhitelist' } as const;

export const AUDIO_MODERATION_NOTIFICATION_ID = 'audio-moderation';
const VIDEO_MODERATION_NOTIFICATION_ID = 'video-moderation';
const CS_MODERATION_NOTIFICATION_ID = 'screensharing-moderation';

/**
 * These must differ, since a notification's uid tells which medium it concerns.
 */
export const MODERATION_NOTIFICATIONS = {
    audio: AUDIO_MODERATION_NOTIFICATION_ID,
    screenshare: CS_MODERATION_NOTIFICATION_ID,
    video: VIDEO_MODERATION_NOTIFICATION_ID
} as const;

export const ASKED_TO_UNMUTE_NOTIFICATION_ID = 'asked-to-unmute';

/** How a notice looks, and how urgent it is. */
export const NOTIFICATION_TYPE = { ERROR: 'error', NORMAL: 'normal', SUCCESS: 'success', WARNING: 'warning' } as const;

export const NOTIFICATION_TYPE_PRIORITIES: Record<string, number | undefined> = {
    [NOTIFICATION_TYPE.ERROR]: 5,
    [NOTIFICATION_TYPE.WARNING]: 4,
    [NOTIFICATION_TYPE.NORMAL]: 3,
    [NOTIFICATION_TYPE.SUCCESS]: 3
};

export const NOTIFICATION_TIMEOUT_TYPE = { SHORT: 'short', MEDIUM: 'medium', LONG: 'long', STICKY: 'sticky' } as const;

/** In milliseconds; a sticky notice stays until it is closed. */
export const NOTIFICATION_TIMEOUT = { SHORT: 2500, MEDIUM: 5000, LONG: 10000, STICKY: false } as const;

export const NOTIFICATION_ICON = {
    ...NOTIFICATION_TYPE,
    MESSAGE: 'message',
    PARTICIPANT: 'participant',
    PARTICIPANTS: 'participants'
} as const;

/** Notices of which there is at most one. */
export const CALENDAR_NOTIFICATION_ID = 'CALENDAR_NOTIFICATION_ID';
export const LOBBY_NEWS_NOTIFICATION_ID = 'LOBBY_NEWS_NOTIFICATION';
export const LOBBY_NOTIFICATION_ID = 'LOBBY_NOTIFICATION';
export const LOCAL_RECORDING_NOTIFICATION_ID = 'LOCAL_RECORDING_NOTIFICATION_ID';
export const POLL_NOTIFICATION_ID = 'POLL_NOTIFICATION';
export const RAISE_HAND_NOTIFICATION_ID = 'RAISE_HAND_NOTIFICATION';
export const SALESFORCE_LINK_NOTIFICATION_ID = 'SALESFORCE_LINK_NOTIFICATION';
export const VISITORS_PROMOTION_NOTIFICATION_ID = 'VISITORS_PROMOTION_NOTIFICATION';

/** From this many participants on, joining and leaving go without a notice. */
export const SILENT_JOIN_THRESHOLD = 30;
export const SILENT_LEFT_THRESHOLD = 30;

/** The client has nothing left to show, and the host may close it. */
export const READY_TO_CLOSE = 'READY_TO_CLOSE' as const;
export const SCREEN_SHARE_PARTICIPANTS_UPDATED = 'SCREEN_SHARE_PARTICIPANTS_UPDATED' as const;

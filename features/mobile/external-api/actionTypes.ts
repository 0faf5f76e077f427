/** The client has nothing left to show, and the host may close it. */
export const READY_TO_CLOSE = 'READY_TO_CLOSE' as const;

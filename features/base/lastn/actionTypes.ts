/**
 * Names the action that sets how many remote videos to receive.
 */
export const SET_LAST_N = 'SET_LAST_N' as const;

/**
 * The reducer drops the oldest entries beyond this many.
 */
export const MAX_LIST_SIZE = 30;

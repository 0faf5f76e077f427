/**
 * Names the action by which flags reach the store.
 */
export const UPDATE_FLAGS = 'UPDATE_FLAGS' as const;

/**
 * Names the action that replaces all that is known of the token.
 */
export const SET_JWT = 'SET_JWT' as const;

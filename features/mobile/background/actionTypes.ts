/**
 * `as const` keeps the literal type, matching the key in `Actions`.
 */
export const APP_STATE_CHANGED = 'APP_STATE_CHANGED' as const;

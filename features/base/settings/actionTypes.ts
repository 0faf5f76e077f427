/**
 * Typed as a literal, so that comparing with it narrows an action.
 */
export const SETTINGS_UPDATED = 'SETTINGS_UPDATED' as const;

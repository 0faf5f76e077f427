/**
 * Names the two deep-linking actions; the redux types use the same constants as keys.
 */
export const OPEN_DESKTOP_APP = 'OPEN_DESKTOP_APP' as const;
export const OPEN_WEB_APP = 'OPEN_WEB_APP' as const;

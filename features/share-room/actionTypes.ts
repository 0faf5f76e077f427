/**
 * Action type names, each typed as its own literal.
 */
export const BEGIN_SHARE_ROOM = 'BEGIN_SHARE_ROOM' as const;
export const END_SHARE_ROOM = 'END_SHARE_ROOM' as const;
export const TOGGLE_SHARE_DIALOG = 'TOGGLE_SHARE_DIALOG' as const;

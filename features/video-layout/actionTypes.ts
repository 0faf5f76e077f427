/** Hosts know the action by this text, blank included. */
export const SET_CAR_MODE = ' SET_CAR_MODE' as const;
export const SET_TILE_VIEW = 'SET_TILE_VIEW' as const;
export const VIRTUAL_SCREENSHARE_REMOTE_PARTICIPANTS_UPDATED =
    'VIRTUAL_SCREENSHARE_REMOTE_PARTICIPANTS_UPDATED' as const;

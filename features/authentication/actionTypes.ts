/**
 * Holds the type strings of the authentication actions; `as const` keeps each literal type from
 * widening to string when it is put in an object.
 */
export const CANCEL_LOGIN = 'CANCEL_LOGIN' as const;
export const LOGIN = 'LOGIN' as const;
export const LOGOUT = 'LOGOUT' as const;
export const SET_TOKEN_AUTH_URL_SUCCESS = 'SET_TOKEN_AUTH_URL_SUCCESS' as const;
export const STOP_WAIT_FOR_OWNER = 'STOP_WAIT_FOR_OWNER' as const;
export const UPGRADE_ROLE_FINISHED = 'UPGRADE_ROLE_FINISHED' as const;
export const UPGRADE_ROLE_STARTED = 'UPGRADE_ROLE_STARTED' as const;
export const WAIT_FOR_OWNER = 'WAIT_FOR_OWNER' as const;

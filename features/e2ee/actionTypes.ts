/**
 * Action names for encryption, kept as literal types by `as const`.
 */
export const TOGGLE_E2EE = 'TOGGLE_E2EE' as const;
export const SET_MAX_MODE = 'SET_MAX_MODE' as const;

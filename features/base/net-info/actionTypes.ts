/**
 * Action type name for network changes, kept as a literal type.
 */
export const SET_NETWORK_INFO = 'SET_NETWORK_INFO' as const;

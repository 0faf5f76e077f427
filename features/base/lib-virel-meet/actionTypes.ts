/**
 * Names the actions that report the conference library's setup and disposal.
 */
export const LIB_DID_DISPOSE = 'LIB_DID_DISPOSE' as const;
export const LIB_DID_INIT = 'LIB_DID_INIT' as const;
export const LIB_INIT_ERROR = 'LIB_INIT_ERROR' as const;

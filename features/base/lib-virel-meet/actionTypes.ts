export const LIB_DID_DISPOSE = 'LIB_DID_DISPOSE';
export const LIB_DID_INIT = 'LIB_DID_INIT';
export const LIB_INIT_ERROR = 'LIB_INIT_ERROR';

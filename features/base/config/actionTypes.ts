/**
 * Names of the configuration's actions, each kept as its own literal type by `as const`.
 */
export const CONFIG_WILL_LOAD = 'CONFIG_WILL_LOAD' as const;
export const LOAD_CONFIG_ERROR = 'LOAD_CONFIG_ERROR' as const;
export const SET_CONFIG = 'SET_CONFIG' as const;
export const UPDATE_CONFIG = 'UPDATE_CONFIG' as const;
export const OVERWRITE_CONFIG = 'OVERWRITE_CONFIG' as const;

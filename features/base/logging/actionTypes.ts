/**
 * Action type names for logging, kept as literal types by `as const`.
 */
export const SET_LOGGING_CONFIG = 'SET_LOGGING_CONFIG' as const;
export const SET_LOG_COLLECTOR = 'SET_LOG_COLLECTOR' as const;

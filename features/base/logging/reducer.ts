/*
 * Keeps the logging config and the log collector.
 */
import merge from 'lodash-es/merge';

import { equals, set } from '../redux/functions';
import type { Reducer, RootState } from '../redux/types';
import type { LoggingConfig } from './types';

type LoggingState = RootState['features/base/logging'];

/** The library's chatty parts are quieter than the rest. */
const DEFAULT_CONFIG: LoggingConfig = {
    defaultLogLevel: 'trace',
    loggers: { conference: 'warn', connection: 'log', peers: 'info' }
};

const DEFAULT_STATE: LoggingState = { config: DEFAULT_CONFIG, logCollector: undefined };

export const reducer: Reducer<LoggingState> = (state = DEFAULT_STATE, action) => {
    switch (action.type) {
        case 'SET_LOGGING_CONFIG': {
            // Merging into a fresh object leaves the defaults untouched. They, not the previous
            // config, are the base each time: a config with only `peers: 'error'` among its
            // loggers keeps `conference` at `warn` and `connection` at `log`, and a missing config
            // gives the plain defaults.
            const config = merge({}, DEFAULT_CONFIG, action.config);

            // An equal config returns the same state object, so nothing looks changed.
            return equals(state.config, config) ? state : { ...state, config };
        }
        case 'SET_LOG_COLLECTOR':
            return set(state, 'logCollector', action.logCollector);

        default:
            return state;
    }
};

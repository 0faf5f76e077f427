/*
 * Turns the deployment's config into log levels for the conference library. `SET_CONFIG` is
 * answered with a `SET_LOGGING_CONFIG`, which comes through here again and sets the levels.
 */
import VirelMeetJS from '../lib-virel-meet';
import type { Middleware } from '../redux/types';

/** The deployment says how much the conference library writes down. */
export const middleware: Middleware = store => next => action => {
    // The reducer goes first, because the levels are read back from the state, where they are
    // merged with the defaults.
    const result = next(action);

    if (action.type === 'SET_CONFIG') {
        store.dispatch({ type: 'SET_LOGGING_CONFIG', config: action.config.logging });
    }
    if (action.type === 'SET_LOGGING_CONFIG') {
        const { defaultLogLevel, loggers } = store.getState()['features/base/logging'].config;

        VirelMeetJS.setLogLevel(defaultLogLevel);
        for (const [name, level] of Object.entries(loggers)) {
            VirelMeetJS.setLogLevelById(level, name);
        }
    }

    return result;
};

import { VirelConferenceErrors } from '../base/lib-virel-meet';
import type { Middleware } from '../base/redux/types';
import { _openPasswordRequiredPrompt } from './actions';

/** A locked room is no failure: the user is asked for its password, and the same conference joins again. */
export const middleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        if (action.type !== 'CONFERENCE_FAILED' || action.error.name !== VirelConferenceErrors.PASSWORD_REQUIRED) {
            return next(action);
        }
        const { conference, error } = action;
        const wasRefused = Boolean(getState()['features/base/conference'].password);

        error.recoverable ??= true;

        const result = next(action);

        if (error.recoverable && getState()['features/base/conference'].passwordRequired === conference) {
            dispatch(_openPasswordRequiredPrompt(conference, wasRefused));
        }

        return result;
    };

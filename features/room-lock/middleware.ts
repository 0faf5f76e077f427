/*
 * Watches for two actions on their way to the reducers. A password that could not be set raises an
 * error notification, and the action still goes on; a conference that failed for want of a
 * password opens the prompt once the state has taken the failure in.
 */
import type { Middleware } from '../base/redux/types';
import { showErrorNotification } from '../notifications/actions';
import { openPasswordRequiredPrompt } from './actions';
import { LOCK_NOTIFICATION_ID } from './constants';

/** A locked room is no failure: the user is asked for its password, and the same conference joins again. */
export const middleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        if (action.type === 'SET_PASSWORD_FAILED') {
            dispatch(
                showErrorNotification({
                    descriptionKey: 'dialog.lockMessage',
                    titleKey: 'dialog.lockTitle',
                    uid: LOCK_NOTIFICATION_ID
                })
            );
        }
        if (action.type !== 'CONFERENCE_FAILED' || action.outcome.next !== 'password') {
            return next(action);
        }
        const { conference } = action;
        // Read before the action goes on, as the reducers may change it. A password already held
        // means that one was tried.
        const wasRefused = Boolean(getState()['features/base/conference'].password);
        const result = next(action);

        // Only a conference that the updated state marks as waiting gets a prompt.
        if (getState()['features/base/conference'].passwordRequired === conference) {
            dispatch(openPasswordRequiredPrompt(conference, wasRefused));
        }

        return result;
    };

/*
 * Ties the login and waiting dialogs to what happens to the connection and the conference.
 * Failures open a dialog or start the wait, success closes the dialogs and ends the wait, and a
 * cancelled login either returns to the wait or leaves the meeting. Except for one early return,
 * handlers run before the action reaches the reducer.
 */
import { isFormerConference, isRoomValid } from '../base/conference/functions';
import { hideDialog } from '../base/dialog/actions';
import { isDialogOpen } from '../base/dialog/functions';
import type { Middleware } from '../base/redux/types';
import { appNavigate } from '../meeting-entry/actions';
import {
    hideLoginDialog,
    login,
    openWaitForOwnerDialog,
    setTokenAuthUrlSuccess,
    stopWaitForOwner,
    waitForOwner
} from './actions';
import { isTokenAuthEnabled } from './functions';

export const middleware: Middleware = store => next => action => {
    const { dispatch, getState } = store;
    // Read before the reducer runs. STOP_WAIT_FOR_OWNER depends on that, since the reducer erases
    // the timer id which has to be cleared.
    const { thenableWithCancel, tokenAuthUrlSuccessful, waitForOwnerTimeoutID } = getState()['features/authentication'];
    const config = getState()['features/base/config'];
    const { jwt } = getState()['features/base/jwt'];

    switch (action.type) {
        case 'CANCEL_LOGIN': {
            thenableWithCancel?.cancel();
            if (isDialogOpen(getState(), 'WaitForOwnerDialog')) {
                break;
            }
            if (waitForOwnerTimeoutID) {
                // The reducer drops the cancelled login before the waiting dialog returns. The
                // early return keeps the action from being passed on twice.
                const result = next(action);

                dispatch(openWaitForOwnerDialog());

                return result;
            }
            dispatch(hideLoginDialog());

            const { authRequired, conference } = getState()['features/base/conference'];

            // A guest who is already in the conference merely closes the dialog; only someone who
            // cannot get in without a login is led out.
            if (!conference && (authRequired || getState()['features/base/connection'].passwordRequired)) {
                dispatch(appNavigate());
            }
            break;
        }
        case 'CONFERENCE_FAILED':
            if (action.outcome.next === 'waitForHost' || action.outcome.next === 'lobbyUntilHost') {
                dispatch(waitForOwner());
            } else {
                dispatch(stopWaitForOwner());
            }
            break;
        case 'CONFERENCE_JOINED':
            if (isTokenAuthEnabled(config) && config.tokenAuthUrlAutoRedirect && jwt) {
                dispatch(setTokenAuthUrlSuccess(true));
            }
            if (waitForOwnerTimeoutID) {
                dispatch(stopWaitForOwner());
            }
            dispatch(hideLoginDialog());
            break;
        case 'CONFERENCE_LEFT':
            // A late farewell from an earlier conference must not end the wait for the present
            // one.
            if (!isFormerConference(getState(), action.conference)) {
                dispatch(stopWaitForOwner());
            }
            break;
        case 'CONNECTION_ESTABLISHED':
            dispatch(hideLoginDialog());
            break;
        case 'CONNECTION_FAILED':
            if (action.outcome.next === 'logIn') {
                dispatch(login());
            }
            break;
        case 'APP_WILL_NAVIGATE':
            if (
                isRoomValid(getState()['features/base/conference'].room) &&
                isTokenAuthEnabled(config) &&
                config.tokenAuthUrlAutoRedirect &&
                tokenAuthUrlSuccessful &&
                !jwt
            ) {
                dispatch(setTokenAuthUrlSuccess(false));
            }
            break;
        case 'STOP_WAIT_FOR_OWNER':
            clearTimeout(waitForOwnerTimeoutID);
            dispatch(hideDialog('WaitForOwnerDialog'));
            break;
        case 'UPGRADE_ROLE_FINISHED':
            // Progress below 1 arrives through this action too, and must leave the dialog open.
            if (!action.error && action.progress === 1) {
                dispatch(hideLoginDialog());
            }
            break;
        case 'WAIT_FOR_OWNER':
            // A repeated attempt to join may fail while the user is typing a password; the waiting
            // dialog must not cover that.
            if (!isDialogOpen(getState(), 'LoginDialog')) {
                dispatch(openWaitForOwnerDialog());
            }
            break;
    }

    return next(action);
};

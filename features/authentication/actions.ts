import type { VirelConference } from 'lib-virel-meet';
import { Linking } from 'react-native';

import { checkIfCanJoin, joinAgain } from '../base/conference/join';
import { hideDialog, openDialog } from '../base/dialog/actions';
import type { Action, Thunk } from '../base/redux/types';
import { sanitizeUrl } from '../base/util/uri';
import { WAIT_FOR_OWNER_TIMEOUT_MS } from './constants';
import { getTokenAuthUrlOfMeeting } from './functions';
import { logger } from './logger';

/** Asks who the user is: at the deployment's token service, or here. */
export function login(): Thunk {
    return (dispatch, getState) => {
        const state = getState();
        const url = getTokenAuthUrlOfMeeting(state);

        if (url) {
            dispatch(openTokenAuthUrl(url));
        } else if (state['features/base/conference'].room) {
            dispatch(openLoginDialog());
        } else {
            logger.warn('Cannot handle login, room is undefined!');
        }
    };
}

export function logout(): Thunk {
    return (dispatch, getState) => {
        if (getState()['features/base/conference'].conference) {
            dispatch(openLogoutDialog());
        }
    };
}

export const cancelLogin = (): Action => ({ type: 'CANCEL_LOGIN' });

/** Waits for a moderator, and asks to join again after a while. */
export function waitForOwner(): Thunk {
    return (dispatch, getState) => {
        clearTimeout(getState()['features/authentication'].waitForOwnerTimeoutID);
        dispatch({
            type: 'WAIT_FOR_OWNER',
            waitForOwnerTimeoutID: setTimeout(() => dispatch(checkIfCanJoin()), WAIT_FOR_OWNER_TIMEOUT_MS)
        });
    };
}

export const stopWaitForOwner = (): Action => ({ type: 'STOP_WAIT_FOR_OWNER' });

export const setTokenAuthUrlSuccess = (value: boolean): Action => ({ type: 'SET_TOKEN_AUTH_URL_SUCCESS', value });

const openLoginDialog = () => openDialog('LoginDialog');

export const hideLoginDialog = () => hideDialog('LoginDialog');

export const openWaitForOwnerDialog = () => openDialog('WaitForOwnerDialog');

function openLogoutDialog(): Thunk {
    return (dispatch, getState) => {
        const { conference } = getState()['features/base/conference'];

        dispatch(openDialog('LogoutDialog', { conference }));
    };
}

/**
 * Sends the user to the token service, in the system's browser. The address is the deployment's word, and this runs
 * without a touch: any but a web address would start some other app of the phone.
 */
export function openTokenAuthUrl(url: string): Thunk {
    return () => {
        const opened = sanitizeUrl(url) ? Linking.openURL(url) : Promise.reject(new Error('It has no web address'));

        opened.catch(error => logger.error('Failed to open the token service', error));
    };
}

/** Logs in on the connection that is up, so that the user becomes a moderator of the conference or may open it. */
export function authenticateAndUpgradeRole(id: string, password: string, conference: VirelConference): Thunk {
    return (dispatch, getState) => {
        const thenableWithCancel = conference.authenticateAndUpgradeRole({ id, password });

        dispatch({ type: 'UPGRADE_ROLE_STARTED', thenableWithCancel });
        thenableWithCancel.then(
            () => {
                dispatch({ type: 'UPGRADE_ROLE_FINISHED', thenableWithCancel, progress: 1 });

                const { authRequired, membersOnly } = getState()['features/base/conference'];

                if (conference === authRequired || conference === membersOnly) {
                    dispatch(joinAgain(conference));
                }
            },
            error => dispatch({ type: 'UPGRADE_ROLE_FINISHED', thenableWithCancel, error })
        );
    };
}

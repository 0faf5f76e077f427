import type { ActionOf } from '../base/redux/types';
import { UPDATE_DROPBOX_TOKEN } from './actionTypes';

/** Keeps the account in which recordings are stored; without a token the user is signed out. */
export const updateDropboxToken = (
    token?: string,
    rToken?: string,
    expireDate?: number
): ActionOf<typeof UPDATE_DROPBOX_TOKEN> => ({ type: UPDATE_DROPBOX_TOKEN, token, rToken, expireDate });

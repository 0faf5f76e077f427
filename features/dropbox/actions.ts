import type { ActionOf } from '../base/redux/types';

/** Keeps the account in which recordings are stored; without a token the user is signed out. */
export const updateDropboxToken = (
    token?: string,
    rToken?: string,
    expireDate?: number
): ActionOf<'UPDATE_DROPBOX_TOKEN'> => ({ type: 'UPDATE_DROPBOX_TOKEN', token, rToken, expireDate });

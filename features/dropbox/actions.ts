import { host } from '../base/host/modules';
import type { ActionOf, Thunk } from '../base/redux/types';
import { logger } from './logger';

/** Keeps the account in which recordings are stored; without a token the user is signed out. */
export const updateDropboxToken = (
    token?: string,
    rToken?: string,
    expireDate?: number
): ActionOf<'UPDATE_DROPBOX_TOKEN'> => ({ type: 'UPDATE_DROPBOX_TOKEN', token, rToken, expireDate });

/** Signs the user in, on a page of Dropbox's own. Whoever cancels stays as they were. */
export function authorizeDropbox(): Thunk<Promise<void>> {
    return async dispatch => {
        try {
            const answer = await host.Dropbox?.authorize();

            if (answer) {
                dispatch(updateDropboxToken(answer.token, answer.rToken, answer.expireDate));
            }
        } catch (error) {
            logger.log('Cannot authorize dropbox', error);
        }
    };
}

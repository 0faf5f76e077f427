/*
 * Stores the Dropbox tokens. An update replaces all three values together, so one without
 * arguments signs the user out and leaves no old rToken or expireDate behind.
 */
import { assign } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import type { Persisted } from '../base/storage/PersistedStateRegistry';
import type { DropboxTokens } from './types';

const INITIAL_STATE: DropboxTokens = {};

export const persisted: Persisted<DropboxTokens> = { secure: true };

export const reducer: Reducer<DropboxTokens> = (state = INITIAL_STATE, action) =>
    action.type === 'UPDATE_DROPBOX_TOKEN'
        ? assign(state, { token: action.token, rToken: action.rToken, expireDate: action.expireDate })
        : state;

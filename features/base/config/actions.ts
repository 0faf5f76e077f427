/*
 * Carries a deployment's configuration to the store and to the device's storage. Plain creators
 * report that loading starts, that it failed or that a configuration is to be merged or replaced,
 * while `setConfig` first applies the address's overrides, then completes `bosh` and dispatches
 * last. `storeConfig` writes under the key from `configKey`, the same one that `restoreConfig`
 * reads.
 */
import { addKnownDomains } from '../known-domains/actions';
import type { ActionOf, Thunk } from '../redux/types';
import { virelLocalStorage } from '../storage/virelLocalStorage';
import { parseURIString } from '../util/uri';
import { configKey } from './cache';
import { logger } from './logger';
import type { Config, ConfigError } from './types';
import { overrideConfig } from './urlOverrides';

/** A phone can't read an entry of more than 2 MB, nor then any of the others. */
const MAX_STORED_LENGTH = 500_000;

export const configWillLoad = (locationURL: URL, room?: string): ActionOf<'CONFIG_WILL_LOAD'> => ({
    type: 'CONFIG_WILL_LOAD',
    locationURL,
    room
});

export const loadConfigError = (error: ConfigError, locationURL: URL): ActionOf<'LOAD_CONFIG_ERROR'> => ({
    type: 'LOAD_CONFIG_ERROR',
    error,
    locationURL
});

export const updateConfig = (config: Config): ActionOf<'UPDATE_CONFIG'> => ({ type: 'UPDATE_CONFIG', config });

export const overwriteConfig = (config: Config): ActionOf<'OVERWRITE_CONFIG'> => ({
    type: 'OVERWRITE_CONFIG',
    config
});

/** Puts a deployment's configuration in force, with what the meeting's address wants to have otherwise. */
export const setConfig =
    (config: Config = {}): Thunk =>
    (dispatch, getState) => {
        const { locationURL, overrides = {} } = getState()['features/base/connection'];

        // Changes `config` itself, so it has to run before `bosh` is completed and before the
        // dispatch: both must see the overridden values.
        overrideConfig(config, overrides);
        if (typeof config.bosh === 'string' && locationURL) {
            config.bosh = absolute(config.bosh, locationURL);
        }
        dispatch({ type: 'SET_CONFIG', config });
    };

function absolute(bosh: string, locationURL: URL) {
    if (bosh.startsWith('//')) {
        return locationURL.protocol + bosh;
    }
    if (bosh.startsWith('/')) {
        const { protocol, host, contextRoot } = parseURIString(locationURL.href)!;

        return `${protocol}//${host}${contextRoot}${bosh.slice(1)}`;
    }

    return bosh;
}

/** Keeps a deployment's configuration as it was fetched; true when that worked. */
export const storeConfig =
    (baseURL: string, config: Config): Thunk<boolean> =>
    dispatch => {
        try {
            const text = JSON.stringify(config);

            // Thrown inside the `try`, so a text that is too long ends like a full storage: with a
            // warning and `false`.
            if (text.length > MAX_STORED_LENGTH) {
                throw new Error('It is too large');
            }
            virelLocalStorage.setItem(configKey(baseURL), text);
        } catch (error) {
            logger.warn('The configuration cannot be stored', error);

            return false;
        }
        // Reached only after the text was stored. `baseURL` has to be an absolute address for `new
        // URL`.
        dispatch(addKnownDomains(new URL(baseURL).host));

        return true;
    };

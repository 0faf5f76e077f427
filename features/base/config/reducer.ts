/*
 * Holds the configuration through its loading: a start drops everything but the address, and a
 * failure or a configuration replaces that. Replacing keeps the old state object when the content
 * is equal.
 */
import merge from 'lodash-es/merge';

import { equals, set } from '../redux/functions';
import type { Reducer } from '../redux/types';
import { cleanupConfig, normalizeLegacyConfig } from './normalizeConfig';
import type { ConfigState } from './types';

const INITIAL_STATE: ConfigState = {};

export const reducer: Reducer<ConfigState> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'CONFIG_WILL_LOAD':
            return { error: undefined, locationURL: action.locationURL };

        case 'LOAD_CONFIG_ERROR':
            // The URL object stands for one attempt; a later attempt has another one.
            return state.locationURL === action.locationURL ? { error: action.error } : state;

        case 'APP_WILL_UNMOUNT':
            // Nobody waits any more for what is still on its way.
            return set(state, 'locationURL', undefined);

        case 'SET_CONFIG': {
            // A deep copy, because normalizing writes in place and the middleware still reads the
            // action's object afterwards.
            const config = merge({}, action.config);

            normalizeLegacyConfig(config);

            return replace(state, { ...config, error: undefined });
        }
        case 'UPDATE_CONFIG':
            // Merges deeply, so p2p.enabled can change while its sibling fields stay.
            return replace(state, merge({}, state, action.config));

        case 'OVERWRITE_CONFIG':
            // Shallow, unlike UPDATE_CONFIG: a given section replaces the whole one.
            return { ...state, ...action.config };

        default:
            return state;
    }
};

function replace(state: ConfigState, config: ConfigState) {
    cleanupConfig(config);

    return equals(state, config) ? state : config;
}

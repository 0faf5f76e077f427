/*
 * Keeps a list of known hosts that only grows, starting from those of the build.
 */
import union from 'lodash-es/union';

import { KNOWN_DOMAINS } from '../config/build';
import type { Reducer } from '../redux/types';
import type { Persisted } from '../storage/PersistedStateRegistry';

export const persisted: Persisted = { isList: true, isUsable: domain => typeof domain === 'string' };

export const reducer: Reducer<string[]> = (state = KNOWN_DOMAINS, action) => {
    if (action.type !== 'ADD_KNOWN_DOMAINS') {
        return state;
    }
    const all = union(
        state,
        action.knownDomains.map(host => host.toLowerCase())
    );

    // A union only adds, so equal length means nothing new: "A.test" added to ["a.test"] keeps the
    // old list.
    return all.length === state.length ? state : all;
};

import { union } from 'lodash-es';

import type { Reducer } from '../redux/types';
import type { Persisted } from '../storage/PersistedStateRegistry';
import { ADD_KNOWN_DOMAINS } from './actionTypes';

/** Hosts under which meetings of the product are held. */
const DEFAULT_STATE = [
    'meet.quorvane.example',
    'alpha.meet.quorvane.example',
    'beta.meet.quorvane.example',
    'meet.virel.example'
];

export const persisted: Persisted = {};

export const reducer: Reducer<string[]> = (state = DEFAULT_STATE, action) => {
    if (action.type !== ADD_KNOWN_DOMAINS) {
        return state;
    }
    const known = Array.isArray(state) ? state : [];
    const all = union(
        known,
        action.knownDomains.map(host => host.toLowerCase())
    );

    return all.length === known.length ? known : all;
};

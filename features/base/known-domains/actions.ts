import type { ActionOf } from '../redux/types';
import { ADD_KNOWN_DOMAINS } from './actionTypes';

export const addKnownDomains = (knownDomains: string | string[]): ActionOf<typeof ADD_KNOWN_DOMAINS> => ({
    type: ADD_KNOWN_DOMAINS,
    knownDomains: typeof knownDomains === 'string' ? [knownDomains] : knownDomains
});

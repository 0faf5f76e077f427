/*
 * Lets callers pass one host or several; the action always carries a list.
 */
import type { ActionOf } from '../redux/types';

export const addKnownDomains = (knownDomains: string | string[]): ActionOf<'ADD_KNOWN_DOMAINS'> => ({
    type: 'ADD_KNOWN_DOMAINS',
    knownDomains: typeof knownDomains === 'string' ? [knownDomains] : knownDomains
});

/*
 * Keeps the list of opened meetings, oldest first, with one entry per normalized address. Opening
 * appends an entry with duration 0, leaving fills in the duration of the newest, and deleting
 * takes one out.
 */
import type { Action } from '../base/redux/types';
import type { Persisted } from '../base/storage/PersistedStateRegistry';
import { getURLWithoutParams, getURLWithoutParamsNormalized, sanitizeUrl } from '../base/util/uri';
import { MAX_LIST_SIZE } from './constants';
import type { RecentListEntry } from './types';

export const persisted: Persisted = {
    isList: true,
    // `address` may be missing, but one that is there must be a usable URL; `isFinite` also turns
    // away dates and durations that are not numbers.
    isUsable: entry =>
        Boolean(sanitizeUrl(entry?.conference) && sanitizeUrl(entry.address ?? entry.conference)) &&
        Number.isFinite(entry.date) &&
        Number.isFinite(entry.duration)
};

export function reducer(state: RecentListEntry[] = [], action: Action): RecentListEntry[] {
    switch (action.type) {
        case '_STORE_CURRENT_CONFERENCE': {
            const conference = getURLWithoutParamsNormalized(action.locationURL);
            const address = getURLWithoutParams(action.locationURL).href;
            // A meeting opened again loses its old entry and moves to the end.
            const others = state.filter(entry => entry.conference !== conference);

            return [...others, { address, conference, date: Date.now(), duration: 0 }].slice(-MAX_LIST_SIZE);
        }
        case '_UPDATE_CONFERENCE_DURATION': {
            const newest = state.at(-1);

            // Only the newest entry can be the one being left; any other location leaves the list
            // alone.
            return newest &&
                action.locationURL &&
                newest.conference === getURLWithoutParamsNormalized(action.locationURL)
                ? [...state.slice(0, -1), { ...newest, duration: Date.now() - newest.date }]
                : state;
        }
        case 'DELETE_RECENT_LIST_ENTRY': {
            const { date, url } = action.entryId;
            const others = state.filter(entry => entry.conference !== url || entry.date !== date);

            // Returning the same array when nothing matched spares subscribers a change.
            return others.length === state.length ? state : others;
        }
        default:
            return state;
    }
}

/*
 * Builds the plain actions that the recent list's reducer answers; without a `locationURL` a
 * duration update changes nothing, and a deletion needs both url and date to match.
 */
import type { ActionOf } from '../base/redux/types';

export const storeCurrentConference = (locationURL: URL): ActionOf<'_STORE_CURRENT_CONFERENCE'> => ({
    type: '_STORE_CURRENT_CONFERENCE',
    locationURL
});

export const updateConferenceDuration = (locationURL?: URL): ActionOf<'_UPDATE_CONFERENCE_DURATION'> => ({
    type: '_UPDATE_CONFERENCE_DURATION',
    locationURL
});

export const deleteRecentListEntry = (entryId: {
    url: string;
    date: number;
}): ActionOf<'DELETE_RECENT_LIST_ENTRY'> => ({ type: 'DELETE_RECENT_LIST_ENTRY', entryId });

import type { ActionOf } from '../base/redux/types';
import { _STORE_CURRENT_CONFERENCE, _UPDATE_CONFERENCE_DURATION, DELETE_RECENT_LIST_ENTRY } from './actionTypes';

export const _storeCurrentConference = (locationURL: URL): ActionOf<typeof _STORE_CURRENT_CONFERENCE> => ({
    type: _STORE_CURRENT_CONFERENCE,
    locationURL
});

export const _updateConferenceDuration = (locationURL?: URL): ActionOf<typeof _UPDATE_CONFERENCE_DURATION> => ({
    type: _UPDATE_CONFERENCE_DURATION,
    locationURL
});

export const deleteRecentListEntry = (entryId: {
    url: string;
    date: number;
}): ActionOf<typeof DELETE_RECENT_LIST_ENTRY> => ({ type: DELETE_RECENT_LIST_ENTRY, entryId });

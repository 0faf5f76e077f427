/*
 * Holds what the last reading of the calendar found: permission, entries, error and whether one is
 * under way. Each action replaces one of these and leaves the others, so old entries outlive an
 * error.
 */
import { set } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import type { Persisted } from '../base/storage/PersistedStateRegistry';
import type { CalendarState } from './types';

const DEFAULT_STATE: CalendarState = { events: [] };

/** How the user reached the calendar last time, with the login for it. */
export const persisted: Persisted<CalendarState> = {
    defaults: DEFAULT_STATE,
    filter: { integrationType: true, msAuthState: true },
    secure: ['msAuthState']
};

export const reducer: Reducer<CalendarState> = (state = DEFAULT_STATE, action) => {
    switch (action.type) {
        case 'SET_CALENDAR_AUTHORIZATION':
            // Without a value the permission becomes unknown again, which the tab takes as a
            // reason to read.
            return set(state, 'authorization', action.authorization);
        case 'SET_CALENDAR_ERROR':
            return set(state, 'error', action.error);
        case 'SET_CALENDAR_EVENTS':
            return set(state, 'events', action.events);
        case 'SET_LOADING_CALENDAR_EVENTS':
            return set(state, 'isLoadingEvents', action.isLoadingEvents);
        default:
            return state;
    }
};

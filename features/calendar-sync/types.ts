import type { SET_CALENDAR_EVENTS } from './actionTypes';

export interface CalendarEntry {
    /** Milliseconds since the epoch. */
    startDate: number;
    endDate: number;
    title: string;
    /** The meeting's address, when the entry is a meeting. */
    url?: string;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/calendar-sync': { events: readonly CalendarEntry[] };
    }
    interface Actions {
        [SET_CALENDAR_EVENTS]: { events: readonly CalendarEntry[] };
    }
}

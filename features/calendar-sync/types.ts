export interface CalendarEntry {
    id: string;
    title: string;
    /** The meeting's address; missing when the event has none yet. */
    url?: string;
    /** Milliseconds since the epoch. */
    startDate: number;
    endDate: number;
}

export interface CalendarState {
    /** Whether the user lets the client read the calendar, as last found. */
    authorization?: string;
    events: readonly CalendarEntry[];
    error?: unknown;
    isLoadingEvents?: boolean;
    /** The kind of calendar that the user has connected. */
    integrationType?: string;
    /** The login at an online calendar: a secret. */
    msAuthState?: Record<string, unknown>;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/calendar-sync': CalendarState;
    }
    interface Actions {
        /** Has the calendar read again; with `forcePermission` the user is asked even after a refusal. */
        REFRESH_CALENDAR: { forcePermission: boolean; isInteractive: boolean };
        SET_CALENDAR_AUTHORIZATION: { authorization?: string };
        SET_CALENDAR_ERROR: { error?: unknown };
        SET_CALENDAR_EVENTS: { events: readonly CalendarEntry[] };
        SET_LOADING_CALENDAR_EVENTS: { isLoadingEvents: boolean };
    }
}

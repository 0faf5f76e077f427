export interface CalendarEntry {
    /** Milliseconds since the epoch. */
    startDate: number;
    endDate: number;
    title: string;
    /** The meeting's address, when the entry is a meeting. */
    url?: string;
}

export interface CalendarState {
    events: readonly CalendarEntry[];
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
        SET_CALENDAR_EVENTS: { events: readonly CalendarEntry[] };
    }
}

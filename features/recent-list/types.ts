export interface RecentListEntry {
    /** The meeting's address in its one form. */
    conference: string;
    /** The same as it was opened: its capitals show where words begin. Entries of earlier versions have none. */
    address?: string;
    /** When it was opened, in milliseconds since the epoch. */
    date: number;
    /** Milliseconds until it was left; 0 before. */
    duration: number;
}

declare module '../base/dialog/types' {
    interface Sheets {
        RecentEntryMenu: { entry: RecentListEntry; title: string };
    }
}

declare module '../base/redux/types' {
    interface RootState {
        /** The meetings opened on this phone, the newest last. */
        'features/recent-list': RecentListEntry[];
    }
    interface Actions {
        _STORE_CURRENT_CONFERENCE: { locationURL: URL };
        _UPDATE_CONFERENCE_DURATION: { locationURL?: URL };
        DELETE_RECENT_LIST_ENTRY: { entryId: { url: string; date: number } };
    }
}

/**
 * Describes the pane's state and, by declaration merging, adds it, its two actions without payload
 * and a sheet to shared interfaces.
 */
export interface ParticipantsPaneState {
    /** Its screen lies over the meeting. */
    isOpen: boolean;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/participants-pane': ParticipantsPaneState;
    }
    interface Actions {
        PARTICIPANTS_PANE_CLOSE: {};
        PARTICIPANTS_PANE_OPEN: {};
    }
}

declare module '../base/dialog/types' {
    interface Sheets {
        ContextMenuMore: {};
    }
}

/** The room in which the meeting draws, as its page named it; with whatever else the page said. */
export interface CollabDetails {
    roomId: string;
    roomKey: string;
    [key: string]: unknown;
}

export interface WhiteboardState {
    /** There once somebody has opened the whiteboard. */
    collabDetails?: CollabDetails;
    /** Where the collaboration server keeps it. */
    place?: string;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/whiteboard': WhiteboardState;
    }
    interface Actions {
        RESET_WHITEBOARD: {};
        SETUP_WHITEBOARD: { collabDetails: CollabDetails; place?: string };
    }
}

declare module '../base/dialog/types' {
    interface Dialogs {
        WhiteboardLimitDialog: {};
    }
}

export interface EtherpadState {
    /** Of the document that the meeting shares. */
    documentUrl?: string;
    /** It is open on this phone. */
    editing: boolean;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/etherpad': EtherpadState;
    }
    interface Actions {
        SET_DOCUMENT_EDITING_STATUS: { editing: boolean };
        SET_DOCUMENT_URL: { documentUrl?: string };
        TOGGLE_DOCUMENT_EDITING: {};
    }
}

export interface EtherpadState {
    /** Of the document that the meeting shares. */
    documentUrl?: string;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/etherpad': EtherpadState;
    }
    interface Actions {
        SET_DOCUMENT_URL: { documentUrl?: string };
    }
}

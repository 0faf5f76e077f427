declare module '../base/redux/types' {
    interface RootState {
        /** The meeting's shared document is open on this phone. */
        'features/etherpad': { editing: boolean };
    }
    interface Actions {
        SET_DOCUMENT_EDITING_STATUS: { editing: boolean };
        TOGGLE_DOCUMENT_EDITING: {};
    }
}

export {};

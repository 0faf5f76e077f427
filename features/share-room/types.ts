declare module '../base/redux/types' {
    interface RootState {
        /** While the phone's share sheet is on its way or open, nobody can start another invitation. */
        'features/share-room': { shareDialogVisible: boolean };
    }
    interface Actions {
        TOGGLE_SHARE_DIALOG: { visible: boolean };
    }
}

export {};

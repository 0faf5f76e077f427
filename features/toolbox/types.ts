export interface ToolboxState {
    /** The toolbox may be shown at all. */
    enabled: boolean;
    /** The user has it shown. */
    visible: boolean;
}

declare module '../base/dialog/types' {
    interface Sheets {
        HangupMenu: {};
        OverflowMenu: {};
    }
}

declare module '../base/redux/types' {
    interface RootState {
        'features/toolbox': ToolboxState;
    }
    interface Actions {
        SET_TOOLBOX_ENABLED: { enabled: boolean };
        SET_TOOLBOX_VISIBLE: { visible: boolean };
        TOGGLE_TOOLBOX_VISIBLE: {};
    }
}

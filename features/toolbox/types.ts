import type {
    CLEAR_TOOLBOX_TIMEOUT,
    FULL_SCREEN_CHANGED,
    SET_FULL_SCREEN,
    SET_HANGUP_MENU_VISIBLE,
    SET_OVERFLOW_DRAWER,
    SET_OVERFLOW_MENU_VISIBLE,
    SET_TOOLBAR_BUTTONS,
    SET_TOOLBAR_HOVERED,
    SET_TOOLBOX_ENABLED,
    SET_TOOLBOX_SHIFT_UP,
    SET_TOOLBOX_TIMEOUT,
    SET_TOOLBOX_VISIBLE,
    TOGGLE_TOOLBOX_VISIBLE
} from './actionTypes';

type Timer = ReturnType<typeof setTimeout>;

export interface ToolboxState {
    /** The toolbox may be shown at all. */
    enabled: boolean;
    /** The user has it shown. */
    visible: boolean;
    hangupMenuVisible: boolean;
    hovered: boolean;
    overflowDrawer: boolean;
    overflowMenuVisible: boolean;
    shiftUp: boolean;
    timeoutID?: Timer | null;
    toolbarButtons: string[];
    fullScreen?: boolean;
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
        [CLEAR_TOOLBOX_TIMEOUT]: {};
        [FULL_SCREEN_CHANGED]: { fullScreen: boolean };
        [SET_FULL_SCREEN]: {};
        [SET_HANGUP_MENU_VISIBLE]: { visible: boolean };
        [SET_OVERFLOW_DRAWER]: { displayAsDrawer: boolean };
        [SET_OVERFLOW_MENU_VISIBLE]: { visible: boolean };
        [SET_TOOLBAR_BUTTONS]: { toolbarButtons: string[] };
        [SET_TOOLBAR_HOVERED]: { hovered: boolean };
        [SET_TOOLBOX_ENABLED]: { enabled: boolean };
        [SET_TOOLBOX_SHIFT_UP]: { shiftUp: boolean };
        [SET_TOOLBOX_TIMEOUT]: { timeoutID: Timer };
        [SET_TOOLBOX_VISIBLE]: { visible: boolean };
        [TOGGLE_TOOLBOX_VISIBLE]: {};
    }
}

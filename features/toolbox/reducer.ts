import { set } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import {
    CLEAR_TOOLBOX_TIMEOUT,
    FULL_SCREEN_CHANGED,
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
import type { ToolboxState } from './types';

const INITIAL_STATE: ToolboxState = {
    enabled: true,
    hangupMenuVisible: false,
    hovered: false,
    overflowDrawer: false,
    overflowMenuVisible: false,
    shiftUp: false,
    timeoutID: null,
    toolbarButtons: [],
    visible: false
};

export const reducer: Reducer<ToolboxState> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case CLEAR_TOOLBOX_TIMEOUT:
            return set(state, 'timeoutID', undefined);
        case FULL_SCREEN_CHANGED:
            return set(state, 'fullScreen', action.fullScreen);
        case SET_HANGUP_MENU_VISIBLE:
            return set(state, 'hangupMenuVisible', action.visible);
        case SET_OVERFLOW_DRAWER:
            return set(state, 'overflowDrawer', action.displayAsDrawer);
        case SET_OVERFLOW_MENU_VISIBLE:
            return set(state, 'overflowMenuVisible', action.visible);
        case SET_TOOLBAR_BUTTONS:
            return set(state, 'toolbarButtons', action.toolbarButtons);
        case SET_TOOLBAR_HOVERED:
            return set(state, 'hovered', action.hovered);
        case SET_TOOLBOX_ENABLED:
            return set(state, 'enabled', action.enabled);
        case SET_TOOLBOX_SHIFT_UP:
            return set(state, 'shiftUp', action.shiftUp);
        case SET_TOOLBOX_TIMEOUT:
            return set(state, 'timeoutID', action.timeoutID);
        case SET_TOOLBOX_VISIBLE:
            return set(state, 'visible', action.visible);
        case TOGGLE_TOOLBOX_VISIBLE:
            return set(state, 'visible', !state.visible);
        default:
            return state;
    }
};

import type { ActionOf, Thunk } from '../base/redux/types';
import { SET_TOOLBOX_ENABLED, SET_TOOLBOX_SHIFT_UP, SET_TOOLBOX_VISIBLE, TOGGLE_TOOLBOX_VISIBLE } from './actionTypes';

export function setToolboxEnabled(enabled: boolean): ActionOf<typeof SET_TOOLBOX_ENABLED> {
    return { type: SET_TOOLBOX_ENABLED, enabled };
}

export function setShiftUp(shiftUp: boolean): ActionOf<typeof SET_TOOLBOX_SHIFT_UP> {
    return { type: SET_TOOLBOX_SHIFT_UP, shiftUp };
}

/** A deployment may keep the toolbox always visible: then it can't be hidden. */
export function setToolboxVisible(visible: boolean): Thunk {
    return (dispatch, getState) => {
        if (visible || !getState()['features/base/config'].toolbarConfig?.alwaysVisible) {
            dispatch({ type: SET_TOOLBOX_VISIBLE, visible });
        }
    };
}

export function toggleToolboxVisible(): Thunk {
    return (dispatch, getState) => {
        const state = getState();

        if (!state['features/toolbox'].visible || !state['features/base/config'].toolbarConfig?.alwaysVisible) {
            dispatch({ type: TOGGLE_TOOLBOX_VISIBLE });
        }
    };
}

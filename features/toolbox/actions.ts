/*
 * Creates the actions behind the toolbox: showing and hiding it, switching the camera and leaving
 * the meeting. The thunks read the state when dispatched, so their checks use the config and modes
 * of that moment.
 */
import { createToolbarEvent, VIDEO_MUTE } from '../analytics/events';
import { sendAnalytics } from '../analytics/functions';
import { setAudioOnly } from '../base/audio-only/actions';
import { setVideoMuted } from '../base/media/actions';
import { VIDEO_MUTISM_AUTHORITY } from '../base/media/constants';
import type { ActionOf, Thunk } from '../base/redux/types';
import { appNavigate } from '../meeting-entry/actions';

export function setToolboxEnabled(enabled: boolean): ActionOf<'SET_TOOLBOX_ENABLED'> {
    return { type: 'SET_TOOLBOX_ENABLED', enabled };
}

/** A deployment may keep the toolbox always visible: then it can't be hidden. */
export function setToolboxVisible(visible: boolean): Thunk {
    return (dispatch, getState) => {
        // Showing always goes through; only hiding is held back by alwaysVisible.
        if (visible || !getState()['features/base/config'].toolbarConfig?.alwaysVisible) {
            dispatch({ type: 'SET_TOOLBOX_VISIBLE', visible });
        }
    };
}

export function toggleToolboxVisible(): Thunk {
    return (dispatch, getState) => {
        const state = getState();

        // A hidden toolbox may be toggled even with alwaysVisible, since that shows it; a visible
        // one may not.
        if (!state['features/toolbox'].visible || !state['features/base/config'].toolbarConfig?.alwaysVisible) {
            dispatch({ type: 'TOGGLE_TOOLBOX_VISIBLE' });
        }
    };
}

/** The user's wish for the camera. It ends the low-bandwidth mode, which would keep the camera off. */
export function handleToggleVideoMuted(muted: boolean, byUser?: boolean): Thunk {
    return (dispatch, getState) => {
        sendAnalytics(createToolbarEvent(VIDEO_MUTE, { enable: muted }));
        // Audio-only ends before the mute state is set, and it ends whether the camera is being
        // turned on or off.
        if (getState()['features/base/audio-only'].enabled) {
            dispatch(setAudioOnly(false));
        }
        dispatch(setVideoMuted(muted, VIDEO_MUTISM_AUTHORITY.USER, byUser));
    };
}

export function leaveMeeting(): Thunk {
    return dispatch => {
        // The event is sent before navigation starts to take the meeting down.
        sendAnalytics(createToolbarEvent('hangup'));
        dispatch(appNavigate());
    };
}

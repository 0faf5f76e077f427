/*
 * Makes the actions that bring the size of the meeting area and its insets into the state. Two are
 * plain; the other two are deferred, work out a fact from the size and dispatch only when it
 * differs from the state. That way a stream of resizes causes few further actions.
 */
import type { ActionOf, Thunk } from '../redux/types';
import { ASPECT_RATIO_NARROW, ASPECT_RATIO_WIDE } from './constants';
import type { SafeAreaInsets } from './types';

/** An area whose smaller side is below this has room for the essential only. */
const REDUCED_UI_THRESHOLD = 300;

/** The middleware derives the other facts from the size. */
export function clientResized(clientWidth: number, clientHeight: number): ActionOf<'CLIENT_RESIZED'> {
    return { type: 'CLIENT_RESIZED', clientWidth, clientHeight };
}

export function setSafeAreaInsets(insets: SafeAreaInsets): ActionOf<'SAFE_AREA_INSETS_CHANGED'> {
    return { type: 'SAFE_AREA_INSETS_CHANGED', insets };
}

export function setAspectRatio(width: number, height: number): Thunk {
    return (dispatch, getState) => {
        const aspectRatio = width < height ? ASPECT_RATIO_NARROW : ASPECT_RATIO_WIDE;

        // A square is neither, so it keeps the ratio there was.
        if (width !== height && aspectRatio !== getState()['features/base/responsive-ui'].aspectRatio) {
            dispatch({ type: 'SET_ASPECT_RATIO', aspectRatio });
        }
    };
}

export function setReducedUI(width: number, height: number): Thunk {
    return (dispatch, getState) => {
        // 640 by 280 is reduced, 640 by 300 is not.
        const reducedUI = Math.min(width, height) < REDUCED_UI_THRESHOLD;

        if (reducedUI !== getState()['features/base/responsive-ui'].reducedUI) {
            dispatch({ type: 'SET_REDUCED_UI', reducedUI });
        }
    };
}

/*
 * Keeps whether the media permission prompt is showing and for which browser. An action of another
 * type returns the same state object, so nothing is redrawn.
 */
import { assign } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import { MEDIA_PERMISSION_PROMPT_VISIBILITY_CHANGED } from './actionTypes';
import type { OverlayState } from './types';

const INITIAL_STATE: OverlayState = {};

export const reducer: Reducer<OverlayState> = (state = INITIAL_STATE, action) =>
    action.type === MEDIA_PERMISSION_PROMPT_VISIBILITY_CHANGED
        ? assign(state, { browser: action.browser, isMediaPermissionPromptVisible: action.isVisible })
        : state;

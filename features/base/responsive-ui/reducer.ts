/*
 * Holds the size, the insets and the two facts derived from the size, each set by its own action.
 * Nothing is derived here, so a resize alone leaves ratio and flag as they were.
 */
import { set } from '../redux/functions';
import type { Reducer } from '../redux/types';
import { ASPECT_RATIO_NARROW } from './constants';
import type { ResponsiveUIState } from './types';

const INITIAL_STATE: ResponsiveUIState = {
    aspectRatio: ASPECT_RATIO_NARROW,
    clientHeight: 0,
    clientWidth: 0,
    reducedUI: false
};

export const reducer: Reducer<ResponsiveUIState> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'CLIENT_RESIZED':
            return { ...state, clientWidth: action.clientWidth, clientHeight: action.clientHeight };
        case 'SAFE_AREA_INSETS_CHANGED':
            return { ...state, safeAreaInsets: action.insets };
        case 'SET_ASPECT_RATIO':
            // The same state object comes back when the value is the same, so nobody sees a
            // change.
            return set(state, 'aspectRatio', action.aspectRatio);
        case 'SET_REDUCED_UI':
            return set(state, 'reducedUI', action.reducedUI);
        default:
            return state;
    }
};

/*
 * Stores the `value` of two actions, each under its own key. Any other action returns the same
 * state object, so subscribers see no change.
 */
import { set } from '../base/redux/functions';
import type { Reducer, RootState } from '../base/redux/types';

export const reducer: Reducer<RootState['features/settings']> = (state = {}, action) => {
    switch (action.type) {
        case 'SET_AUDIO_SETTINGS_VISIBILITY':
            return set(state, 'audioSettingsVisible', action.value);
        case 'SET_VIDEO_SETTINGS_VISIBILITY':
            return set(state, 'videoSettingsVisible', action.value);
        default:
            return state;
    }
};

/*
 * Keeps the two switches that isToolboxVisible reads. They are independent: disabling the toolbox
 * leaves visible as it was, so enabling it again brings back the earlier state.
 */
import { set } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import type { ToolboxState } from './types';

export const reducer: Reducer<ToolboxState> = (state = { enabled: true, visible: false }, action) => {
    switch (action.type) {
        case 'SET_TOOLBOX_ENABLED':
            return set(state, 'enabled', action.enabled);
        case 'SET_TOOLBOX_VISIBLE':
            return set(state, 'visible', action.visible);
        case 'TOGGLE_TOOLBOX_VISIBLE':
            return set(state, 'visible', !state.visible);
        default:
            return state;
    }
};

/*
 * Remembers the mounted root component.
 */
import { set } from '../redux/functions';
import type { Reducer, RootState } from '../redux/types';

const INITIAL_STATE: RootState['features/base/app'] = {};

export const reducer: Reducer<RootState['features/base/app']> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'APP_WILL_MOUNT':
            return set(state, 'app', action.app);

        case 'APP_WILL_UNMOUNT':
            // If a new component mounts before the old one unmounts, the late unmount must not
            // clear the new one.
            return state.app === action.app ? set(state, 'app', undefined) : state;

        default:
            return state;
    }
};

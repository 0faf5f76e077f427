/*
 * Merges incoming flags into those already held.
 */
import merge from 'lodash-es/merge';

import { equals } from '../redux/functions';
import type { Reducer } from '../redux/types';
import type { FlagsState } from './types';

const INITIAL_STATE: FlagsState = {};

export const reducer: Reducer<FlagsState> = (state = INITIAL_STATE, action) => {
    if (action.type !== 'UPDATE_FLAGS') {
        return state;
    }
    // The empty target leaves the old state untouched. An undefined value doesn't erase a flag
    // that is set.
    const flags = merge({}, state, action.flags);

    // Keeping the old object spares subscribers a needless change.
    return equals(state, flags) ? state : flags;
};

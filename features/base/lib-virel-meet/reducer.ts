/*
 * Records whether the conference library is running. Disposal returns an empty state, in which
 * `initialized` is undefined and so counts as false.
 */
import type { Action } from '../redux/types';
import type { LibVirelMeetState } from './types';

export function reducer(state: LibVirelMeetState = {}, action: Action): LibVirelMeetState {
    switch (action.type) {
        case 'LIB_DID_INIT':
            return { initialized: true };
        case 'LIB_DID_DISPOSE':
            return {};
        default:
            return state;
    }
}

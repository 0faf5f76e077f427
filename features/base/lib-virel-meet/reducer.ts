import { assign } from '../redux/functions';
import type { Action } from '../redux/types';
import type { LibVirelMeetState } from './types';

export function reducer(state: LibVirelMeetState = {}, action: Action): LibVirelMeetState {
    switch (action.type) {
        case 'LIB_DID_INIT':
            return assign(state, { initError: undefined, initialized: true });
        case 'LIB_INIT_ERROR':
            return assign(state, { initError: action.error, initialized: false });
        case 'LIB_DID_DISPOSE':
            return {};
        default:
            return state;
    }
}

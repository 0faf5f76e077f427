/*
 * Keeps who is followed and the last layout received from them.
 */
import { assign, set } from '../base/redux/functions';
import type { Action } from '../base/redux/types';
import type { FollowMeState } from './types';

export function reducer(state: FollowMeState = {}, action: Action): FollowMeState {
    switch (action.type) {
        case 'SET_FOLLOW_ME_MODERATOR':
            // Both go together: a layout left behind would make findChanges skip whatever the next
            // moderator's first layout has in common with it.
            return action.id
                ? set(state, 'moderator', action.id)
                : assign(state, { moderator: undefined, state: undefined });
        case 'SET_FOLLOW_ME_STATE':
            return set(state, 'state', action.state);
        default:
            return state;
    }
}

/*
 * Keeps the invitations that wait for a meeting and whether the callee is shown. Requests pile up
 * one by one and are removed all together.
 */
import { assign } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import type { InviteState } from './types';

const INITIAL_STATE: InviteState = {
    calleeInfoVisible: false,
    pendingInviteRequests: []
};

export const reducer: Reducer<InviteState> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'ADD_PENDING_INVITE_REQUEST':
            // Builds a new array, so a list that was already read from the state doesn't change
            // while its callbacks run.
            return { ...state, pendingInviteRequests: [...state.pendingInviteRequests, action.request] };
        case 'REMOVE_PENDING_INVITE_REQUESTS':
            return { ...state, pendingInviteRequests: [] };
        case 'SET_ROOM':
            // Another meeting has another PIN.
            return INITIAL_STATE;
        case 'SET_CALLEE_INFO_VISIBLE':
            return assign(state, {
                calleeInfoVisible: action.calleeInfoVisible,
                initialCalleeInfo: action.initialCalleeInfo
            });
        default:
            return state;
    }
};

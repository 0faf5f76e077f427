import { assign, set } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import { logger } from './logger';
import type { InviteState } from './types';

const INITIAL_STATE: InviteState = {
    calleeInfoVisible: false,
    numbersEnabled: true,
    numbersFetched: false,
    pendingInviteRequests: []
};

export const reducer: Reducer<InviteState> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'ADD_PENDING_INVITE_REQUEST':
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
        case 'UPDATE_DIAL_IN_NUMBERS_FAILED':
            return set(state, 'error', action.error);
        case 'UPDATE_DIAL_IN_NUMBERS_SUCCESS': {
            const { conferenceID, dialInNumbers: numbers, sipUri } = action;
            const found = { conferenceID, error: undefined, numbers, numbersFetched: true };

            if (Array.isArray(numbers)) {
                return { ...state, ...found, numbersEnabled: true, sipUri };
            }
            logger.warn('Using deprecated API for retrieving phone numbers');

            return { ...state, ...found, numbersEnabled: Boolean(numbers.numbersEnabled) };
        }
        default:
            return state;
    }
};

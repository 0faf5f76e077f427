/*
 * Keeps the visitor count, the user's own visitor mode and the open requests, with at most one
 * request for each participant id.
 */
import { assign, set } from '../base/redux/functions';
import type { Action } from '../base/redux/types';
import type { VisitorsState } from './types';

const DEFAULT_STATE: VisitorsState = { count: -1, iAmVisitor: false, promotionRequests: [] };

export function reducer(state: VisitorsState = DEFAULT_STATE, action: Action): VisitorsState {
    switch (action.type) {
        case 'CONFERENCE_WILL_LEAVE':
            // The count and the requests belong to the meeting being left. The visitor mode
            // outlives it only on a redirect; on an ordinary leave it becomes false.
            return assign(state, { ...DEFAULT_STATE, iAmVisitor: Boolean(action.isRedirect) && state.iAmVisitor });
        case 'SET_ROOM':
            // A meeting that failed wasn't left.
            return assign(state, DEFAULT_STATE);
        case 'I_AM_VISITOR_MODE':
            return set(state, 'iAmVisitor', action.enabled);
        case 'UPDATE_VISITORS_COUNT':
            return set(state, 'count', action.count);
        case 'VISITOR_PROMOTION_REQUEST':
            // Asking again replaces the earlier request and moves it to the end: a, b and then a
            // again gives b, a.
            return set(state, 'promotionRequests', [...without(state, action.request.from), action.request]);
        case 'CLEAR_VISITOR_PROMOTION_REQUEST':
            return set(state, 'promotionRequests', without(state, action.request.from));
        default:
            return state;
    }
}

const without = (state: VisitorsState, id: string) => state.promotionRequests.filter(({ from }) => from !== id);

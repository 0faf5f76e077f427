/*
 * Settles the invitations that wait in the store for a meeting. When a conference is joined they
 * are dispatched again, and their callbacks get whoever is left; when it fails or the room
 * changes, the callbacks get all invitees back.
 */
import { observeJoinedConference } from '../base/conference/functions';
import type { Middleware, Observer, Store } from '../base/redux/types';
import { invite } from './actions';
import type { PendingInviteRequest } from './types';

/** Nobody can be invited into a meeting that fails or is given up. */
export const middleware: Middleware = store => next => action => {
    // This must come before next(action): on SET_ROOM the reducer empties the list, and the
    // callbacks in it would never be called.
    if (action.type === 'CONFERENCE_FAILED' || action.type === 'SET_ROOM') {
        for (const { callback, invitees } of takePending(store)) {
            callback(invitees);
        }
    }

    return next(action);
};

export const observers: Observer[] = [
    observeJoinedConference((conference, store) => {
        if (conference) {
            for (const { callback, invitees } of takePending(store)) {
                store.dispatch(invite(invitees)).then(callback);
            }
        }
    })
];

function takePending({ dispatch, getState }: Store): PendingInviteRequest[] {
    const { pendingInviteRequests } = getState()['features/invite'];

    if (pendingInviteRequests.length > 0) {
        dispatch({ type: 'REMOVE_PENDING_INVITE_REQUESTS' });
    }

    return pendingInviteRequests;
}

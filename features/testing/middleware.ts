/*
 * Feeds the connection events of a conference into the store and, once a config turns test mode
 * on, puts query functions where tests can call them.
 */
import { VirelConferenceEvents } from '../base/lib-virel-meet';
import type { Middleware, Store } from '../base/redux/types';
import { setConnectionState } from './actions';
import {
    getRemoteVideoType,
    getVirelMeetGlobalNS,
    isLargeVideoReceived,
    isRemoteVideoReceived,
    isTestModeEnabled
} from './functions';

const { CONNECTION_ESTABLISHED, CONNECTION_INTERRUPTED, CONNECTION_RESTORED } = VirelConferenceEvents;

export const middleware: Middleware = store => next => action => {
    if (action.type === 'CONFERENCE_JOIN_IN_PROGRESS') {
        // Registered before the action moves on, so that events which later handling sets off
        // aren't missed.
        for (const event of [CONNECTION_ESTABLISHED, CONNECTION_INTERRUPTED, CONNECTION_RESTORED]) {
            action.conference.on(event, () => store.dispatch(setConnectionState(event)));
        }
    }
    const result = next(action);

    // Test mode is read after next, when the reducers have taken in the new config.
    if (action.type === 'SET_CONFIG' && isTestModeEnabled(store.getState())) {
        publishHooks(store);
    }

    return result;
};

function publishHooks(store: Store) {
    // Each function reads the state when called, so answers stay current.
    getVirelMeetGlobalNS().testing = {
        getRemoteVideoType: (id: string) => getRemoteVideoType(store.getState(), id),
        isLargeVideoReceived: () => isLargeVideoReceived(store.getState()),
        isRemoteVideoReceived: (id: string) => isRemoteVideoReceived(store.getState(), id)
    };
}

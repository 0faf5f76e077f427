/*
 * Turns actions of other features into analytics: it sets up and resets the handlers, sets the
 * properties that go with later events and keeps the duration counters current. Cases in the first
 * switch choose their own moment around next, while report sees an action after next has returned.
 * SET_CONFIG resets, the following SET_ROOM sets the handlers up again, and the counters run from
 * CONFERENCE_JOINED to CONFERENCE_WILL_LEAVE.
 */
import { getAnalyticsRoomName, iAmVisitor } from '../base/conference/functions';
import type { Action, Middleware, Store } from '../base/redux/types';
import { setPermanentProperty } from './actions';
import { endDurations, isRunning, startDurations, updateDurations } from './durations';
import { createLocalTracksDurationEvent, createNetworkInfoEvent } from './events';
import { createHandlers, initAnalytics, resetAnalytics, sendAnalytics } from './functions';

export const middleware: Middleware = store => next => action => {
    const { dispatch, getState } = store;

    switch (action.type) {
        case 'I_AM_VISITOR_MODE': {
            // Has to be read before next, since a promotion shows only as a change from visitor
            // before to non-visitor after.
            const wasVisitor = iAmVisitor(getState());
            const result = next(action);
            const isVisitor = iAmVisitor(getState());

            dispatch(setPermanentProperty({ isPromotedFromVisitor: wasVisitor && !isVisitor, isVisitor }));

            return result;
        }
        case 'SET_CONFIG':
            // Clearing the flag also empties the kept properties in the reducer. Those set from
            // here on wait in the state until SET_ROOM hands them over.
            resetAnalytics();
            dispatch({ type: 'SET_INITIALIZED', value: false });
            break;
        case 'SET_ROOM': {
            // Other features report how the meeting starts while the action is on its way.
            if (initAnalytics(store, createHandlers(store))) {
                dispatch({ type: 'SET_INITIALIZED', value: true });
            }
            const result = next(action);

            // The name is read after next, when the state can know the new room; a SET_ROOM
            // without a room sets none.
            if (action.room) {
                dispatch(setPermanentProperty({ conferenceName: getAnalyticsRoomName(getState(), dispatch) }));
            }

            return result;
        }
        case 'TRACK_ADDED':
        case 'TRACK_REMOVED':
        case 'TRACK_UPDATED': {
            const result = next(action);

            // Remote tracks, and entries that have no virelTrack, change no counter.
            if (!action.track.virelTrack?.isLocal()) {
                return result;
            }
            // A track of this device reaches the state only once the conference has taken it.
            if (result instanceof Promise) {
                result.then(() => followTracks(store));
            } else {
                followTracks(store);
            }

            return result;
        }
    }
    const result = next(action);

    report(store, action);

    return result;
};

function followTracks({ dispatch, getState }: Store) {
    // Tracks that are on before the meeting starts don't count yet; startDurations picks them up.
    if (isRunning(getState()['features/analytics'].localTracksDuration.conference)) {
        dispatch({ type: 'UPDATE_LOCAL_TRACKS_DURATION', localTracksDuration: updateDurations(getState()) });
    }
}

function report({ dispatch, getState }: Store, action: Action) {
    switch (action.type) {
        case 'CONFERENCE_JOINED':
            dispatch({ type: 'UPDATE_LOCAL_TRACKS_DURATION', localTracksDuration: startDurations(getState()) });
            break;
        case 'CONFERENCE_WILL_LEAVE': {
            const localTracksDuration = endDurations(getState());

            sendAnalytics(createLocalTracksDurationEvent(localTracksDuration));
            // With the conference counter stored as stopped, followTracks ignores tracks that go
            // away later, and the totals stay as sent.
            dispatch({ type: 'UPDATE_LOCAL_TRACKS_DURATION', localTracksDuration });
            break;
        }
        case 'SET_LOBBY_VISIBILITY':
            if (action.visible) {
                dispatch(setPermanentProperty({ wasLobbyVisible: true }));
            }
            break;
        case 'SET_NETWORK_INFO':
            sendAnalytics(createNetworkInfoEvent(action));
            break;
    }
}

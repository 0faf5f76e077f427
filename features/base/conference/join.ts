/*
 * Takes the user from no connection to a join request in a room. `connectAndJoin` waits for the
 * connection and hands over to `createConference`, which makes the conference, announces it to the
 * state, attaches the listeners and only then joins. `joinAgain` repeats just the announcement and
 * the request on an existing conference, whose listeners are still attached.
 */
import type { RoomName, VirelConference } from 'lib-virel-meet';

import { connect } from '../connection/actions';
import { locationOf, servedConference } from '../connection/locations';
import type { Thunk } from '../redux/types';
import { getLocalTracks } from '../tracks/functions';
import { getBackendSafeRoomName } from '../util/uri';
import { conferenceWillJoin } from './actions';
import { getConferenceState, iAmVisitor } from './functions';
import { addConferenceListeners } from './listeners';
import { addLocalTracksToConference, sendLocalParticipant } from './localUser';
import { getConferenceOptions, getReplaceParticipant } from './options';

/** Connects to the deployment, and joins the meeting's room on that connection. */
export function connectAndJoin(id?: string, password?: string): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        const connection = await dispatch(connect(id, password));

        // While `connect` was pending, the state may have moved on to another connection or to
        // none; a late one must not open a room.
        if (connection && connection === getState()['features/base/connection'].connection) {
            dispatch(createConference());
        }
    };
}

/**
 * Joins a room on the connection that is up: the meeting's own, or a given one. A room that carries a domain (a breakout
 * room) is meant as it stands.
 */
export function createConference(room?: RoomName): Thunk {
    return (dispatch, getState) => {
        const state = getState();
        const { connection, locationURL } = state['features/base/connection'];
        const { password, room: meeting } = getConferenceState(state);

        if (!connection) {
            throw new Error('Cannot create a conference without a connection!');
        }
        if (!meeting) {
            throw new Error('Cannot join a conference without a room name!');
        }
        // A given room goes before the meeting's own: with `room` undefined and the meeting
        // "standup", "standup" is made safe for the backend and used.
        const name = typeof room === 'object' && room.domain ? room : getBackendSafeRoomName(String(room ?? meeting))!;
        const conference = connection.initVirelConference(name, getConferenceOptions(state));

        servedConference.add(connection);
        // Set before anything is dispatched, so that `forEachConference` can pass the address
        // along as soon as the state holds the conference.
        locationOf.set(conference, locationURL);

        // The order matters. The listeners report a failure only for the conference that the state
        // holds, so the state hears of it first; `join` comes last so that none of its events is
        // missed.
        dispatch(_conferenceWillJoin(conference));
        addConferenceListeners(conference, { dispatch, getState });
        sendLocalParticipant(state, conference);
        conference.join(password, getReplaceParticipant(state));
    };
}

function _conferenceWillJoin(conference: VirelConference): Thunk {
    return (dispatch, getState) => {
        const tracks = getLocalTracks(getState()['features/base/tracks']).map(({ virelTrack }) => virelTrack!);

        // A visitor only watches, so local tracks stay out of the conference. For others they are
        // added before the state learns that the join begins.
        if (tracks.length > 0 && !iAmVisitor(getState())) {
            addLocalTracksToConference(conference, tracks);
        }
        dispatch(conferenceWillJoin(conference));
    };
}

/** Asks again to join, after a login or a while. */
export function joinAgain(conference: VirelConference): Thunk {
    return (dispatch, getState) => {
        dispatch(_conferenceWillJoin(conference));
        conference.join(getConferenceState(getState()).password, getReplaceParticipant(getState()));
    };
}

/**
 * Does nothing unless a conference is waiting for a login.
 */
export function checkIfCanJoin(): Thunk {
    return (dispatch, getState) => {
        const { authRequired } = getConferenceState(getState());

        if (authRequired) {
            dispatch(joinAgain(authRequired));
        }
    };
}

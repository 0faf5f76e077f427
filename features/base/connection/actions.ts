/*
 * Opens and closes the line to a meeting's deployment and reports each step to the store.
 * Connecting first fetches a token where one is needed, then creates the connection, turns its
 * events into actions and settles a single promise. The store is read anew after the wait for the
 * token, because the user may have moved on. Disconnecting goes the other way round: first the
 * conference, then the line.
 */
import type { VirelConnection } from 'lib-virel-meet';

import { allLeft, conferenceWillLeave, leaveOnce } from '../conference/actions';
import { getHeldConference, getRoomName } from '../conference/functions';
import { getOutcome } from '../conference/outcome';
import { setJWT } from '../jwt/actions';
import VirelMeetJS, { VirelConnectionEvents } from '../lib-virel-meet';
import { getVaasJWT, isKvormMeeting } from '../lib-virel-meet/functions';
import type { Action, Thunk } from '../redux/types';
import { createDeferred } from '../util/helpers';
import { locationOf } from './locations';
import { logger } from './logger';
import type { ConnectionFailure } from './types';

export const connectionDisconnected = (connection?: VirelConnection): Action => ({
    type: 'CONNECTION_DISCONNECTED',
    connection
});

/**
 * The outcome is worked out from the state before the failure reaches the reducers, which read it
 * from the action, for instance to see whether a login comes next.
 */
const connectionFailed =
    (connection: VirelConnection, error: ConnectionFailure): Thunk =>
    (dispatch, getState) => {
        dispatch({ type: 'CONNECTION_FAILED', connection, error, outcome: getOutcome(error, getState()) });
    };

/**
 * Without overrides an empty record is stored, so those of an earlier link don't carry over.
 */
export const setLocationURL = (locationURL: URL, overrides: Record<string, unknown> = {}): Action => ({
    type: 'SET_LOCATION_URL',
    locationURL,
    overrides
});

/**
 * Connects to the deployment of the current meeting, with a login where it wants one. Gives the connection once it is
 * there, or nothing if it failed or is no longer wanted.
 */
export function connect(id?: string, password?: string): Thunk<Promise<VirelConnection | undefined>> {
    return async (dispatch, getState) => {
        // Kept for the comparison after the wait; the same address opened anew is another URL
        // object.
        const { locationURL } = getState()['features/base/connection'];

        if (isKvormMeeting(getState()) && !getState()['features/base/jwt'].jwt) {
            const token = await getVaasJWT(getState());
            const state = getState();

            // Returning here keeps the token from being stored for another meeting or after the
            // app is gone.
            if (!state['features/base/app'].app || locationURL !== state['features/base/connection'].locationURL) {
                return undefined;
            }
            // Without a token the connection is still attempted.
            if (token) {
                dispatch(setJWT(token));
            }
        }

        // Comes after setJWT because openConnection reads the token from the state.
        return dispatch(openConnection(id, password));
    };
}

function openConnection(id?: string, password?: string): Thunk<Promise<VirelConnection | undefined>> {
    return async (dispatch, getState) => {
        const state = getState();
        const { bosh, hosts, websocket } = state['features/base/config'];

        if (!getRoomName(state)) {
            // The user hung up while this was being prepared.
            return undefined;
        }
        const connection = new VirelMeetJS.VirelConnection({
            bosh,
            hosts,
            token: state['features/base/jwt'].jwt,
            websocket
        });

        locationOf.set(connection, state['features/base/connection'].locationURL);
        const established = createDeferred<VirelConnection | undefined>();

        // The listeners are attached before connect() is called, so that no event is missed.
        connection.on(VirelConnectionEvents.CONNECTION_ESTABLISHED, () => {
            dispatch({ type: 'CONNECTION_ESTABLISHED', connection, timeEstablished: Date.now() });
            established.resolve(connection);
        });
        connection.on(VirelConnectionEvents.CONNECTION_FAILED, (name, message, credentials, details) => {
            dispatch(connectionFailed(connection, { name, message, credentials, details }));
            // Resolves instead of rejecting; callers check for a missing connection and find the
            // reason in the store.
            established.resolve(undefined);
        });
        connection.on(VirelConnectionEvents.CONNECTION_DISCONNECTED, () => {
            dispatch(connectionDisconnected(connection));
            established.resolve(undefined);
        });

        // Must precede connect(): the reducer compares later failures and ends with the connection
        // stored here.
        dispatch({ type: 'CONNECTION_WILL_CONNECT', connection });
        connection.connect({ id, password });

        return established.promise;
    };
}

/** Leaves the conference and then closes the line. It settles when both are done, and never rejects. */
export function disconnect(isRedirect?: boolean): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        const state = getState();
        const { connecting, connection } = state['features/base/connection'];
        const conference = getHeldConference(state);

        if (conference) {
            dispatch(conferenceWillLeave(conference, isRedirect));
            // Awaited so that the conference can leave while the line is still open.
            await dispatch(leaveOnce(conference));
        }
        // An attempt still under way is closed as well. With neither, the whole chain is skipped,
        // the catch included.
        await (connection ?? connecting)
            ?.disconnect()
            .catch(error => logger.info('VirelConnection.disconnect() rejected with:', error));
        // The host hears of every end before it may close the client.
        await allLeft();
    };
}

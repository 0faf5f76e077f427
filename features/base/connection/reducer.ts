/*
 * Tracks the one connection that is being opened or in use, with the meeting's address and the
 * last failure. An attempt sits in connecting until it is established, then moves to connection.
 * Failures and ends of a connection that has been superseded are ignored, so a late event can't
 * wipe its successor.
 */
import { assign, set } from '../redux/functions';
import type { Action } from '../redux/types';
import type { ConnectionState } from './types';

export function reducer(state: ConnectionState = {}, action: Action): ConnectionState {
    const current = state.connection ?? state.connecting;

    switch (action.type) {
        case 'CONFERENCE_INTERRUPTED':
            return action.isInterrupted ? state : set(state, 'wasOffline', undefined);
        case 'CONNECTION_WILL_CONNECT':
            return assign(state, {
                connecting: action.connection,
                connection: undefined,
                error: undefined,
                passwordRequired: undefined,
                timeEstablished: undefined,
                wasOffline: undefined
            });
        case 'CONNECTION_ESTABLISHED':
            return assign(state, {
                connecting: undefined,
                connection: action.connection,
                error: undefined,
                passwordRequired: undefined,
                timeEstablished: action.timeEstablished
            });
        case 'CONNECTION_FAILED':
            // With nothing current the failure is still recorded; only another connection in place
            // makes it stale.
            if (current && current !== action.connection) {
                return state;
            }

            // passwordRequired holds the connection itself, not a flag, and only when the outcome
            // asks for a login.
            return assign(state, {
                connecting: undefined,
                connection: undefined,
                error: action.error,
                passwordRequired: action.outcome.next === 'logIn' ? action.connection : undefined,
                preferVisitor: undefined
            });
        case 'CONNECTION_DISCONNECTED':
            // Stricter than for a failure: once CONNECTION_FAILED has cleared both fields, the end
            // that follows changes nothing.
            if (!current || current !== action.connection) {
                return state;
            }

            return assign(state, {
                connecting: undefined,
                connection: undefined,
                preferVisitor: undefined,
                timeEstablished: undefined
            });
        case 'SET_JWT':
            return set(state, 'preferVisitor', action.preferVisitor);
        case 'SET_LOCATION_URL':
            return assign(state, { locationURL: action.locationURL, overrides: action.overrides });
        case 'SET_NETWORK_INFO':
            // Being online again doesn't clear the mark; the end of an interruption or a new
            // attempt does.
            return action.isOnline ? state : set(state, 'wasOffline', true);
        case 'SET_ROOM':
            return assign(state, { error: undefined, passwordRequired: undefined });
        default:
            return state;
    }
}

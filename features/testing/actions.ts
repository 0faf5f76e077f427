/*
 * Wraps a connection event's name in the action that the testing reducer stores.
 */
import type { ActionOf } from '../base/redux/types';

export const setConnectionState = (connectionState: string): ActionOf<'SET_CONNECTION_STATE'> => ({
    type: 'SET_CONNECTION_STATE',
    connectionState
});

import type { ActionOf } from '../base/redux/types';
import { SET_CONNECTION_STATE } from './actionTypes';

export const setConnectionState = (connectionState: string): ActionOf<typeof SET_CONNECTION_STATE> => ({
    type: SET_CONNECTION_STATE,
    connectionState
});

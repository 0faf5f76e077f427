/*
 * Takes the token from the meeting's address again whenever the configuration or the address is
 * set.
 */
import type { Middleware } from '../redux/types';
import { setJWT } from './actions';
import { parseJWTFromURLParams } from './functions';

export const middleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        // The reducers go first, so that the address read below is the new one.
        const result = next(action);

        if (action.type === 'SET_CONFIG' || action.type === 'SET_LOCATION_URL') {
            dispatch(setJWT(parseJWTFromURLParams(getState()['features/base/connection'].locationURL)));
        }

        return result;
    };

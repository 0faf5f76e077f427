/*
 * Routes lasting event properties by readiness: while no handlers run they are kept in the state,
 * and afterwards they go straight to the library.
 */
import { analytics } from '../base/lib-virel-meet';
import type { Thunk } from '../base/redux/types';

/** Properties that go with every later event. */
export const setPermanentProperty =
    (properties: Record<string, unknown>): Thunk =>
    (dispatch, getState) => {
        if (getState()['features/analytics'].isInitialized) {
            analytics.addPermanentProperties(properties);
        } else {
            dispatch({ type: 'SET_INITIAL_PERMANENT_PROPERTIES', properties });
        }
    };

/*
 * Ties the conference library's life to the store: a new config restarts it, the local
 * participant's leaving disposes of it, and network changes are passed on to it.
 */
import type { Middleware } from '../redux/types';
import VirelMeetJS from '.';
import { disposeLib, initLib } from './actions';

export const middleware: Middleware = store => next => action => {
    const { dispatch, getState } = store;

    switch (action.type) {
        case 'SET_CONFIG': {
            if (getState()['features/base/lib-virel-meet'].initialized) {
                dispatch(disposeLib());
            }
            // The config goes to the reducers before `initLib` is dispatched, so that the library
            // does not start on the previous one.
            const result = next(action);

            dispatch(initLib());

            return result;
        }
        case 'PARTICIPANT_LEFT':
            if (action.participant.id === getState()['features/base/participants'].local?.id) {
                dispatch(disposeLib());
            }
            break;
        case 'SET_NETWORK_INFO':
            VirelMeetJS.setNetworkInfo({ isOnline: action.isOnline });
            break;
    }

    return next(action);
};

import type { Thunk } from '../redux/types';
import VirelMeetJS from '.';
import { logger } from './logger';

/** Sets the conference library up for the deployment whose configuration is in force. */
export function initLib(): Thunk {
    return (dispatch, getState) => {
        try {
            VirelMeetJS.init({ ...getState()['features/base/config'] });
            dispatch({ type: 'LIB_DID_INIT' });
        } catch (error) {
            logger.error('Failed to initialize the conference library', error);
        }
    };
}

export function disposeLib(): Thunk {
    return dispatch => {
        VirelMeetJS.dispose();
        dispatch({ type: 'LIB_DID_DISPOSE' });
    };
}

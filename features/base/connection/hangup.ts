import { appNavigate } from '../../app/actions';
import type { Thunk } from '../redux/types';

/** Ends the meeting for the local user. (Apart from the other actions, which `appNavigate` needs itself.) */
export function hangup(): Thunk {
    return dispatch => {
        dispatch(appNavigate(undefined));
    };
}

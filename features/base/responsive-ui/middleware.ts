import type { Middleware } from '../redux/types';
import { setAspectRatio, setReducedUI } from './actions';

export const middleware: Middleware =
    ({ dispatch }) =>
    next =>
    action => {
        const result = next(action);

        if (action.type === 'CLIENT_RESIZED') {
            dispatch(setAspectRatio(action.clientWidth, action.clientHeight));
            dispatch(setReducedUI(action.clientWidth, action.clientHeight));
        }

        return result;
    };

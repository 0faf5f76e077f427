import type { Middleware } from '../base/redux/types';
import { fetchCustomBrandingData } from './actions';

export const middleware: Middleware =
    ({ dispatch }) =>
    next =>
    action => {
        const result = next(action);

        if (action.type === 'SET_CONFIG') {
            dispatch(fetchCustomBrandingData());
        }

        return result;
    };

import { TextInput } from 'react-native';

import type { Middleware } from '../redux/types';
import { setAspectRatio, setReducedUI } from './actions';

export const middleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        const before = getState()['features/base/responsive-ui'];
        const result = next(action);

        if (action.type === 'CLIENT_RESIZED') {
            dispatch(setAspectRatio(action.clientWidth, action.clientHeight));
            // A keyboard that takes most of a low window leaves the field there that is being typed into.
            if (
                before.reducedUI ||
                before.clientWidth !== action.clientWidth ||
                !TextInput.State.currentlyFocusedInput()
            ) {
                dispatch(setReducedUI(action.clientWidth, action.clientHeight));
            }
        }

        return result;
    };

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
            const { clientHeight, clientWidth } = action;
            const isTyping = TextInput.State.currentlyFocusedInput();

            // A keyboard takes height only. It turns no phone, and leaves the field there that is being typed into.
            if (!isTyping || before.clientWidth !== clientWidth || clientWidth < clientHeight) {
                dispatch(setAspectRatio(clientWidth, clientHeight));
            }
            dispatch(setReducedUI(clientWidth, isTyping && !before.reducedUI ? clientWidth : clientHeight));
        }

        return result;
    };

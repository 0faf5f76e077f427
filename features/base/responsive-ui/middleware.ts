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
            // A keyboard takes height only. It turns no phone, and leaves the field there that is being typed into.
            const isKeyboard = before.clientWidth === clientWidth && TextInput.State.currentlyFocusedInput();

            if (!isKeyboard || clientWidth < clientHeight) {
                dispatch(setAspectRatio(clientWidth, clientHeight));
            }
            if (!isKeyboard || before.reducedUI) {
                dispatch(setReducedUI(clientWidth, clientHeight));
            }
        }

        return result;
    };

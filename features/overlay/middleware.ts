import { getRoomName } from '../base/conference/functions';
import { observe } from '../base/redux/functions';
import type { Middleware } from '../base/redux/types';
import { cutCountdownShort, follow } from './actions';

export const middleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        const result = next(action);

        switch (action.type) {
            case 'CONFERENCE_FAILED':
            case 'CONNECTION_FAILED':
            case 'KICKED_OUT':
                // Whoever has hung up meanwhile hears no more of it.
                if (getRoomName(getState())) {
                    dispatch(follow(action.outcome));
                }
                break;
            case 'LOAD_CONFIG_ERROR':
                if (getState()['features/base/config'].error === action.error) {
                    dispatch(follow({ next: 'countdown' }));
                }
                break;
        }

        return result;
    };

export const observers = [
    observe(
        state => state['features/base/net-info'].isOnline,
        (isOnline, { dispatch }) => {
            if (isOnline) {
                dispatch(cutCountdownShort());
            }
        }
    )
];

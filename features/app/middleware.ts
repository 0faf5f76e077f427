import { createConnectionEvent } from '../analytics/events';
import { sendAnalytics } from '../analytics/functions';
import { appWillNavigate } from '../base/app/actions';
import type { ConnectionFailure } from '../base/connection/types';
import type { Middleware, RootState } from '../base/redux/types';
import { reloadNow } from './actions';

const IMMEDIATE_RELOAD_THRESHOLD = 1500;

export const middleware: Middleware = store => next => action => {
    switch (action.type) {
        case 'CONNECTION_FAILED':
            if (isSplitBrain(store.getState(), action.error)) {
                store.dispatch(reloadNow());

                return undefined;
            }
            break;

        case 'SET_ROOM': {
            const result = next(action);

            store.dispatch(appWillNavigate(store.getState()['features/base/app'].app));

            return result;
        }
    }

    return next(action);
};

/** The server sent this client to another machine than the others of its meeting; opening it again brings them together. */
function isSplitBrain(state: RootState, { details, message, name }: ConnectionFailure): boolean {
    if (message !== 'item-not-found' || !details?.shard_changed) {
        return false;
    }
    const { timeEstablished } = state['features/base/connection'];
    const { _immediateReloadThreshold } = state['features/base/config'];
    const threshold =
        typeof _immediateReloadThreshold === 'number' ? _immediateReloadThreshold : IMMEDIATE_RELOAD_THRESHOLD;
    const timeSinceConnectionEstablished = timeEstablished === undefined ? Number.NaN : Date.now() - timeEstablished;
    const splitBrain = !(timeSinceConnectionEstablished > threshold);

    sendAnalytics(
        createConnectionEvent('failed', {
            name,
            message,
            details,
            connectionEstablished: timeEstablished,
            splitBrain,
            timeSinceConnectionEstablished
        })
    );

    return splitBrain;
}

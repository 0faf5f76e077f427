import throttle from 'lodash-es/throttle';

import type { Middleware } from '../redux/types';
import { PersistedStateRegistry } from './PersistedStateRegistry';

const PERSIST_INTERVAL = 2000;

/** Stores what has changed: the first change at once, those that follow it together. */
export const middleware: Middleware = store => {
    const persist = throttle(() => PersistedStateRegistry.persistState(store.getState()), PERSIST_INTERVAL);
    let hasEnded = false;

    return next => action => {
        const before = store.getState();
        const result = next(action);

        if (store.getState() !== before && !hasEnded) {
            persist();
        }
        if (action.type === 'APP_WILL_UNMOUNT' || action.type === 'APP_STATE_CHANGED') {
            // The system may end the client without a further word.
            persist.flush();
        }
        // What still changes here must not lie over what the next client stores.
        hasEnded ||= action.type === 'APP_WILL_UNMOUNT';

        return result;
    };
};

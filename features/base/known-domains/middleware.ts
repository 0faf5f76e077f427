/*
 * Remembers the host of the default deployment when the app starts, and that of each meeting's
 * address when a room is set.
 */
import type { Middleware } from '../redux/types';
import { getDefaultURL } from '../settings/functions';
import { parseURIString } from '../util/uri';
import { addKnownDomains } from './actions';

export const middleware: Middleware = store => next => action => {
    const result = next(action);
    const host =
        action.type === 'APP_WILL_MOUNT'
            ? parseURIString(getDefaultURL(store.getState()))?.host
            : action.type === 'SET_ROOM'
              ? store.getState()['features/base/connection'].locationURL?.host
              : undefined;

    // Without a host nothing is sent. The action sent here yields no host itself, so this doesn't
    // loop.
    if (host) {
        store.dispatch(addKnownDomains(host));
    }

    return result;
};

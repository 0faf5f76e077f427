/*
 * Moves the client between the main room and a visitor node by replacing the configuration,
 * closing the connection, dropping the local tracks and joining anew. Each step is awaited where
 * it takes time, so the join comes last and finds the new configuration.
 */
import { overwriteConfig } from '../config/actions';
import { disconnect } from '../connection/actions';
import type { Thunk } from '../redux/types';
import { destroyLocalTracks } from '../tracks/actions';
import { connectAndJoin } from './join';
import { logger } from './logger';
import { getVisitorOptions } from './options';

/** Takes the user to a visitor node, or without one back to the main room to take part. */
export function redirect(vnode?: string, focusJid?: string, username?: string): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        const options = getVisitorOptions(getState(), vnode, focusJid, username);

        // Nothing has been dispatched yet, so a refused redirect leaves the store as it was.
        if (!options) {
            logger.warn('Not redirected missing params');

            return;
        }
        dispatch(overwriteConfig(options));
        await dispatch(disconnect(true));
        dispatch({ type: 'I_AM_VISITOR_MODE', enabled: Boolean(vnode) });
        await dispatch(destroyLocalTracks());
        await dispatch(connectAndJoin());
    };
}

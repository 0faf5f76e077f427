/*
 * Passes values of a newly set configuration on to the user's settings, and then lets settings and
 * feature flags correct the configuration. On SET_CONFIG the reducer runs first, so that the
 * correction lands on the new state. OVERWRITE_CONFIG touches the settings before it goes on, and
 * only for the flip of the local video.
 */
import omit from 'lodash-es/omit';

import { getFeatureFlag } from '../flags/functions';
import type { Middleware, Store } from '../redux/types';
import { updateSettings } from '../settings/actions';
import { updateConfig } from './actions';
import type { Config } from './types';
import { readOverrides } from './urlOverrides';

export const middleware: Middleware = store => next => action => {
    if (action.type === 'SET_CONFIG') {
        const result = next(action);

        // This is the configuration as dispatched; the reducer normalizes a copy.
        applyToSettings(store, action.config);
        store.dispatch(updateConfig(adjustments(store)));

        return result;
    }
    if (action.type === 'OVERWRITE_CONFIG') {
        keepVideoUnflipped(store, action.config);
    }

    return next(action);
};

/** What the user and the host want otherwise than the deployment. */
function adjustments(store: Store): Config {
    const { disableP2P } = store.getState()['features/base/settings'];
    const resolution = getFeatureFlag(store.getState(), 'resolution');

    // Unset values add no key, so the deployment's stay. A disableP2P of false gives p2p.enabled
    // true, even where the deployment said false.
    return {
        ...(disableP2P !== undefined && { p2p: { enabled: !disableP2P } }),
        ...(resolution !== undefined && { resolution })
    };
}

function applyToSettings(store: Store, config: Config) {
    const { overrides } = store.getState()['features/base/connection'];
    // What only a link wants holds for its meeting.
    const own = omit(config, Object.keys(readOverrides(overrides)));
    // Whole top-level keys were omitted: a link that sets one field of filmstrip keeps the entire
    // section out of the settings.
    const { disableSelfView, filmstrip } = own;

    keepVideoUnflipped(store, own);
    if (disableSelfView !== undefined) {
        store.dispatch(updateSettings({ disableSelfView }));
    }
    if (filmstrip?.stageFilmstripParticipants !== undefined) {
        store.dispatch(updateSettings({ maxStageParticipants: filmstrip.stageFilmstripParticipants }));
    }
}

function keepVideoUnflipped({ dispatch }: Store, { doNotFlipLocalVideo }: Config) {
    if (doNotFlipLocalVideo === true) {
        dispatch(updateSettings({ localFlipX: false }));
    }
}

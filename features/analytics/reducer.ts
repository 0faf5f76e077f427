/*
 * Keeps whether handlers run, the properties waiting for them and the counters, which arrive
 * finished and are replaced as a whole.
 */
import { assign, set } from '../base/redux/functions';
import type { Action } from '../base/redux/types';
import { NO_DURATION } from './durations';
import type { AnalyticsState } from './types';

const INITIAL_STATE: AnalyticsState = {
    initialPermanentProperties: {},
    isInitialized: false,
    localTracksDuration: NO_DURATION
};

export function reducer(state = INITIAL_STATE, action: Action): AnalyticsState {
    switch (action.type) {
        case 'SET_INITIALIZED':
            // Setting the flag keeps the properties, while clearing it empties them, so they don't
            // carry over into the next configuration.
            return assign(state, {
                initialPermanentProperties: action.value ? state.initialPermanentProperties : {},
                isInitialized: action.value
            });
        case 'SET_INITIAL_PERMANENT_PROPERTIES':
            // Merges by key: a later value replaces an earlier one, and other keys stay.
            return set(state, 'initialPermanentProperties', {
                ...state.initialPermanentProperties,
                ...action.properties
            });
        case 'UPDATE_LOCAL_TRACKS_DURATION':
            return set(state, 'localTracksDuration', action.localTracksDuration);
        default:
            return state;
    }
}

/*
 * Holds the list of shared screens, which an update replaces as a whole; other actions leave the
 * state as it is.
 */
import { set } from '../../base/redux/functions';
import type { Action } from '../../base/redux/types';
import type { ExternalApiState } from './types';

export function reducer(state: ExternalApiState = { screenShares: [] }, action: Action): ExternalApiState {
    return action.type === 'SCREEN_SHARE_PARTICIPANTS_UPDATED'
        ? set(state, 'screenShares', action.participantIds)
        : state;
}

/*
 * Builds the actions that change the layout. setTileView is a thunk because it has to look at the
 * state first: where the deployment has no tile view, it dispatches nothing, not even a reset.
 */
import type { Action, Thunk } from '../base/redux/types';
import { isTileViewModeDisabled } from './functions';

/** Without a value the client decides. */
export function setTileView(enabled?: boolean): Thunk {
    return (dispatch, getState) => {
        if (!isTileViewModeDisabled(getState())) {
            dispatch({ type: 'SET_TILE_VIEW', enabled });
        }
    };
}

export const setIsCarmode = (enabled: boolean): Action => ({ type: 'SET_CAR_MODE', enabled });

export const virtualScreenshareParticipantsUpdated = (participantIds: readonly string[]): Action => ({
    type: 'VIRTUAL_SCREENSHARE_REMOTE_PARTICIPANTS_UPDATED',
    participantIds
});

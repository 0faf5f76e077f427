import type { Thunk } from '../base/redux/types';
import { SET_CAR_MODE, SET_TILE_VIEW, VIRTUAL_SCREENSHARE_REMOTE_PARTICIPANTS_UPDATED } from './actionTypes';
import { isTileViewModeDisabled } from './functions';

/** Without a value the client decides. */
export function setTileView(enabled?: boolean): Thunk {
    return (dispatch, getState) => {
        if (!isTileViewModeDisabled(getState)) {
            dispatch({ type: SET_TILE_VIEW, enabled });
        }
    };
}

export const setIsCarmode = (enabled: boolean) => ({ type: SET_CAR_MODE, enabled });

export const virtualScreenshareParticipantsUpdated = (participantIds: readonly string[]) => ({
    type: VIRTUAL_SCREENSHARE_REMOTE_PARTICIPANTS_UPDATED,
    participantIds
});

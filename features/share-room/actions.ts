import { getInviteURL } from '../base/connection/functions';
import type { ActionOf, Dispatch, Thunk } from '../base/redux/types';

/** Offers the meeting's address, or the given one, to the phone's other apps. */
export const beginShareRoom =
    (roomURL?: string): Thunk =>
    (dispatch, getState) => {
        dispatch({ type: 'BEGIN_SHARE_ROOM', roomURL: roomURL || getInviteURL(getState()) });
    };

export const endShareRoom = (roomURL: string, shared: boolean): ActionOf<'END_SHARE_ROOM'> => ({
    type: 'END_SHARE_ROOM',
    roomURL,
    shared
});

export const toggleShareDialog = (visible: boolean): ActionOf<'TOGGLE_SHARE_DIALOG'> => ({
    type: 'TOGGLE_SHARE_DIALOG',
    visible
});

/** Called before an invitation starts: while the share sheet is open, nobody can start another one. */
export function setShareDialogVisiblity(addPeopleFeatureEnabled: boolean, dispatch: Dispatch) {
    if (!addPeopleFeatureEnabled) {
        dispatch(toggleShareDialog(true));
    }
}

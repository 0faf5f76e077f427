import { Share } from 'react-native';

import { APP_NAME } from '../base/config/build';
import { getInviteURL } from '../base/connection/functions';
import { getFeatureFlag } from '../base/flags/functions';
import type { ActionOf, Dispatch, Thunk } from '../base/redux/types';
import { redactURL } from '../base/util/uri';
import { getShareInfoText } from '../invite/texts';
import { logger } from './logger';

/** Offers the meeting's address, or the given one, to the phone's other apps. */
export function beginShareRoom(address?: string): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        const roomURL = address || getInviteURL(getState());
        let shared = false;

        try {
            const withDialIn = getFeatureFlag(getState(), 'invite-dial-in.enabled', true);
            const message = await getShareInfoText(getState(), roomURL, false, !withDialIn);
            const title = `${APP_NAME} Conference`;
            const { action } = await Share.share({ message, title }, { dialogTitle: title, subject: title });

            shared = action === Share.sharedAction;
        } catch (error) {
            logger.error(`Failed to share conference/room URL ${redactURL(roomURL)}:`, error);
        }
        dispatch(endShareRoom(roomURL, shared));
        dispatch(toggleShareDialog(false));
    };
}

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

/*
 * Puts an invitation text for a meeting address before the phone's share sheet. The thunk raises
 * the dialog flag before its first wait, builds the text, opens the sheet if the user is still in
 * the same meeting, and lowers the flag at the end.
 */
import { Share } from 'react-native';

import { APP_NAME } from '../base/config/build';
import { getInviteURL, isAtLocation } from '../base/connection/functions';
import { getFeatureFlag } from '../base/flags/functions';
import type { ActionOf, Thunk } from '../base/redux/types';
import { redactURL } from '../base/util/uri';
import { getShareInfoText } from '../invite/texts';
import { logger } from './logger';

/** Offers the meeting's address, or the given one, to the phone's other apps. */
export function beginShareRoom(address?: string): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        // An empty string falls back to the invite address too, as `||` decides here.
        const roomURL = address || getInviteURL(getState());
        // Taken before the wait, so that the later check compares with the meeting in which the
        // sharing began.
        const { locationURL } = getState()['features/base/connection'];

        dispatch(toggleShareDialog(true));
        try {
            const withDialIn = getFeatureFlag(getState(), 'invite-dial-in.enabled', true);
            const message = await getShareInfoText(getState(), roomURL, false, !withDialIn);

            // Whoever has left the meeting meanwhile shares nothing any more.
            if (isAtLocation(getState(), locationURL)) {
                const title = `${APP_NAME} Conference`;

                await Share.share({ message, title }, { dialogTitle: title, subject: title });
            }
        } catch (error) {
            logger.error(`Failed to share conference/room URL ${redactURL(roomURL)}:`, error);
        }
        // Reached after a failure as well, because the catch doesn't throw again; otherwise the
        // flag would stay up.
        dispatch(toggleShareDialog(false));
    };
}

const toggleShareDialog = (visible: boolean): ActionOf<'TOGGLE_SHARE_DIALOG'> => ({
    type: 'TOGGLE_SHARE_DIALOG',
    visible
});

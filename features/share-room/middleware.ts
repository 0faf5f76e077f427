/*
 * Answers `BEGIN_SHARE_ROOM` by opening the share sheet with the invitation text, once the action
 * has gone through the rest of the chain. When the sheet is done or has failed, the outcome is
 * dispatched first and the dialog flag is lowered after it.
 */
import { Share } from 'react-native';

import { getName } from '../app/functions';
import { getFeatureFlag } from '../base/flags/functions';
import type { Middleware, Store } from '../base/redux/types';
import { redactURL } from '../base/util/uri';
import { getShareInfoText } from '../invite/functions';
import { endShareRoom, toggleShareDialog } from './actions';
import { logger } from './logger';

export const middleware: Middleware = store => next => action => {
    const result = next(action);

    if (action.type === 'BEGIN_SHARE_ROOM') {
        // Not awaited: the dispatch returns at once, and errors from the text or the sheet are
        // caught inside.
        shareRoom(store, action.roomURL);
    }

    return result;
};

async function shareRoom({ dispatch, getState }: Store, roomURL: string) {
    // Stays false when an error skips the assignment below.
    let shared = false;

    try {
        const withDialIn = getFeatureFlag(getState(), 'invite-dial-in.enabled', true);
        const message = await getShareInfoText(getState(), roomURL, false, !withDialIn);
        const title = `${getName()} Conference`;
        const { action } = await Share.share({ message, title }, { dialogTitle: title, subject: title });

        shared = action === Share.sharedAction;
    } catch (error) {
        logger.error(`Failed to share conference/room URL ${redactURL(roomURL)}:`, error);
    }
    dispatch(endShareRoom(roomURL, shared));
    dispatch(toggleShareDialog(false));
}

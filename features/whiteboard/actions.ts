/*
 * Opens, shares, leaves and withdraws the meeting's whiteboard. The board's details live in the
 * store, while being at the board is a matter of navigation, so these actions have to keep the two
 * in step. Opening checks the number of people before it navigates; sharing stores the details
 * here before it publishes them to the conference.
 */
import { createWhiteboardEvent } from '../analytics/events';
import { sendAnalytics } from '../analytics/functions';
import { getCurrentConference } from '../base/conference/functions';
import { hideDialog, hideSheet, openDialog } from '../base/dialog/actions';
import type { Action, Thunk } from '../base/redux/types';
import { navigateRoot } from '../mobile/navigation/rootNavigation';
import { screen } from '../mobile/navigation/routes';
import { showWarningNotification } from '../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE } from '../notifications/constants';
import { WHITEBOARD_ID } from './constants';
import { getCollabServerUrl, isWhiteboardInFront, shouldEnforceUserLimit, shouldNotifyUserLimit } from './functions';
import type { CollabDetails } from './types';

/**
 * Without a place the reducer keeps the one it has, so a board found through another participant
 * stays where it is.
 */
export const setupWhiteboard = (collabDetails: CollabDetails, place?: string): Action => ({
    type: 'SETUP_WHITEBOARD',
    collabDetails,
    place
});

export const notifyWhiteboardLimit = () =>
    showWarningNotification(
        { descriptionKey: 'notify.whiteboardLimitDescription', titleKey: 'notify.whiteboardLimitTitle' },
        NOTIFICATION_TIMEOUT_TYPE.LONG
    );

/** Back to the meeting; who is elsewhere already stays there. */
export function leaveWhiteboard() {
    if (isWhiteboardInFront()) {
        navigateRoot(screen.conference.root);
    }
}

/** Too many people are there for a whiteboard. */
export function restrictWhiteboard(shouldClose = true): Thunk {
    return dispatch => {
        if (shouldClose) {
            leaveWhiteboard();
        }
        dispatch({ type: 'RESET_WHITEBOARD' });
        sendAnalytics(createWhiteboardEvent('restricted'));
    };
}

/** Takes the user to the whiteboard. */
export function openWhiteboard(): Thunk {
    return (dispatch, getState) => {
        if (shouldEnforceUserLimit(getState())) {
            // With false the store forgets the board, but no navigation takes place.
            dispatch(restrictWhiteboard(false));
            dispatch(openDialog('WhiteboardLimitDialog'));

            return;
        }
        // With a limit of 25 the warning comes from 21 people on, since 21 + 5 > 25, and the
        // refusal above from 26. A warning doesn't hold the user back.
        if (shouldNotifyUserLimit(getState())) {
            dispatch(notifyWhiteboardLimit());
        } else {
            sendAnalytics(createWhiteboardEvent('opened'));
        }
        // A refusal shown earlier no longer applies once the check above has passed.
        dispatch(hideDialog('WhiteboardLimitDialog'));
        // What is chosen there would open behind the board.
        dispatch(hideSheet());
        navigateRoot(screen.conference.whiteboard);
    };
}

/** The page has joined its room: the others learn of it. */
export function shareWhiteboard(collabDetails: CollabDetails): Thunk {
    return (dispatch, getState) => {
        dispatch(setupWhiteboard(collabDetails));
        // Without a conference nothing is published, though the details stay in the store. The
        // address is built from the place in the store, if there is one, so sharing again names
        // the same place.
        getCurrentConference(getState())
            ?.getMetadataHandler()
            .setMetadata(WHITEBOARD_ID, { collabServerUrl: getCollabServerUrl(getState()), collabDetails });
    };
}

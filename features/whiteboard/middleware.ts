/*
 * Ties the whiteboard to what happens in the conference. A change of conference clears the board,
 * metadata from others stores its details and opens it, and a growing number of people first
 * brings a warning and then closes it.
 */
import { getConferenceState, observeCurrentConference } from '../base/conference/functions';
import { observe } from '../base/redux/functions';
import type { Observer } from '../base/redux/types';
import { leaveWhiteboard, notifyWhiteboardLimit, openWhiteboard, restrictWhiteboard, setupWhiteboard } from './actions';
import { WHITEBOARD_ID } from './constants';
import {
    isWhiteboardOpen,
    readCollabDetails,
    readPlace,
    shouldEnforceUserLimit,
    shouldNotifyUserLimit
} from './functions';

export const observers: Observer[] = [
    // A board belongs to its meeting.
    observeCurrentConference((_, { dispatch }) => {
        // The reset also drops the place, so the next meeting works out its own.
        leaveWhiteboard();
        dispatch({ type: 'RESET_WHITEBOARD' });
    }),

    // Only news of the whiteboard itself takes people there: they may have left it meanwhile.
    observe(
        state => getConferenceState(state).metadata?.[WHITEBOARD_ID],
        (entry, { dispatch }) => {
            const collabDetails = readCollabDetails(entry?.collabDetails);

            if (collabDetails) {
                // Storing has to come first: if too many people are there, opening clears the
                // details again, and the other order would leave them behind.
                dispatch(setupWhiteboard(collabDetails, readPlace(entry?.collabServerUrl)));
                dispatch(openWhiteboard());
            }
        },
        { deepEquals: true }
    ),

    observe(shouldEnforceUserLimit, (isFull, { dispatch, getState }) => {
        // Without an open board there is nothing to close, however many people join.
        if (isFull && isWhiteboardOpen(getState())) {
            dispatch(restrictWhiteboard());
        }
    }),
    observe(shouldNotifyUserLimit, (isNearlyFull, { dispatch, getState }) => {
        if (isNearlyFull && isWhiteboardOpen(getState())) {
            dispatch(notifyWhiteboardLimit());
        }
    })
];

import type { VirelParticipant } from 'lib-virel-meet';

import { hangup } from '../connection/hangup';
import { openDialog } from '../dialog/actions';
import type { TextReference } from '../dialog/types';
import { getParticipantDisplayName } from '../participants/functions';
import type { Middleware, Thunk } from '../redux/types';
import { conferenceWillLeave } from './actions';
import { KICKED_OUT } from './actionTypes';
import { TRIGGER_READY_TO_CLOSE_REASONS } from './constants';

/** The user reads why the meeting is over; the dialog's only button ends it for them. */
const openEndDialog = (contentKey: TextReference, onSubmit: () => void) =>
    openDialog('MessageDialog', {
        contentKey,
        onSubmit: () => {
            onSubmit();

            return true;
        }
    });

/** The server ended the meeting, for a reason that users should know or for another one. */
export function notifyConferenceFailed(reasonKey: string | undefined, onSubmit: () => void): Thunk {
    return dispatch => {
        if (reasonKey) {
            // Once the failure has reached the state: that closes whatever dialog is open.
            setTimeout(() => dispatch(openEndDialog({ key: reasonKey, params: {} }, onSubmit)), 0);
        } else {
            onSubmit();
        }
    };
}

/** Somebody removed the local user. When it was the user's own second device there is nothing to tell. */
export function notifyKickedOut(participant: VirelParticipant | undefined, onSubmit: () => void): Thunk {
    return (dispatch, getState) => {
        if (!participant || participant.isReplaced()) {
            onSubmit();

            return;
        }
        const participantDisplayName = getParticipantDisplayName(getState, participant.getId());

        dispatch(openEndDialog({ key: 'dialog.kickTitle', params: { participantDisplayName } }, onSubmit));
    };
}

export const getReasonKey = (reason: unknown): string | undefined =>
    Object.entries(TRIGGER_READY_TO_CLOSE_REASONS).find(([, text]) => text === reason)?.[0];

export const kickedOutMiddleware: Middleware =
    ({ dispatch }) =>
    next =>
    action => {
        if (action.type === KICKED_OUT) {
            const { conference, participant } = action;

            // A change of the current conference closes whatever dialog is open, so it has to come first.
            dispatch(conferenceWillLeave(conference));
            dispatch(notifyKickedOut(participant, () => dispatch(hangup())));
        }

        return next(action);
    };

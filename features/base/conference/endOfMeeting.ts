import { appNavigate } from '../../app/actions';
import { openDialog } from '../dialog/actions';
import type { TextReference } from '../dialog/types';
import { VirelConferenceErrors } from '../lib-virel-meet';
import { getParticipantDisplayName } from '../participants/functions';
import type { Middleware, Thunk } from '../redux/types';
import { conferenceWillLeave, leaveOnce } from './actions';
import { TRIGGER_READY_TO_CLOSE_REASONS } from './constants';

/** The user reads why the meeting is over; the dialog's only button leaves it. */
const tellEnd =
    (contentKey: TextReference): Thunk =>
    dispatch => {
        dispatch(
            openDialog('MessageDialog', {
                contentKey,
                onSubmit: () => {
                    dispatch(appNavigate());

                    return true;
                }
            })
        );
    };

/** The server ended the meeting. */
export const destroyedMiddleware: Middleware =
    ({ dispatch }) =>
    next =>
    action => {
        if (action.type === 'CONFERENCE_FAILED' && action.error.name === VirelConferenceErrors.CONFERENCE_DESTROYED) {
            const [reason] = action.error.params;
            const known = Object.entries(TRIGGER_READY_TO_CLOSE_REASONS).find(([, text]) => text === reason);

            if (known) {
                // Once the failure has reached the state: that closes whatever dialog is open.
                setTimeout(() => dispatch(tellEnd(known[0])), 0);
            } else {
                dispatch(appNavigate());
            }
        }

        return next(action);
    };

/** Somebody removed the local user. When it was the user's own second device there is nothing to tell. */
export const kickedOutMiddleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        if (action.type === 'KICKED_OUT') {
            const { conference, participant } = action;
            const participantDisplayName = participant && getParticipantDisplayName(getState(), participant.getId());

            // A change of the current conference closes whatever dialog is open, so it has to come first.
            dispatch(conferenceWillLeave(conference));
            dispatch(leaveOnce(conference));
            if (participant && !participant.isReplaced()) {
                dispatch(tellEnd({ key: 'dialog.kickTitle', params: { participantDisplayName } }));
            } else {
                dispatch(appNavigate());
            }
        }

        return next(action);
    };

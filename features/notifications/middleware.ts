/*
 * Gives notices their lifetime and turns participant actions into notices. Showing a notice passes
 * through here on its way to the reducer and starts a timer, which later dispatches the hiding of
 * the same uid; hiding and clearing stop timers again. Announcements are dispatched from within
 * the handling of another action, before or after it is stored, depending on which state they have
 * to read. The observers empty the queue when the meeting changes or the conference ends.
 */
import { newJwtUserJoined } from '../base/conference/actions';
import { getCurrentConference, observeCurrentConference, observeMeeting } from '../base/conference/functions';
import { PARTICIPANT_ROLE } from '../base/participants/constants';
import {
    getLocalParticipant,
    getParticipantById,
    getParticipantDisplayName,
    isAnnounced
} from '../base/participants/functions';
import type { ActionOf, Middleware, Store } from '../base/redux/types';
import { clearNotifications, hideNotification, showNotification } from './actions';
import { NOTIFICATION_TIMEOUT_TYPE, RAISE_HAND_NOTIFICATION_ID } from './constants';
import { showParticipantJoinedNotification, showParticipantLeftNotification } from './participants';

export const middleware: Middleware = store => {
    /** By the uid of the notice that each will hide. */
    const timers = new Map<string, ReturnType<typeof setTimeout>>();

    function stopTimer(uid: string) {
        clearTimeout(timers.get(uid));
        timers.delete(uid);
    }

    return next => action => {
        switch (action.type) {
            case 'SHOW_NOTIFICATION': {
                const { timeout, uid } = action;

                // A notice shown again must lose its old timer, or that one would hide the new
                // content too early.
                stopTimer(uid);
                // With false or no timeout there is no timer, and the notice stays until it is
                // hidden or cleared.
                if (timeout) {
                    timers.set(
                        uid,
                        setTimeout(() => store.dispatch(hideNotification(uid)), timeout)
                    );
                }
                break;
            }
            case 'HIDE_NOTIFICATION':
                stopTimer(action.uid);
                break;
            case 'CLEAR_NOTIFICATIONS':
                // stopTimer deletes from the map, so the loop walks over a copy of its keys.
                for (const uid of [...timers.keys()]) {
                    stopTimer(uid);
                }
                break;
            case 'PARTICIPANT_JOINED': {
                // Stored first, because the name is looked up by id in the state and the crowd is
                // counted there.
                const result = next(action);

                announceJoin(store, action);

                return result;
            }
            case 'PARTICIPANT_LEFT':
                // Runs before the reducer, while the state still holds the one who leaves and
                // their name can be read.
                announceLeave(store, action);
                break;
            case 'PARTICIPANT_UPDATED':
                announceUpdate(store, action);
                break;
            case 'PARTICIPANTS_PANE_OPEN':
                store.dispatch(hideNotification(RAISE_HAND_NOTIFICATION_ID));
                break;
        }

        return next(action);
    };
};

function announceJoin({ dispatch, getState }: Store, { participant }: ActionOf<'PARTICIPANT_JOINED'>) {
    const state = getState();

    // Participants that arrive before the conference is in the state are not announced, nor is one
    // who takes the place of another.
    if (
        state['features/base/conference'].conference &&
        !participant.local &&
        !participant.isReplacing &&
        isAnnounced(participant)
    ) {
        dispatch(showParticipantJoinedNotification(getParticipantDisplayName(state, participant.id)));
    }
}

/** Once the meeting itself is over, everybody is dropped; that is no news. */
function announceLeave({ dispatch, getState }: Store, { participant: left }: ActionOf<'PARTICIPANT_LEFT'>) {
    const state = getState();
    // Role and name come from the stored participant; the action adds the id and whether the
    // participant is being replaced.
    const participant = getParticipantById(state, left.id);

    if (
        getCurrentConference(state) &&
        participant &&
        !participant.local &&
        !left.isReplaced &&
        isAnnounced(participant)
    ) {
        dispatch(showParticipantLeftNotification(getParticipantDisplayName(state, left.id)));
    }
}

/** Runs before the update is stored, to tell a new role from the old one. */
function announceUpdate({ dispatch, getState }: Store, { participant }: ActionOf<'PARTICIPANT_UPDATED'>) {
    const state = getState();

    if (state['features/base/config'].disableModeratorIndicator) {
        return;
    }
    const { email, id, role } = participant;

    if (email?.includes('virtual')) {
        // Passes on what stands before the @: with the @ at index 4, the first four characters.
        // Without one indexOf gives -1, which Math.max raises to 0; a plain slice to -1 would pass
        // on all but the last character.
        dispatch(newJwtUserJoined(email.slice(0, Math.max(0, email.indexOf('@')))));
    }
    const local = getLocalParticipant(state);

    // The stored role must be set and differ from the new one: going from none to moderator is
    // told, a repeated moderator update or a first role is not.
    if (id === local?.id && local.role && local.role !== role && role === PARTICIPANT_ROLE.MODERATOR) {
        dispatch(showNotification({ titleKey: 'notify.moderator' }, NOTIFICATION_TIMEOUT_TYPE.SHORT));
    }
}

export const observers = [
    // What has been told since the last conference ended is still of use when the same meeting is opened again.
    observeMeeting((_, { dispatch }) => dispatch(clearNotifications())),

    observeCurrentConference((conference, { dispatch }) => {
        // Clearing goes through the middleware as well, so the pending timers stop with it.
        if (!conference) {
            dispatch(clearNotifications());
        }
    })
];

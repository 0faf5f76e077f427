/*
 * Ties side effects to the life of a conference. The middleware passes each action on first and
 * then works from the updated state: a join fits the interface to the screen and starts an
 * interval that looks for the next meeting, and a dismissal or the lack of a current conference
 * stops it. The observer puts away what belonged to the conference before.
 */
import { getCurrentConference, getMeetingAddress, observeCurrentConference } from '../base/conference/functions';
import { hideDialog, hideSheet } from '../base/dialog/actions';
import { pinParticipant, raiseHandClear } from '../base/participants/actions';
import type { Middleware, Store } from '../base/redux/types';
import { setFilmstripEnabled } from '../filmstrip/actions';
import { showSalesforceNotification } from '../salesforce/actions';
import { setToolboxEnabled } from '../toolbox/actions';
import { remindOfNextMeeting } from './reminder';

const REMINDER_INTERVAL = 10000;

export const middleware: Middleware = store => {
    let reminder: ReturnType<typeof setInterval> | undefined;
    /** The meeting in which the user wants no reminders. It may be joined again, after a lost line or in another room. */
    let undisturbed: string | undefined;
    const getMeeting = () => getMeetingAddress(store.getState());

    return next => action => {
        const result = next(action);

        switch (action.type) {
            case 'CONFERENCE_JOINED':
                fitToScreen(store);
                store.dispatch(showSalesforceNotification());
                if (undisturbed !== getMeeting()) {
                    // Keeps a running interval if there is one, since a second would overwrite the
                    // only handle to the first. The first look at the calendar comes ten seconds
                    // after joining.
                    reminder ??= setInterval(() => remindOfNextMeeting(store), REMINDER_INTERVAL);
                }
                break;
            case 'DISMISS_CALENDAR_NOTIFICATION':
                undisturbed = getMeeting();
                break;
            case 'SET_ROOM':
                // The room is already set here, so joining the same address again keeps the
                // dismissal. Going from "talk" to "other" forgets it, and a later return to "talk"
                // brings reminders again.
                if (undisturbed !== getMeeting()) {
                    undisturbed = undefined;
                }
                break;
            case 'SET_REDUCED_UI':
                fitToScreen(store);
                break;
        }
        // Checked after every action, so no particular way of leaving has to be listed. Resetting
        // the handle is what lets the next join start a new interval.
        if (action.type === 'DISMISS_CALENDAR_NOTIFICATION' || !getCurrentConference(store.getState())) {
            clearInterval(reminder);
            reminder = undefined;
        }

        return result;
    };
};

/** A very small screen has room for the large video only. */
function fitToScreen({ dispatch, getState }: Store) {
    const { reducedUI } = getState()['features/base/responsive-ui'];

    dispatch(setToolboxEnabled(!reducedUI));
    dispatch(setFilmstripEnabled(!reducedUI));
}

export const observers = [
    observeCurrentConference((_, { dispatch, getState }, previous) => {
        const { authRequired, membersOnly, passwordRequired } = getState()['features/base/conference'];

        dispatch(pinParticipant());
        dispatch(raiseHandClear());
        // A sheet opened before the first conference is left alone.
        if (previous) {
            dispatch(hideSheet());
        }
        // What asks the user for a way in stays open.
        if (!authRequired && !membersOnly && !passwordRequired) {
            dispatch(hideDialog());
        }
    })
];

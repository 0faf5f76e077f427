/*
 * Turns the calendar into a reminder on screen. Each call reads the state afresh, lets
 * findNextMeeting choose an entry and shows a sticky notification with a button to join and one to
 * stop the reminders. The conference middleware calls it at intervals, so it keeps nothing between
 * calls.
 */
import { getLocalizedDateFormatter } from '../base/i18n/dateUtil';
import { i18nInstance } from '../base/i18n/i18next';
import type { Store } from '../base/redux/types';
import { BUTTON_TYPES } from '../base/ui/constants';
import { isCalendarEnabled } from '../calendar-sync/functions';
import { appNavigate } from '../meeting-entry/actions';
import { showNotification } from '../notifications/actions';
import { CALENDAR_NOTIFICATION_ID, NOTIFICATION_ICON, NOTIFICATION_TIMEOUT_TYPE } from '../notifications/constants';
import { dismissCalendarNotification } from './actions';
import { comparableAddress, findNextMeeting } from './nextMeeting';

/** Tells of another meeting in the user's calendar that runs or is about to start. */
export function remindOfNextMeeting({ dispatch, getState }: Store) {
    const state = getState();

    if (!isCalendarEnabled(state) && state['features/base/responsive-ui'].reducedUI) {
        return;
    }
    // findNextMeeting normalizes the address of each entry before comparing, so the current one
    // has to come in the same form.
    const current = comparableAddress(state['features/base/connection'].locationURL);
    const now = Date.now();
    const meeting = findNextMeeting(state['features/calendar-sync'].events, current, now);

    if (!meeting) {
        return;
    }
    // One value of now serves both the choice and the wording, so they agree: a start two minutes
    // ago reads as ongoing, one in three minutes as next.
    const title = i18nInstance.t(meeting.startDate < now ? 'calendarSync.ongoingMeeting' : 'calendarSync.nextMeeting');

    // Joining uses the entry's own address with its parameters; only the comparison drops them.
    // The uid is the same at each call, while the relative time is worked out anew.
    dispatch(
        showNotification(
            {
                actions: [
                    { labelKey: 'notify.joinMeeting', onPress: () => dispatch(appNavigate(meeting.url)) },
                    {
                        labelKey: 'notify.dontRemindMe',
                        // The middleware answers the dismissal by stopping its interval and
                        // remembering the current meeting.
                        onPress: () => dispatch(dismissCalendarNotification()),
                        type: BUTTON_TYPES.DESTRUCTIVE
                    }
                ],
                description: getLocalizedDateFormatter(meeting.startDate).fromNow(),
                icon: NOTIFICATION_ICON.WARNING,
                title: `${title}: \n${meeting.title}`,
                uid: CALENDAR_NOTIFICATION_ID
            },
            NOTIFICATION_TIMEOUT_TYPE.STICKY
        )
    );
}

import { hideDialog, hideSheet } from '../base/dialog/actions';
import type { ActionOf, Thunk } from '../base/redux/types';
import { navigate } from '../mobile/navigation/conferenceNavigation';
import { screen } from '../mobile/navigation/routes';

/** No more reminders of other meetings until this one ends. */
export const dismissCalendarNotification = (): ActionOf<'DISMISS_CALENDAR_NOTIFICATION'> => ({
    type: 'DISMISS_CALENDAR_NOTIFICATION'
});

/** Closes what lies over the meeting: it may concern people who stay behind. In car mode nothing does. */
export function returnToMeeting(): Thunk {
    return (dispatch, getState) => {
        dispatch(hideSheet());
        dispatch(hideDialog());
        if (!getState()['features/video-layout'].carMode) {
            navigate(screen.conference.main);
        }
    };
}

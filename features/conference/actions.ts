import type { ActionOf } from '../base/redux/types';
import { DISMISS_CALENDAR_NOTIFICATION } from './actionTypes';

/** No more reminders of other meetings until this one ends. */
export const dismissCalendarNotification = (): ActionOf<typeof DISMISS_CALENDAR_NOTIFICATION> => ({
    type: DISMISS_CALENDAR_NOTIFICATION
});

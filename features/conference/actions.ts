import type { ActionOf } from '../base/redux/types';

/** No more reminders of other meetings until this one ends. */
export const dismissCalendarNotification = (): ActionOf<'DISMISS_CALENDAR_NOTIFICATION'> => ({
    type: 'DISMISS_CALENDAR_NOTIFICATION'
});

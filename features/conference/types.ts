import type { DISMISS_CALENDAR_NOTIFICATION } from './actionTypes';

declare module '../base/redux/types' {
    interface Actions {
        [DISMISS_CALENDAR_NOTIFICATION]: {};
    }
}

/*
 * Holds the queue of notices; the order is left to insertNotification, and the timers run in the
 * middleware.
 */
import type { Reducer } from '../base/redux/types';
import { insertNotification } from './queue';
import type { NotificationsState } from './types';

export const reducer: Reducer<NotificationsState> = (state = { notifications: [] }, action) => {
    switch (action.type) {
        case 'SHOW_NOTIFICATION': {
            // Picks out the fields of an entry, so that the action's type does not end up in the
            // queue.
            const { props, timeout, uid } = action;

            return { ...state, notifications: insertNotification(state.notifications, { props, timeout, uid }) };
        }
        case 'HIDE_NOTIFICATION':
            return { ...state, notifications: state.notifications.filter(({ uid }) => uid !== action.uid) };
        case 'CLEAR_NOTIFICATIONS':
            return { ...state, notifications: [] };
        default:
            return state;
    }
};

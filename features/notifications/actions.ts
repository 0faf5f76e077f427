import type { ActionOf } from '../base/redux/types';
import { CLEAR_NOTIFICATIONS, HIDE_NOTIFICATION, SHOW_NOTIFICATION } from './actionTypes';
import { NOTIFICATION_TIMEOUT, NOTIFICATION_TIMEOUT_TYPE, NOTIFICATION_TYPE } from './constants';
import type { NotificationProps, NotificationTimeoutType } from './types';

let lastUid = 0;

export function showNotification(
    props: NotificationProps,
    type: NotificationTimeoutType = NOTIFICATION_TIMEOUT_TYPE.MEDIUM
): ActionOf<typeof SHOW_NOTIFICATION> {
    return {
        type: SHOW_NOTIFICATION,
        props,
        timeout: NOTIFICATION_TIMEOUT[type.toUpperCase() as keyof typeof NOTIFICATION_TIMEOUT],
        uid: props.uid ?? `notification-${++lastUid}`
    };
}

export const showErrorNotification = (props: NotificationProps, type?: NotificationTimeoutType) =>
    showNotification({ ...props, appearance: NOTIFICATION_TYPE.ERROR }, type);

export const showWarningNotification = (props: NotificationProps, type?: NotificationTimeoutType) =>
    showNotification({ ...props, appearance: NOTIFICATION_TYPE.WARNING }, type);

export function hideNotification(uid: string): ActionOf<typeof HIDE_NOTIFICATION> {
    return { type: HIDE_NOTIFICATION, uid };
}

export function clearNotifications(): ActionOf<typeof CLEAR_NOTIFICATIONS> {
    return { type: CLEAR_NOTIFICATIONS };
}

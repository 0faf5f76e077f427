/*
 * Creates the actions that show, hide and clear notices. A notice is known by its uid: whoever
 * passes one in can hide the notice by it later, and the others get a generated one.
 */
import type { ActionOf, Thunk } from '../base/redux/types';
import { NOTIFICATION_TIMEOUT, NOTIFICATION_TIMEOUT_TYPE, NOTIFICATION_TYPE } from './constants';
import type { NotificationAction, NotificationProps, NotificationTimeoutType } from './types';

/**
 * Counted up before use, so the first generated uid is notification-1.
 */
let lastUid = 0;

export function showNotification(
    props: NotificationProps,
    type: NotificationTimeoutType = NOTIFICATION_TIMEOUT_TYPE.MEDIUM
): ActionOf<'SHOW_NOTIFICATION'> {
    // The type is upper-cased to find its entry in NOTIFICATION_TIMEOUT, so each timeout type
    // needs a key there that matches.
    return {
        type: 'SHOW_NOTIFICATION',
        props,
        timeout: NOTIFICATION_TIMEOUT[type.toUpperCase() as keyof typeof NOTIFICATION_TIMEOUT],
        uid: props.uid ?? `notification-${++lastUid}`
    };
}

/**
 * The appearance stands after the spread and so overrides one given in the props.
 */
export const showErrorNotification = (props: NotificationProps, type?: NotificationTimeoutType) =>
    showNotification({ ...props, appearance: NOTIFICATION_TYPE.ERROR }, type);

export const showWarningNotification = (props: NotificationProps, type?: NotificationTimeoutType) =>
    showNotification({ ...props, appearance: NOTIFICATION_TYPE.WARNING }, type);

export function hideNotification(uid: string): ActionOf<'HIDE_NOTIFICATION'> {
    return { type: 'HIDE_NOTIFICATION', uid };
}

/** Does what a button of the notice is for, and closes the notice. */
export const answerNotification =
    (uid: string, { onPress }: NotificationAction): Thunk =>
    dispatch => {
        // Only an exact false keeps the notice open; a handler that returns nothing, or a promise,
        // closes it.
        if (onPress() !== false) {
            dispatch(hideNotification(uid));
        }
    };

export function clearNotifications(): ActionOf<'CLEAR_NOTIFICATIONS'> {
    return { type: 'CLEAR_NOTIFICATIONS' };
}

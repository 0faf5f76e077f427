import type { ButtonType } from '../base/ui/types';
import type { NOTIFICATION_ICON, NOTIFICATION_TIMEOUT_TYPE, NOTIFICATION_TYPE } from './constants';

export type NotificationType = (typeof NOTIFICATION_TYPE)[keyof typeof NOTIFICATION_TYPE];
export type NotificationIcon = (typeof NOTIFICATION_ICON)[keyof typeof NOTIFICATION_ICON];
export type NotificationTimeoutType = (typeof NOTIFICATION_TIMEOUT_TYPE)[keyof typeof NOTIFICATION_TIMEOUT_TYPE];

/** Texts may be given as they are or as catalogue keys with what fills their places. */
export interface NotificationProps {
    appearance?: NotificationType;
    icon?: NotificationIcon;
    title?: string;
    titleKey?: string;
    titleArguments?: Record<string, unknown>;
    description?: string;
    descriptionKey?: string;
    descriptionArguments?: Record<string, unknown>;
    /** The buttons: lists, read place by place. A handler that gives true closes the notice. */
    customActionNameKey?: string[];
    customActionHandler?: (() => unknown)[];
    customActionType?: ButtonType[];
    /** Showing a notice again under its uid changes it in place and starts its time anew. */
    uid?: string;
    /** Whom a notice about people coming or going names so far. */
    names?: string[];
    /** What other displays of notices read. */
    concatText?: boolean;
    hideErrorSupportLink?: boolean;
    maxLines?: number;
    sticky?: boolean;
}

export interface NotificationEntry {
    props: NotificationProps;
    /** Milliseconds until it goes by itself; false keeps it. */
    timeout?: number | false;
    uid: string;
}

export interface NotificationsState {
    /** The queue, its head first. */
    notifications: NotificationEntry[];
}

declare module '../base/redux/types' {
    interface RootState {
        'features/notifications': NotificationsState;
    }
    interface Actions {
        CLEAR_NOTIFICATIONS: {};
        HIDE_NOTIFICATION: { uid: string };
        SHOW_NOTIFICATION: NotificationEntry;
    }
}

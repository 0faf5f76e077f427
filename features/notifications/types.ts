import type { ButtonType } from '../base/ui/types';
import type { NOTIFICATION_ICON, NOTIFICATION_TIMEOUT_TYPE, NOTIFICATION_TYPE } from './constants';

export type NotificationType = (typeof NOTIFICATION_TYPE)[keyof typeof NOTIFICATION_TYPE];
type NotificationIcon = (typeof NOTIFICATION_ICON)[keyof typeof NOTIFICATION_ICON];
export type NotificationTimeoutType = (typeof NOTIFICATION_TIMEOUT_TYPE)[keyof typeof NOTIFICATION_TIMEOUT_TYPE];

/** A button of a notice. */
export interface NotificationAction {
    labelKey: string;
    /** The notice closes after it, unless this gives false. */
    onPress: () => unknown;
    type?: ButtonType;
}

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
    actions?: NotificationAction[];
    /** Showing a notice again under its uid changes it in place and starts its time anew. */
    uid?: string;
    /** Whom a notice about people coming or going names so far. */
    names?: string[];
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

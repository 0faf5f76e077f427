import { NOTIFICATION_TYPE_PRIORITIES } from './constants';
import type { NotificationEntry } from './types';

const priorityOf = ({ props }: NotificationEntry) => NOTIFICATION_TYPE_PRIORITIES[props.appearance ?? ''] ?? 0;

/**
 * Puts a notice into the queue: in its old place when it is there already, else before the first less urgent one, but
 * never before the head, which people are reading.
 */
export function insertNotification(queue: NotificationEntry[], entry: NotificationEntry): NotificationEntry[] {
    const result = [...queue];
    const place = queue.findIndex(({ uid }) => uid === entry.uid);

    if (place >= 0) {
        result[place] = entry;
    } else {
        const before = queue.findIndex((other, index) => index > 0 && priorityOf(other) < priorityOf(entry));

        result.splice(before < 0 ? queue.length : before, 0, entry);
    }

    return result;
}

/**
 * The uid under which the middleware reports a failed password change.
 */
export const LOCK_NOTIFICATION_ID = 'room-lock';

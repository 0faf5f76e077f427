import { INVITE_NOTIFICATION_ID } from '../invite/constants';

/** One notice for each room: what becomes of it takes the place of what was said before. */
export const getNotificationId = (room: string): string => `${INVITE_NOTIFICATION_ID} ${room}`;

/** How often a client that waits for a moderator asks to join again. */
export const WAIT_FOR_OWNER_TIMEOUT_MS = 10000;

/** What a user name looks like. */
export const USERNAME_EXAMPLE = 'user@example.com';

/** Meetings of the hosted service have no accounts to log in with here. */
export const HOSTED_SERVICE_DOMAIN = 'kvorm.meet.quorvane.com';

/** How often a client that waits for a moderator asks to join again. */
export const WAIT_FOR_OWNER_TIMEOUT_MS = 10000;

/** What a user name looks like. */
export const USERNAME_EXAMPLE = 'user@example.com';

/** The command that carries a moderator's layout to everybody. */
export const FOLLOW_ME_COMMAND = 'follow-me';

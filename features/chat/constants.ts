/** Records between a moderator and somebody who waits in the lobby. */
export const LOBBY_CHAT_MESSAGE = 'LOBBY_CHAT_MESSAGE';
export const LOBBY_CHAT_INITIALIZED = 'LOBBY_CHAT_INITIALIZED';

/** What is longer is cut, or it would hold up the phone. */
export const MAX_MESSAGE_LENGTH = 10_000;

/**
 * Names action types as literals, so that comparing an action's type with one can narrow it.
 */
export const CLOSE_CHAT = 'CLOSE_CHAT' as const;
export const OPEN_CHAT = 'OPEN_CHAT' as const;
export const REMOVE_LOBBY_CHAT_PARTICIPANT = 'REMOVE_LOBBY_CHAT_PARTICIPANT' as const;
export const SEND_MESSAGE = 'SEND_MESSAGE' as const;
export const SET_PRIVATE_MESSAGE_RECIPIENT = 'SET_PRIVATE_MESSAGE_RECIPIENT' as const;

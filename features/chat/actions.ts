import type { Participant } from '../base/participants/types';
import type { ActionOf } from '../base/redux/types';

/** With a participant, for talking to them alone. */
export const openChat = (participant?: Participant): ActionOf<'OPEN_CHAT'> => ({ type: 'OPEN_CHAT', participant });

export const closeChat = (): ActionOf<'CLOSE_CHAT'> => ({ type: 'CLOSE_CHAT' });

export const sendMessage = (message: string, ignorePrivacy = false): ActionOf<'SEND_MESSAGE'> => ({
    type: 'SEND_MESSAGE',
    message,
    ignorePrivacy
});

export const setPrivateMessageRecipient = (participant?: Participant): ActionOf<'SET_PRIVATE_MESSAGE_RECIPIENT'> => ({
    type: 'SET_PRIVATE_MESSAGE_RECIPIENT',
    participant
});

export const removeLobbyChatParticipant = (
    removeLobbyChatMessages?: boolean
): ActionOf<'REMOVE_LOBBY_CHAT_PARTICIPANT'> => ({
    type: 'REMOVE_LOBBY_CHAT_PARTICIPANT',
    removeLobbyChatMessages
});

import type { Participant } from '../base/participants/types';
import type { ActionOf } from '../base/redux/types';
import {
    CLOSE_CHAT,
    OPEN_CHAT,
    REMOVE_LOBBY_CHAT_PARTICIPANT,
    SEND_MESSAGE,
    SET_PRIVATE_MESSAGE_RECIPIENT
} from './actionTypes';

/** With a participant, for talking to them alone. */
export const openChat = (participant?: Participant): ActionOf<typeof OPEN_CHAT> => ({ type: OPEN_CHAT, participant });

export const closeChat = (): ActionOf<typeof CLOSE_CHAT> => ({ type: CLOSE_CHAT });

export const sendMessage = (message: string, ignorePrivacy = false): ActionOf<typeof SEND_MESSAGE> => ({
    type: SEND_MESSAGE,
    message,
    ignorePrivacy
});

export const setPrivateMessageRecipient = (
    participant?: Participant
): ActionOf<typeof SET_PRIVATE_MESSAGE_RECIPIENT> => ({ type: SET_PRIVATE_MESSAGE_RECIPIENT, participant });

export const removeLobbyChatParticipant = (
    removeLobbyChatMessages?: boolean
): ActionOf<typeof REMOVE_LOBBY_CHAT_PARTICIPANT> => ({
    type: REMOVE_LOBBY_CHAT_PARTICIPANT,
    removeLobbyChatMessages
});

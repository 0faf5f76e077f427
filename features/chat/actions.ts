import { getCurrentConference } from '../base/conference/functions';
import type { Participant } from '../base/participants/types';
import type { ActionOf, Thunk } from '../base/redux/types';

/** With a participant, for talking to them alone. */
export const openChat = (participant?: Participant): ActionOf<'OPEN_CHAT'> => ({ type: 'OPEN_CHAT', participant });

export const closeChat = (): ActionOf<'CLOSE_CHAT'> => ({ type: 'CLOSE_CHAT' });

/** To the whole room, or to the one whom the user talks to alone. */
export function sendMessage(message: string): Thunk {
    return (_, getState) => {
        const conference = getCurrentConference(getState());
        const recipient = getState()['features/chat'].privateMessageRecipient;

        if (recipient) {
            conference?.sendPrivateTextMessage(recipient.id, message);
        } else {
            conference?.sendTextMessage(message);
        }
    };
}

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

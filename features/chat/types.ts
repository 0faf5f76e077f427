import type { Participant } from '../base/participants/types';

export interface ChatState {
    isOpen: boolean;
    /** Messages go to this participant only. */
    privateMessageRecipient?: Participant;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/chat': ChatState;
    }
    interface Actions {
        CLOSE_CHAT: {};
        OPEN_CHAT: { participant?: Participant };
        REMOVE_LOBBY_CHAT_PARTICIPANT: { removeLobbyChatMessages?: boolean };
        SET_PRIVATE_MESSAGE_RECIPIENT: { participant?: Participant };
    }
}

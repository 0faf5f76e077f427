/** Somebody whom the user writes to alone. */
export interface Recipient {
    id: string;
    name?: string;
    /** One of the two waits in the lobby, where people have ids of their own. */
    lobby?: boolean;
}

export interface ChatMessage {
    /** Good for this client only. */
    messageId: string;
    /** The sender's; none where the conference reports an error. */
    id?: string;
    displayName?: string;
    messageType: 'error' | 'local' | 'remote';
    message: string;
    /** Between two people only. */
    privateMessage?: boolean;
    lobbyChat?: boolean;
    /** The name of the person that the user wrote to alone. */
    recipient?: string;
    /** Milliseconds since the epoch. */
    timestamp: number;
    /** A reaction or a moving picture: nobody has to be told of it. */
    isReaction?: boolean;
}

export interface SendOptions {
    /** Whom it is for; everybody when that is undefined. Where nothing is said, whoever the chat names. */
    recipient?: Recipient;
    /** Don't ask whether this should rather be a private answer. */
    ignorePrivacy?: boolean;
    /** The reader of the field in which the user wrote it: that is empty when this is on its way, be it after a question. */
    field?: string;
    /** Without a line it waits for one. The host sends such messages, since it is not told of a lost line. */
    canWait?: boolean;
}

export interface ChatState {
    /** What the user left unsent, by the reader's id; under '' what is for everybody. */
    drafts: Readonly<Record<string, string>>;
    /** The user sees the chat now. */
    isOpen: boolean;
    /** Of the two tabs, the one with the polls was chosen last. */
    isPollsTabFocused: boolean;
    /** The lobby recipient is written to, and not only kept for later. */
    isLobbyChatActive: boolean;
    lastReadMessageId?: string;
    lobbyMessageRecipient?: Recipient;
    /** Newest first. */
    messages: readonly ChatMessage[];
    privateMessageRecipient?: Recipient;
    /**
     * What was sent to everybody and the room has not brought back yet, oldest first: what the user wrote, and '' for what
     * came from elsewhere.
     */
    underway: readonly string[];
}

export interface LobbyChatStart {
    attendee: Recipient;
    moderator: Recipient;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/chat': ChatState;
    }
    interface Actions {
        ADD_MESSAGE: { message: ChatMessage; hasRead: boolean };
        CLEAR_CHAT_DRAFTS: {};
        CLEAR_MESSAGES: {};
        CLOSE_CHAT: {};
        /** The room brought back, or refused, the oldest message that was underway. */
        MESSAGE_ARRIVED: {};
        MESSAGE_SENT: { draft: string };
        OPEN_CHAT: {};
        REMOVE_LOBBY_CHAT_PARTICIPANT: {};
        /** People who went elsewhere, by their ids, go by these names now. */
        RENAME_SENDERS: { names: ReadonlyMap<string, string> };
        SET_CHAT_DRAFT: { reader: string; text: string };
        SET_IS_POLL_TAB_FOCUSED: { isPollsTabFocused: boolean };
        SET_LOBBY_CHAT_ACTIVE_STATE: { active: boolean };
        SET_LOBBY_CHAT_RECIPIENT: { participant: Recipient };
        SET_PRIVATE_MESSAGE_RECIPIENT: { participant?: Recipient };
    }
}

declare module '../base/dialog/types' {
    interface Dialogs {
        ChatPrivacyDialog: { message: string; options: SendOptions; sender: Recipient };
    }
}

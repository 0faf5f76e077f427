/*
 * Holds what the chat knows: messages with the newest first, unsent drafts by reader, texts that
 * are underway, and whom the user writes to. Texts join underway at its end with MESSAGE_SENT and
 * leave at its front with MESSAGE_ARRIVED, so arrivals have to come in the order of sending. What
 * is left there when the conference fails goes back into the draft for everybody. The cases that
 * set a private recipient end the lobby chat, and those for the lobby drop the private recipient.
 */
import { assign, set } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import type { ChatState } from './types';

const INITIAL_STATE: ChatState = {
    drafts: {},
    isLobbyChatActive: false,
    isOpen: false,
    isPollsTabFocused: false,
    messages: [],
    underway: []
};

export const reducer: Reducer<ChatState> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'ADD_MESSAGE': {
            const { hasRead, message } = action;

            return {
                ...state,
                lastReadMessageId: hasRead ? message.messageId : state.lastReadMessageId,
                messages: [message, ...state.messages]
            };
        }
        case 'RENAME_SENDERS':
            return {
                ...state,
                messages: state.messages.map(message => {
                    // False for local messages and errors, undefined for a sender who is not in
                    // the map. In both cases, and when the name is the same already, the old
                    // message object stays, so that only renamed messages are new ones.
                    const displayName = message.messageType === 'remote' && action.names.get(message.id ?? '');

                    return displayName && displayName !== message.displayName ? { ...message, displayName } : message;
                })
            };
        case 'CLEAR_MESSAGES':
            // Nobody there can be written to from the next meeting.
            return {
                ...INITIAL_STATE,
                drafts: state.drafts,
                isOpen: state.isOpen,
                isPollsTabFocused: state.isPollsTabFocused
            };
        // With underway ['Hello', ''] and the draft 'Ben?' the field gets 'Hello Ben?'. The filter
        // drops the empty entries and a missing draft, which would leave stray spaces. Drafts for
        // single readers stay as they are.
        case 'CONFERENCE_FAILED':
            // What went down with the line stands in the field again.
            return {
                ...state,
                drafts: { ...state.drafts, '': [...state.underway, state.drafts['']].filter(Boolean).join(' ') },
                underway: INITIAL_STATE.underway
            };
        case 'CLEAR_CHAT_DRAFTS':
            return assign(state, { drafts: INITIAL_STATE.drafts, underway: INITIAL_STATE.underway });
        case 'CLOSE_CHAT':
        case 'OPEN_CHAT':
            // The first message is the newest, so everything counts as read, on closing as on
            // opening. Without messages the mark becomes undefined.
            return assign(state, {
                isOpen: action.type === 'OPEN_CHAT',
                lastReadMessageId: state.messages[0]?.messageId
            });
        case 'MESSAGE_ARRIVED':
            return set(state, 'underway', state.underway.slice(1));
        case 'MESSAGE_SENT':
            return set(state, 'underway', [...state.underway, action.draft]);
        case 'SET_PRIVATE_MESSAGE_RECIPIENT':
            return assign(state, { isLobbyChatActive: false, privateMessageRecipient: action.participant });
        case 'SET_CHAT_DRAFT':
            return { ...state, drafts: { ...state.drafts, [action.reader]: action.text } };
        case 'SET_IS_POLL_TAB_FOCUSED':
            return set(state, 'isPollsTabFocused', action.isPollsTabFocused);
        case 'SET_LOBBY_CHAT_RECIPIENT':
            return assign(state, {
                isLobbyChatActive: true,
                lobbyMessageRecipient: action.participant,
                privateMessageRecipient: undefined
            });
        // Keeps lobbyMessageRecipient, so the lobby chat can be left and taken up again with the
        // same person.
        case 'SET_LOBBY_CHAT_ACTIVE_STATE':
            return assign(state, { isLobbyChatActive: action.active, privateMessageRecipient: undefined });
        case 'CONFERENCE_JOINED':
        case 'REMOVE_LOBBY_CHAT_PARTICIPANT':
            return endLobbyChat(state);
        default:
            return state;
    }
};

/** What was said at the lobby stays there. */
const endLobbyChat = (state: ChatState): ChatState =>
    assign(state, {
        isLobbyChatActive: false,
        lobbyMessageRecipient: undefined,
        messages: state.messages.some(({ lobbyChat }) => lobbyChat)
            ? state.messages.filter(({ lobbyChat }) => !lobbyChat)
            : state.messages
    });

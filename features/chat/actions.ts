/*
 * Builds the chat's actions and carries out showing, closing and sending. The plain creators only
 * describe a change, while the thunks read the store, navigate or talk to the conference. Sending
 * passes several checks in turn, and one that fails gives false before anything goes out, so the
 * caller's draft stays where it is.
 */
import { arePollsDisabled, getConferenceState, getCurrentConference } from '../base/conference/functions';
import { hideSheet, openDialog } from '../base/dialog/actions';
import { i18nInstance } from '../base/i18n/i18next';
import { getLocalParticipant, getParticipantDisplayName } from '../base/participants/functions';
import type { Action, Thunk } from '../base/redux/types';
import { getGifUrlOfMessage } from '../gifs/functions';
import { conferenceNavigationRef, goBack, navigate } from '../mobile/navigation/conferenceNavigation';
import { screen } from '../mobile/navigation/routes';
import { leaveWhiteboard } from '../whiteboard/actions';
import { LOBBY_CHAT_MESSAGE } from './constants';
import { findPrivateSender, getChat, getRecipient, getRecipientName, isInMeeting, isReachable } from './functions';
import type { ChatMessage, Recipient, SendOptions } from './types';

const { chat, chatandpolls } = screen.conference;

/**
 * Counts on for as long as the module lives and does not start again with a new meeting, so no two
 * messages added here share an id: message-1, then message-2.
 */
let lastMessage = 0;

export const addMessage = (message: Omit<ChatMessage, 'messageId'>, hasRead: boolean): Action => ({
    type: 'ADD_MESSAGE',
    hasRead,
    message: { ...message, messageId: `message-${++lastMessage}` }
});

/**
 * Keeps the id and name alone, so a lobby mark on the given participant is not carried over.
 * Without a participant the chat is for everybody.
 */
export const setPrivateMessageRecipient = (participant?: Recipient): Action => ({
    type: 'SET_PRIVATE_MESSAGE_RECIPIENT',
    participant: participant && { id: participant.id, name: participant.name }
});

export const setIsPollsTabFocused = (isPollsTabFocused: boolean): Action => ({
    type: 'SET_IS_POLL_TAB_FOCUSED',
    isPollsTabFocused
});

export const setLobbyChatActiveState = (active: boolean): Action => ({ type: 'SET_LOBBY_CHAT_ACTIVE_STATE', active });

/** Shows the chat, or beside it the polls when they were chosen last. The host may ask for it at any time. */
export const showChat = (): Thunk => (dispatch, getState) => {
    leaveWhiteboard();
    dispatch(hideSheet());
    navigate(arePollsDisabled(getState()) ? chat : chatandpolls.main);
};

/** Shows the chat: with a participant for talking to them alone, else with everybody. */
export const openChat =
    (participant?: Recipient): Thunk =>
    dispatch => {
        // Recipient and tab are set before navigating, so the screen finds them in place.
        dispatch(setPrivateMessageRecipient(participant));
        dispatch(setIsPollsTabFocused(false));
        dispatch(showChat());
    };

/** The user sees the chat from now on, or no longer. */
export const setChatVisible =
    (visible: boolean): Thunk =>
    (dispatch, getState) => {
        // A repeated report of the same visibility dispatches nothing.
        if (getChat(getState()).isOpen !== visible) {
            dispatch({ type: visible ? 'OPEN_CHAT' : 'CLOSE_CHAT' });
        }
    };

export const closeChat = (): Thunk => () => {
    // Goes back only when the chat is the current screen; otherwise another screen would be closed
    // in its place.
    const name = conferenceNavigationRef.isReady() && conferenceNavigationRef.getCurrentRoute()?.name;

    if (name === chat || name === chatandpolls.main) {
        goBack();
    }
};

/** Sends a text, or gives false. One for somebody who has left goes to nobody. */
export function sendMessage(message: string, options: SendOptions = {}): Thunk<boolean> {
    return (dispatch, getState) => {
        const { canWait, field, ignorePrivacy } = options;
        const state = getState();
        const conference = getCurrentConference(state);
        // The key counts, not its value: { recipient: undefined } means everybody even while the
        // store names someone, and only a missing key falls back to the store.
        const recipient = 'recipient' in options ? options.recipient : getRecipient(state);

        if (!conference || !(recipient ? isReachable(state, recipient) : isInMeeting(state))) {
            return false;
        }
        if (getConferenceState(state).isInterrupted && !canWait) {
            // It would be lost with the line.
            const reason = i18nInstance.t('dialog.conferenceDisconnectTitle');

            // The newest message comes first in the list, so several attempts in a row leave a
            // single error.
            if (getChat(state).messages[0]?.message !== reason) {
                dispatch(addMessage({ message: reason, messageType: 'error', timestamp: Date.now() }, true));
            }

            return false;
        }
        // Asked only for a message to everybody. The dialog receives the text and the options,
        // which is what a second call with ignorePrivacy needs.
        const sender = recipient || ignorePrivacy ? undefined : findPrivateSender(state);

        if (sender) {
            dispatch(openDialog('ChatPrivacyDialog', { message, options, sender }));

            return false;
        }
        // No message is added to the list in this branch, or it would stand there twice once the
        // room returns it.
        if (!recipient) {
            // The room sends it to everybody, the user included.
            dispatch({ type: 'MESSAGE_SENT', draft: field === undefined ? '' : message });
            conference.sendTextMessage(message);
        } else {
            if (recipient.lobby) {
                conference.sendLobbyMessage({ type: LOBBY_CHAT_MESSAGE, message }, recipient.id);
            } else {
                // The id comes first here, but last in the lobby call above.
                conference.sendPrivateTextMessage(recipient.id, message);
            }
            const { id = '' } = getLocalParticipant(state) ?? {};

            // The user's own copy is added at once and as read. A lobby message is marked
            // lobbyChat instead of privateMessage, never both.
            dispatch(
                addMessage(
                    {
                        displayName: getParticipantDisplayName(state, id),
                        id,
                        isReaction: getGifUrlOfMessage(state, message) !== undefined,
                        lobbyChat: recipient.lobby,
                        message,
                        messageType: 'local',
                        privateMessage: !recipient.lobby,
                        recipient: getRecipientName(state, recipient),
                        timestamp: Date.now()
                    },
                    true
                )
            );
        }
        // An empty string is a valid field, the one for everybody, so this compares with undefined
        // instead of testing for truth.
        if (field !== undefined) {
            dispatch({ type: 'SET_CHAT_DRAFT', reader: field, text: '' });
        }

        return true;
    };
}

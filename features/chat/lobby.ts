import { getCurrentConference } from '../base/conference/functions';
import type { Action, Thunk } from '../base/redux/types';
import { getKnockingParticipants } from '../lobby/functions';
import { setIsPollsTabFocused, setLobbyChatActiveState, showChat } from './actions';
import { LOBBY_CHAT_INITIALIZED } from './constants';
import { getChat } from './functions';
import { addReceivedMessage } from './receive';
import type { LobbyChatStart, Recipient } from './types';

const setRecipient = ({ id, name }: Recipient): Action => ({
    type: 'SET_LOBBY_CHAT_RECIPIENT',
    participant: { id, lobby: true, name }
});

/** A moderator wants to talk to somebody who waits, or goes on talking. */
export function handleLobbyChatInitialized(id: string): Thunk {
    return (dispatch, getState) => {
        const conference = getCurrentConference(getState());
        const attendee = getKnockingParticipants(getState()).find(waiting => waiting.id === id);
        const ownId = conference?.myLobbyUserId();

        if (getChat(getState()).lobbyMessageRecipient?.id === id) {
            dispatch(setLobbyChatActiveState(true));
        } else if (attendee && attendee.chattingWithModerator === ownId) {
            dispatch(setRecipient(attendee));
        } else if (attendee) {
            // Who waits isn't let in yet, and learns no more than this.
            const start = {
                type: LOBBY_CHAT_INITIALIZED,
                attendee: { id, name: attendee.name },
                moderator: { id: ownId, name: 'Moderator' }
            };

            conference?.sendLobbyMessage(start, id);
            // All moderators learn who talks with whom.
            conference?.sendLobbyMessage(start);
            // What the user writes from now on is for this person alone, however slow the line is.
            dispatch(setRecipient(attendee));
        }
    };
}

/** Shows the chat for that. */
export function openLobbyChat(id: string): Thunk {
    return dispatch => {
        dispatch(handleLobbyChatInitialized(id));
        dispatch(setIsPollsTabFocused(false));
        dispatch(showChat());
    };
}

/** A moderator talks to somebody who waits; when that is the user, they learn who it is. */
export function onLobbyChatInitialized({ attendee, moderator }: LobbyChatStart): Thunk {
    return (dispatch, getState) => {
        const ownId = getCurrentConference(getState())?.myLobbyUserId();

        if (ownId && attendee.id === ownId) {
            dispatch(setRecipient(moderator));
        }
    };
}

export function handleLobbyMessageReceived(message: string, id: string): Thunk {
    return (dispatch, getState) => {
        const { lobbyMessageRecipient } = getChat(getState());
        const known =
            lobbyMessageRecipient?.id === id
                ? lobbyMessageRecipient
                : getKnockingParticipants(getState()).find(waiting => waiting.id === id);

        addReceivedMessage({ dispatch, getState }, { displayName: known?.name, id, lobbyChat: true, message });
    };
}

/*
 * Carries the chat between moderators and those who wait over lobby messages. hearLobbyChat
 * attaches one listener per conference and hands messages on by type: text goes to the chat
 * feature, the start and the end of a chat to the helpers below it. Since anybody in the lobby can
 * send these messages, the helpers check the sender or their own state before they change the
 * store. moderatorLeft is the sending side of the end, called by the lobby middleware.
 */
import type { VirelConference } from 'lib-virel-meet';
import { getConferenceState, getCurrentConference } from '../base/conference/functions';
import type { RootState, Store } from '../base/redux/types';
import { LOBBY_CHAT_INITIALIZED, LOBBY_CHAT_MESSAGE } from '../chat/constants';
import { handleLobbyMessageReceived, onLobbyChatInitialized } from '../chat/lobby';
import { showNotification } from '../notifications/actions';
import { LOBBY_NEWS_NOTIFICATION_ID } from '../notifications/constants';
import { getKnockingParticipants } from './functions';
import type { KnockingParticipant } from './types';

const MODERATOR_IN_CHAT_WITH_LEFT = 'MODERATOR_IN_CHAT_WITH_LEFT';

/**
 * Remembers who has a listener, since the lobby can be switched on repeatedly and a second
 * listener would handle each message twice. Being weak, the set doesn't keep a conference alive
 * after the meeting.
 */
const heard = new WeakSet<VirelConference>();

/** Moderators and those who wait can talk, once both sides listen. */
export function hearLobbyChat(conference: VirelConference, store: Store) {
    // Only an explicit false turns the chat off; a missing setting leaves it on.
    if (heard.has(conference) || store.getState()['features/base/config'].lobby?.enableChat === false) {
        return;
    }
    heard.add(conference);
    conference.addLobbyMessageListener((message, senderId) => {
        switch (message?.type) {
            case LOBBY_CHAT_MESSAGE:
                // The content comes from another client, so its type isn't guaranteed.
                if (typeof message.message === 'string') {
                    store.dispatch(handleLobbyMessageReceived(message.message, senderId));
                }
                break;
            case LOBBY_CHAT_INITIALIZED:
                startChat(store, conference, message, senderId);
                break;
            case MODERATOR_IN_CHAT_WITH_LEFT:
                endChatWith(store, message.moderatorId);
                break;
        }
    });
}

/** Only a moderator talks as one: who waits is known to the moderators, and can't speak for others. */
function startChat({ dispatch, getState }: Store, conference: VirelConference, message: any, senderId: string) {
    const { attendee, moderator } = message;
    const waiting = getKnockingParticipants(getState());

    // The named moderator must be the sender, and must not be on the waiting list. The second
    // check stops somebody who waits and names themselves as moderator.
    if (moderator?.id !== senderId || !attendee?.id || waiting.some(({ id }) => id === senderId)) {
        return;
    }
    dispatch({ type: 'SET_LOBBY_PARTICIPANT_CHAT_STATE', participant: attendee, moderator });
    dispatch(onLobbyChatInitialized({ attendee, moderator }));

    const known = waiting.find(({ id }) => id === attendee.id);

    // The notice is for other moderators: the attendee must be on the own waiting list, and
    // whoever started the chat needn't be told.
    if (known && senderId !== conference.myLobbyUserId()) {
        dispatch(
            showNotification({
                titleArguments: { attendee: known.name ?? '', moderator: String(moderator.name ?? '') },
                titleKey: 'lobby.lobbyChatStartedNotification',
                uid: LOBBY_NEWS_NOTIFICATION_ID
            })
        );
    }
}

/** Only who waits is told so. Whoever tells it to a moderator waits, and has no say. */
function endChatWith({ dispatch, getState }: Store, moderatorId: string) {
    const state = getState();

    // The id must be that of the current chat partner, so the departure of another moderator
    // doesn't end this chat.
    if (state['features/lobby'].knocking && state['features/chat'].lobbyMessageRecipient?.id === moderatorId) {
        dispatch({ type: 'REMOVE_LOBBY_CHAT_PARTICIPANT' });
    }
}

/** Frees those who talked with this moderator, and tells them. */
export function moderatorLeft({ dispatch, getState }: Store, moderatorId = '') {
    // Each message goes to one id, so people who talk with another moderator hear nothing.
    for (const { chattingWithModerator, id } of getKnockingParticipants(getState())) {
        if (chattingWithModerator === moderatorId) {
            getConferenceState(getState()).conference?.sendLobbyMessage(
                { type: MODERATOR_IN_CHAT_WITH_LEFT, moderatorId },
                id
            );
        }
    }
    // Comes after the loop, which needs the ties between people and moderators that this action
    // removes.
    dispatch({ type: 'REMOVE_LOBBY_CHAT_WITH_MODERATOR', moderatorId });
}

/** One moderator at a time: whoever talks with this person may come back to it. */
export const showLobbyChatButton = ({ chattingWithModerator }: KnockingParticipant, state: RootState): boolean =>
    state['features/base/config'].lobby?.enableChat !== false &&
    (!chattingWithModerator || chattingWithModerator === getCurrentConference(state)?.myLobbyUserId());

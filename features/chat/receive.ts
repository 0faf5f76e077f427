import type { VirelConference } from 'lib-virel-meet';

import { getCurrentConference } from '../base/conference/functions';
import { i18nInstance } from '../base/i18n/i18next';
import { VirelConferenceErrors, VirelConferenceEvents } from '../base/lib-virel-meet';
import { getNormalizedDisplayName, getOwnIds, getParticipantDisplayName } from '../base/participants/functions';
import type { Store } from '../base/redux/types';
import { playSound } from '../base/sounds/actions';
import { addGif } from '../gifs/actions';
import { getGifDisplayMode, getGifUrlOfMessage } from '../gifs/functions';
import { showNotification } from '../notifications/actions';
import { NOTIFICATION_ICON, NOTIFICATION_TIMEOUT_TYPE } from '../notifications/constants';
import { addMessage } from './actions';
import { MAX_MESSAGE_LENGTH } from './constants';
import { replaceNonUnicodeEmojis } from './emojis';
import { getChat } from './functions';

/** However much people write, the screen stays free: the newest notices take the places of the oldest. */
const MOST_NOTICES = 3;

let notices = 0;

interface Received {
    /** The sender's id. */
    id: string;
    displayName?: string;
    isGuest?: boolean;
    isReaction?: boolean;
    lobbyChat?: boolean;
    message: string;
    privateMessage?: boolean;
    /** There with messages from before the user came. */
    timestamp?: number;
}

/** From here on, what is said in the conference stands in the chat. */
export function hearChat(conference: VirelConference, store: Store) {
    // What a meeting still has to say after its end is not for the next one.
    const isCurrent = () => getCurrentConference(store.getState()) === conference;
    const receive = (received: Received) => {
        if (isCurrent()) {
            receiveText(store, received);
        }
    };

    conference.on(VirelConferenceEvents.MESSAGE_RECEIVED, (id, message, timestamp, displayName, isGuest) => {
        if (id === conference.myUserId() && !timestamp && isCurrent()) {
            store.dispatch({ type: 'MESSAGE_ARRIVED' });
        }
        receive({ displayName, id: id || displayName || '', isGuest, message, timestamp });
    });
    conference.on(VirelConferenceEvents.PRIVATE_MESSAGE_RECEIVED, (id, message, timestamp) =>
        receive({ id, message, privateMessage: true, timestamp })
    );
    conference.on(VirelConferenceEvents.CONFERENCE_ERROR, (name, message = '') => {
        if (name === VirelConferenceErrors.CHAT_ERROR && isCurrent()) {
            store.dispatch({ type: 'MESSAGE_ARRIVED' });
            store.dispatch(addMessage({ message, messageType: 'error', timestamp: Date.now() }, true));
        }
    });
}

function receiveText(store: Store, received: Received) {
    const { dispatch, getState } = store;

    if (typeof received.message !== 'string') {
        return;
    }
    const gifUrl = getGifUrlOfMessage(getState(), received.message);

    if (gifUrl) {
        if (!received.timestamp) {
            dispatch(addGif(received.id, gifUrl));
        }
        if (getGifDisplayMode(getState()) === 'tile') {
            return;
        }
    }
    addReceivedMessage(store, received);
}

/** Stores a message, with a sound and a notice for whoever doesn't see the chat. */
export function addReceivedMessage({ dispatch, getState }: Store, received: Received) {
    const state = getState();
    const { displayName, id, isGuest, lobbyChat, message, privateMessage, timestamp } = received;
    const isReaction = received.isReaction || getGifUrlOfMessage(state, message) !== undefined;
    const { isOpen } = getChat(state);
    // What the user wrote before the line was lost comes back under the id of that time.
    const isOwn = getOwnIds(state).includes(id);
    const hasRead = isOwn || isOpen;
    const sender = getNormalizedDisplayName(displayName) ?? getParticipantDisplayName(state, id);
    const name = isGuest ? `${sender} ${i18nInstance.t('visitors.chatIndicator')}` : sender;
    const text = message.length > MAX_MESSAGE_LENGTH ? `${message.slice(0, MAX_MESSAGE_LENGTH)}…` : message;
    // Of what was said before the user came nobody is told.
    const isNews = !hasRead && !timestamp;

    if (isNews) {
        dispatch(playSound('INCOMING_MSG_SOUND'));
    }
    dispatch(
        addMessage(
            {
                displayName: name,
                id,
                isReaction,
                lobbyChat,
                message: text,
                messageType: isOwn ? 'local' : 'remote',
                privateMessage,
                timestamp: timestamp || Date.now()
            },
            hasRead && !isReaction
        )
    );
    if (
        isNews &&
        !isReaction &&
        !lobbyChat &&
        state['features/base/settings'].userSelectedNotifications?.['notify.chatMessages']
    ) {
        dispatch(
            showNotification(
                {
                    description: replaceNonUnicodeEmojis(text),
                    icon: NOTIFICATION_ICON.MESSAGE,
                    title: name,
                    uid: `chat-message-${++notices % MOST_NOTICES}`
                },
                NOTIFICATION_TIMEOUT_TYPE.MEDIUM
            )
        );
    }
}

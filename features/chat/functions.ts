import { getLocalizedDateFormatter } from '../base/i18n/dateUtil';
import { i18nInstance } from '../base/i18n/i18next';
import { getParticipantById, getParticipantDisplayName } from '../base/participants/functions';
import { derive } from '../base/redux/functions';
import type { RootState } from '../base/redux/types';
import { getKnockingParticipants } from '../lobby/functions';
import type { ChatMessage, Recipient } from './types';

/** How long somebody who wrote privately is thought to wait for a private answer. */
const PRIVACY_WINDOW = 20_000;

export const getChat = (state: RootState) => state['features/chat'];

/** Whom the user writes to alone. What names this person and what sends a message read it here. */
export const getRecipient = (state: RootState): Recipient | undefined => {
    const { isLobbyChatActive, lobbyMessageRecipient, privateMessageRecipient } = getChat(state);

    return (isLobbyChatActive && lobbyMessageRecipient) || privateMessageRecipient;
};

export const getRecipientName = (state: RootState, { id, name }: Recipient): string =>
    name || getParticipantDisplayName(state, id);

/** Who waits in the lobby can't speak to everybody. */
export const isInMeeting = (state: RootState): boolean => !state['features/lobby'].knocking;

export function isReachable(state: RootState, { id, lobby }: Recipient): boolean {
    if (!lobby) {
        return Boolean(getParticipantById(state, id));
    }

    // Who waits can't see whether the moderator is still there.
    return !isInMeeting(state) || getKnockingParticipants(state).some(waiting => waiting.id === id);
}

/** Reactions and moving pictures don't count. */
export const getUnreadCount = derive(
    state => [getChat(state).messages, getChat(state).lastReadMessageId],
    (messages, lastReadMessageId) => {
        const read = messages.findIndex(({ messageId }) => messageId === lastReadMessageId);

        return messages.slice(0, read < 0 ? undefined : read).filter(({ isReaction }) => !isReaction).length;
    }
);

/** Who may expect an answer for them alone, though the user is about to write to everybody. */
export function findPrivateSender(state: RootState): Recipient | undefined {
    const { messages } = getChat(state);
    const [newest] = messages;
    const isAlone = ({ lobbyChat, privateMessage }: ChatMessage) => lobbyChat || privateMessage;

    if (!newest || newest.messageType === 'local') {
        return undefined;
    }
    const { displayName, id, lobbyChat } =
        (isAlone(newest)
            ? newest
            : messages.find(
                  message =>
                      message.messageType !== 'local' &&
                      isAlone(message) &&
                      message.timestamp + PRIVACY_WINDOW > Date.now()
              )) ?? {};
    const sender = id && { id, lobby: lobbyChat, name: displayName };

    return sender && isReachable(state, sender) ? sender : undefined;
}

export const getFormattedTimestamp = ({ timestamp }: ChatMessage): string =>
    getLocalizedDateFormatter(timestamp).format('H:mm');

export const getMessageText = ({ message, messageType }: ChatMessage): string =>
    messageType === 'error' ? i18nInstance.t('chat.error', { error: message }) : message;

export const getPrivateNoticeMessage = ({ messageType, recipient }: ChatMessage): string =>
    i18nInstance.t('chat.privateNotice', {
        recipient: messageType === 'local' ? recipient : i18nInstance.t('chat.you')
    });

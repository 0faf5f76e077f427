/*
 * Draws a single chat message as a bubble: the user's own on the right, others on the left beside
 * an avatar. The neighbours in the list decide which parts appear, so a run by one sender shows
 * its name and avatar once at the top and its time once at the end. The body is a picture when the
 * text still yields an address for one, otherwise text with links and emojis. Private messages
 * also get a notice and, when somebody else wrote them, a button for replying.
 */
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ParticipantAvatar } from '../../base/avatar/components/ParticipantAvatar';
import { useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { LinkifiedText } from '../../base/ui/components/LinkifiedText';
import { GifMessageView } from '../../gifs/components/GifMessageView';
import { getGifUrlOfMessage } from '../../gifs/functions';
import { replaceNonUnicodeEmojis } from '../emojis';
import { getFormattedTimestamp, getMessageText, getPrivateNoticeMessage, isInMeeting } from '../functions';
import type { ChatMessage } from '../types';
import { PrivateChatButton } from './PrivateChatButton';

const { palette, spacing, typography } = AppTheme;

interface Props {
    /** Of several by the same sender in a row. */
    isFirst: boolean;
    /**
     * Puts the time below the bubble. A message that stands alone is both first and last.
     */
    isLast: boolean;
    /**
     * Memo compares this by identity, so a changed message has to be a new object or the old one
     * stays on screen.
     */
    message: ChatMessage;
}

/** One message. It is drawn again when it or the language changes, however many others come. */
export const ChatMessageView = memo(function ChatMessageView({ isFirst, isLast, message }: Props) {
    const { displayName, id, lobbyChat, messageType, privateMessage } = message;
    const isLocal = messageType === 'local';
    // Who waits in the lobby talks to nobody else there.
    const inMeeting = useSelector(isInMeeting);
    // A lobby message counts as private only for those in the meeting. For someone still waiting,
    // the same message looks like an ordinary one, with no notice and no reply button.
    const isAlone = Boolean(privateMessage || (lobbyChat && inMeeting));
    // Text that isn't marked as a reaction is not searched. Where a marked one gives no address,
    // the message is shown as text.
    const gifUrl = useSelector(state => (message.isReaction ? getGifUrlOfMessage(state, message.message) : undefined));

    // Called only for its subscription: the helpers below take no translate function, and without
    // this a memoized message would keep its old language.
    useTranslation();

    // The avatar column keeps its width when it is empty, so the later bubbles of a run line up
    // with the first. In the bubble's style list later entries win: the private or lobby colour
    // covers the one for local or remote.
    return (
        <View style={[styles.row, isFirst && styles.first]}>
            {!isLocal && (
                <View style={styles.avatar}>
                    {isFirst && <ParticipantAvatar displayName={displayName} participantId={id} size={32} />}
                </View>
            )}
            <View style={[styles.details, isLocal && styles.localDetails]}>
                <View
                    style={[
                        styles.bubble,
                        isLocal ? styles.local : styles.remote,
                        messageType === 'error' && styles.error,
                        isAlone && (lobbyChat ? styles.lobby : styles.private)
                    ]}
                >
                    <View style={styles.texts}>
                        {messageType === 'remote' && isFirst && (
                            <Text numberOfLines={1} style={styles.name}>
                                {displayName}
                            </Text>
                        )}
                        {gifUrl ? (
                            <GifMessageView url={gifUrl} />
                        ) : (
                            <LinkifiedText
                                linkStyle={styles.link}
                                style={[styles.text, messageType === 'error' && styles.errorText]}
                            >
                                {replaceNonUnicodeEmojis(getMessageText(message))}
                            </LinkifiedText>
                        )}
                        {isAlone && <Text style={styles.notice}>{getPrivateNoticeMessage(message)}</Text>}
                    </View>
                    {isAlone && !isLocal && id && (
                        <PrivateChatButton isLobbyMessage={lobbyChat} participantID={id} reply styles={replyStyles} />
                    )}
                </View>
                {isLast && <Text style={styles.time}>{getFormattedTimestamp(message)}</Text>}
            </View>
        </View>
    );
});

/**
 * Kept outside the component, so the reply button gets the same object at each drawing.
 */
const replyStyles = {
    iconStyle: { color: palette.icon01, fontSize: 20 },
    style: { justifyContent: 'center', marginLeft: spacing[2], minHeight: 32, paddingHorizontal: spacing[1] }
} as const;

/**
 * The space on the far side limits a bubble's width. For the user's own messages localDetails
 * moves it from right to left, and must follow details in the style list to undo its right
 * padding.
 */
const styles = StyleSheet.create({
    avatar: {
        marginRight: spacing[2],
        width: 32
    },
    bubble: {
        borderRadius: 8,
        flexDirection: 'row',
        maxWidth: '100%',
        paddingHorizontal: 12,
        paddingVertical: spacing[2]
    },
    details: {
        alignItems: 'flex-start',
        flex: 1,
        paddingRight: spacing[5]
    },
    error: {
        backgroundColor: 'rgb(247, 215, 215)'
    },
    errorText: {
        color: palette.text04
    },
    first: {
        marginTop: spacing[2]
    },
    link: {
        color: palette.link01Hover
    },
    lobby: {
        backgroundColor: palette.support06
    },
    local: {
        backgroundColor: palette.ui04,
        borderTopRightRadius: 0
    },
    localDetails: {
        alignItems: 'flex-end',
        paddingLeft: spacing[7],
        paddingRight: 0
    },
    name: {
        ...typography.bodyShortBold,
        color: palette.text02
    },
    notice: {
        ...typography.labelRegular,
        color: palette.text02,
        marginTop: spacing[1]
    },
    private: {
        backgroundColor: palette.support05
    },
    remote: {
        backgroundColor: palette.ui02,
        borderTopLeftRadius: 0
    },
    row: {
        flexDirection: 'row',
        marginTop: 2
    },
    text: {
        ...typography.bodyShortRegularLarge,
        color: palette.text01
    },
    texts: {
        flexShrink: 1
    },
    time: {
        ...typography.labelRegular,
        color: palette.text03,
        marginTop: spacing[1]
    }
});

import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, Text, View } from 'react-native';

import { AppTheme } from '../../base/theme/constants';
import type { ChatMessage } from '../types';
import { ChatMessageView } from './ChatMessageView';

const { palette, spacing, typography } = AppTheme;

const isSameSender = ({ id }: ChatMessage, neighbour?: ChatMessage) => neighbour !== undefined && neighbour.id === id;

/** The newest message at the bottom, where the list begins. */
export function ChatMessageList({ messages }: { messages: readonly ChatMessage[] }) {
    const { t } = useTranslation();
    const list = useRef<FlatList<ChatMessage>>(null);
    const [newest] = messages;

    // What the user writes comes into sight, however far up they were reading.
    useEffect(() => {
        if (newest?.messageType === 'local') {
            list.current?.scrollToOffset({ offset: 0 });
        }
    }, [newest]);

    if (messages.length === 0) {
        return (
            <View style={styles.empty}>
                <Text style={styles.emptyText}>{t('chat.noMessagesMessage')}</Text>
            </View>
        );
    }

    return (
        <FlatList
            bounces={false}
            contentContainerStyle={styles.content}
            data={messages}
            initialNumToRender={20}
            inverted
            keyboardShouldPersistTaps='handled'
            keyExtractor={({ messageId }) => messageId}
            // Who reads further up reads on when something comes below.
            maintainVisibleContentPosition={{ autoscrollToTopThreshold: 100, minIndexForVisible: 0 }}
            ref={list}
            renderItem={({ index, item }) => (
                <ChatMessageView
                    // A run of messages from one sender has the name at its top and the time at its end.
                    isFirst={!isSameSender(item, messages[index + 1])}
                    isLast={!isSameSender(item, messages[index - 1])}
                    message={item}
                />
            )}
            style={styles.list}
            testID='chat.messages'
            windowSize={7}
        />
    );
}

const styles = StyleSheet.create({
    content: {
        paddingHorizontal: spacing[3],
        paddingVertical: spacing[2]
    },
    empty: {
        flex: 1,
        justifyContent: 'center',
        padding: spacing[4]
    },
    emptyText: {
        ...typography.bodyShortRegularLarge,
        color: palette.text03,
        textAlign: 'center'
    },
    list: {
        flex: 1
    }
});

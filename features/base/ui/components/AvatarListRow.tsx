/*
 * Draws one row of a list: the avatar at the left, a bold title with smaller lines under it, and
 * any children at the right end. The press handlers go unchanged to Container, which decides from
 * their presence whether the row takes touches. The row keeps no state of its own, so its parent
 * controls it entirely through the props.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { ParticipantAvatar } from '../../avatar/components/ParticipantAvatar';
import type { Icon } from '../../icons/types';
import { AppTheme } from '../../theme/constants';
import { AVATAR_SIZE } from '../constants';
import { Container } from './Container';

const { palette, spacing } = AppTheme;

export interface ListItem {
    /** The address of a picture, or an icon. */
    avatar?: Icon | string;
    /** Fixes the colour behind the initials. */
    colorBase?: string;
    id?: string;
    /**
     * SectionedItemList puts the item's index before it, so items of one section stay apart even
     * when their keys are equal or absent.
     */
    key?: string;
    /** What stands below the title, one line each. */
    lines?: (string | undefined)[];
    title?: string;
    /**
     * Decides how SectionedItemList treats the row: with it the row can be pressed, without it a
     * plus button appears.
     */
    url?: string;
}

interface Props {
    /**
     * Leaves out the title and the lines, while the avatar and the children stay.
     */
    avatarOnly?: boolean;
    avatarSize?: number;
    avatarStatus?: string;
    children?: ReactNode;
    item: ListItem;
    onLongPress?: () => void;
    onPress?: () => void;
}

export function AvatarListRow({
    avatarOnly,
    avatarSize = AVATAR_SIZE,
    avatarStatus,
    children,
    item: { avatar, colorBase, lines = [], title },
    onLongPress,
    onPress
}: Props) {
    // The text of a line is its React key too, so the lines of one item have to differ. An
    // undefined line draws nothing.
    return (
        <Container onClick={onPress} onLongPress={onLongPress} style={styles.row}>
            <ParticipantAvatar
                colorBase={colorBase}
                displayName={title}
                size={avatarSize}
                status={avatarStatus}
                url={avatar}
            />
            {!avatarOnly && (
                <View style={styles.texts}>
                    <Text numberOfLines={1} style={styles.title}>
                        {title}
                    </Text>
                    {lines.map(
                        line =>
                            line && (
                                <Text key={line} numberOfLines={1} style={styles.line}>
                                    {line}
                                </Text>
                            )
                    )}
                </View>
            )}
            {children}
        </Container>
    );
}

/**
 * The texts take the width that the avatar and the children leave, so a long title is cut rather
 * than pushing the children out.
 */
const styles = StyleSheet.create({
    line: {
        color: 'rgba(255, 255, 255, 0.6)',
        fontSize: 14
    },
    row: {
        alignItems: 'center',
        flexDirection: 'row',
        gap: spacing[3],
        paddingHorizontal: spacing[3],
        paddingVertical: spacing[2]
    },
    texts: {
        alignItems: 'flex-start',
        flex: 1,
        gap: spacing[1]
    },
    title: {
        color: palette.text01,
        fontSize: 16,
        fontWeight: 'bold'
    }
});

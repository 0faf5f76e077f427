/*
 * Turns sections of items into a scrolling list of AvatarListRow rows under headings. Whether an
 * item has a url decides its behaviour: with one, the row itself takes presses; without one, it
 * gets a plus button that reports the item's id. The list keeps no data and no refresh state, so
 * the parent changes what is shown by passing new sections.
 */
import type { ReactElement } from 'react';
import { useTranslation } from 'react-i18next';
import { SectionList, StyleSheet, Text, View } from 'react-native';

import { IconView } from '../../icons/components/IconView';
import { IconArrowDown, IconPlus } from '../../icons/constants';
import { AppTheme } from '../../theme/constants';
import { BUTTON_TYPES } from '../constants';
import { AvatarListRow, type ListItem } from './AvatarListRow';
import { TapShield } from './TapShield';
import { ThemedIconButton } from './ThemedIconButton';

const { palette, spacing, typography } = AppTheme;

export interface Section {
    data: ListItem[];
    key: string;
    title: string;
}

/**
 * Makes a new empty array on each call, so items added to one section don't turn up in another.
 */
export const createSection = (title: string, key: string): Section => ({ data: [], key, title });

interface Props {
    /** Presses have no effect. */
    disabled?: boolean;
    /**
     * Gets the whole item, unlike onPress, which gets the url alone. Both are bound only for items
     * with a url.
     */
    onLongPress?: (item: ListItem) => void;
    onPress?: (url: string) => void;
    /**
     * Also decides whether an empty list shows the hint about pulling.
     */
    onRefresh?: () => void;
    /** For an item without an address, which shows a plus button instead of taking presses. */
    onSecondaryAction?: (id?: string) => void;
    /**
     * Takes the place of the pull hint. A section without items still counts as content because of
     * its heading, so this shows only when sections itself is empty.
     */
    renderListEmptyComponent?: ReactElement;
    sections: Section[];
}

/** Meetings or people under headings; pulling it down refreshes it. */
export function SectionedItemList({
    disabled,
    onLongPress,
    onPress,
    onRefresh,
    onSecondaryAction,
    renderListEmptyComponent,
    sections
}: Props) {
    const { t } = useTranslation();

    // An item without a title gives no row. For { id: '7', title: 'Team' } there is no url, so
    // both handlers are undefined, Container draws a plain View, and the plus button calls
    // onSecondaryAction('7'). The key joins index and item key, as in '0-a'. Since refreshing
    // stays false, the list shows no lasting spinner of its own after a pull.
    return (
        <View style={styles.list}>
            <SectionList
                keyExtractor={(item, index) => `${index}-${item.key}`}
                ListEmptyComponent={renderListEmptyComponent ?? (onRefresh && <PullToRefreshHint />)}
                onRefresh={() => onRefresh?.()}
                refreshing={false}
                renderItem={({ item }) =>
                    item.title ? (
                        <AvatarListRow
                            item={item}
                            onLongPress={item.url && onLongPress && !disabled ? () => onLongPress(item) : undefined}
                            onPress={item.url && onPress && !disabled ? () => onPress(item.url!) : undefined}
                        >
                            {!item.url && (
                                <ThemedIconButton
                                    accessibilityLabel={t('toolbar.accessibilityLabel.invite')}
                                    onPress={() => onSecondaryAction?.(item.id)}
                                    src={IconPlus}
                                    type={BUTTON_TYPES.PRIMARY}
                                />
                            )}
                        </AvatarListRow>
                    ) : null
                }
                renderSectionHeader={({ section }) => (
                    <Text accessibilityRole='header' style={styles.header}>
                        {section.title}
                    </Text>
                )}
                sections={sections}
                style={styles.list}
            />
            {/* The second tap of a double tap that only put the keyboard away would open a meeting. */}
            <TapShield shows={disabled} />
        </View>
    );
}

/**
 * A component of its own, so that it looks up its text only when the list is empty.
 */
function PullToRefreshHint() {
    const { t } = useTranslation();

    return (
        <View style={styles.hint}>
            <Text style={styles.hintText}>{t('sectionList.pullToRefresh')}</Text>
            <IconView color={palette.icon02} size={20} src={IconArrowDown} />
        </View>
    );
}

/**
 * The list style serves both the outer View and the SectionList, so each fills its parent and the
 * list can scroll within it.
 */
const styles = StyleSheet.create({
    header: {
        ...typography.bodyShortBold,
        backgroundColor: palette.ui02,
        color: palette.text02,
        paddingHorizontal: spacing[3],
        paddingVertical: spacing[2]
    },
    hint: {
        alignItems: 'center',
        gap: spacing[2],
        padding: spacing[5]
    },
    hintText: {
        ...typography.bodyShortRegular,
        color: palette.text02
    },
    list: {
        flex: 1
    }
});

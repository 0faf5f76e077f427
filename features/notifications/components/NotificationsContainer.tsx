import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { TITLE_BAR_HEIGHT } from '../../base/ui/constants';
import { hideNotification } from '../actions';
import { type Card, updateCards } from '../cards';
import { areThereNotifications } from '../functions';
import type { NotificationEntry } from '../types';
import { NotificationCard } from './NotificationCard';

const { spacing } = AppTheme;

const NONE: NotificationEntry[] = [];

const TOOLBOX_HEIGHT = spacing[8];

interface Props {
    /** From the toolbar to the lowest card: what stands between them stays in sight. */
    distance?: number;
    /** What the labels at the top of the screen take: none are there most of the time. */
    labelsHeight?: number;
    /** How the uids of the notices to show begin; others wait for the meeting to be in front. */
    only?: string;
    shouldDisplayTileView?: boolean;
    /** Screens that lie over the meeting have bars as high as its own. */
    toolboxVisible?: boolean;
}

/** The queued notices as a stack of cards over the conference screen. The newest is on top; a high stack scrolls. */
export function NotificationsContainer({
    distance = 0,
    labelsHeight = 0,
    only,
    shouldDisplayTileView = false,
    toolboxVisible = true
}: Props) {
    const dispatch = useDispatch();
    const entries = useSelector(state =>
        areThereNotifications(state) ? state['features/notifications'].notifications : NONE
    );
    const insets = useSafeAreaInsets();
    const [cards, setCards] = useState<Card[]>([]);
    const [drawn, setDrawn] = useState(NONE);

    // While it draws, not afterwards: when much happens at once, React would take the repeated drawing for an endless one.
    if (drawn !== entries) {
        setDrawn(entries);
        setCards(updateCards(cards, entries));
    }

    const shown = only ? cards.filter(({ entry }) => entry.uid.startsWith(only)) : cards;

    if (shown.length === 0) {
        return null;
    }
    const place = {
        bottom: insets.bottom + (toolboxVisible ? TOOLBOX_HEIGHT + distance : 0),
        left: insets.left,
        right: insets.right,
        top: insets.top + labelsHeight + (toolboxVisible ? TITLE_BAR_HEIGHT : 0)
    };
    // The names of tiles stand at their lower ends.
    const isAtTop = shouldDisplayTileView || !toolboxVisible;

    return (
        <View pointerEvents='box-none' style={[styles.area, isAtTop && styles.atTop, place]}>
            <ScrollView contentContainerStyle={styles.cards} showsVerticalScrollIndicator={false} style={styles.stack}>
                {shown.map(({ entry, leaving }) => (
                    <NotificationCard
                        {...entry.props}
                        key={entry.uid}
                        leaving={leaving}
                        onDismissed={uid => dispatch(hideNotification(uid))}
                        onFaded={uid => setCards(previous => previous.filter(card => card.entry.uid !== uid))}
                        uid={entry.uid}
                    />
                ))}
            </ScrollView>
        </View>
    );
}

const styles = StyleSheet.create({
    area: {
        justifyContent: 'flex-end',
        position: 'absolute'
    },
    atTop: {
        justifyContent: 'flex-start'
    },
    cards: {
        gap: spacing[2],
        padding: spacing[2]
    },
    stack: {
        alignSelf: 'center',
        flexGrow: 0,
        flexShrink: 1,
        maxWidth: 400 + 2 * spacing[2],
        width: '100%'
    }
});

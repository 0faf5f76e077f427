import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { hideNotification } from '../actions';
import { type Card, updateCards } from '../cards';
import { areThereNotifications } from '../functions';
import type { NotificationEntry } from '../types';
import { NotificationCard } from './NotificationCard';

const { spacing } = AppTheme;

const NONE: NotificationEntry[] = [];

interface Props {
    /** How the uids of the notices to show begin; others wait for the meeting to be in front. */
    only?: string;
}

/**
 * The queued notices as a stack of cards. The newest is on top; a high stack scrolls. It has a place of its own between
 * other parts of a screen, so that it covers none of them.
 */
export function NotificationsContainer({ only }: Props) {
    const dispatch = useDispatch();
    const entries = useSelector(state =>
        areThereNotifications(state) ? state['features/notifications'].notifications : NONE
    );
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

    return (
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
    );
}

const styles = StyleSheet.create({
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

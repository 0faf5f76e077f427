import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';

import type { Dispatch, RootState } from '../../base/redux/types';
import { getClientHeight } from '../../base/responsive-ui/functions';
import { AppTheme } from '../../base/theme/constants';
import { hideNotification } from '../actions';
import { type Card, updateCards } from '../cards';
import { areThereNotifications } from '../functions';
import type { NotificationEntry } from '../types';
import { NotificationCard } from './NotificationCard';

const { spacing } = AppTheme;

const NONE: NotificationEntry[] = [];

/** Room for one card. What doesn't fit on the screen waits for its turn. */
const CARD_HEIGHT = 130;

interface Props {
    shouldDisplayTileView: boolean;
    toolboxVisible: boolean;
}

/** The queued notices as a stack of cards over the conference screen. */
export function NotificationsContainer({ shouldDisplayTileView, toolboxVisible }: Props) {
    const dispatch = useDispatch<Dispatch>();
    const entries = useSelector((state: RootState) =>
        areThereNotifications(state) ? state['features/notifications'].notifications : NONE
    );
    const room = useSelector((state: RootState) => Math.max(1, Math.floor(getClientHeight(state) / CARD_HEIGHT) - 1));
    const [cards, setCards] = useState<Card[]>([]);

    useEffect(() => setCards(previous => updateCards(previous, entries.slice(0, room))), [entries, room]);

    const place = toolboxVisible ? styles.aboveToolbox : shouldDisplayTileView ? styles.atBottom : styles.atTop;

    return (
        <SafeAreaView edges={['left', 'right']} pointerEvents='box-none' style={[styles.stack, place]}>
            {cards.map(({ entry, leaving }) => (
                <NotificationCard
                    {...entry.props}
                    key={entry.uid}
                    leaving={leaving}
                    onDismissed={uid => dispatch(hideNotification(uid))}
                    onFaded={uid => setCards(previous => previous.filter(card => card.entry.uid !== uid))}
                    uid={entry.uid}
                />
            ))}
        </SafeAreaView>
    );
}

const styles = StyleSheet.create({
    aboveToolbox: {
        bottom: spacing[8]
    },
    atBottom: {
        bottom: 0
    },
    atTop: {},
    stack: {
        alignItems: 'center',
        gap: spacing[2],
        left: 0,
        padding: spacing[2],
        position: 'absolute',
        right: 0
    }
});

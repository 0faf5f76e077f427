/*
 * Lists the rooms other than the one the user is in, with buttons above the list for assigning
 * people and for leaving, and a footer button that adds a room. What is shown comes from selectors
 * over the store and presses dispatch actions, so the screen holds no state of its own. Each
 * button asks its own selector whether to appear, so the list stays visible to somebody who may
 * use none of them.
 */
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, Text, View } from 'react-native';

import { createBreakoutRoomsEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { autoAssignToBreakoutRooms, createBreakoutRoom, moveToRoom } from '../actions';
import {
    areBreakoutRoomsSupported,
    getBreakoutRooms,
    getCurrentRoomId,
    isAddBreakoutRoomButtonVisible,
    isAutoAssignParticipantsVisible,
    isInBreakoutRoom
} from '../functions';
import { CollapsibleRoom } from './CollapsibleRoom';

/** The other rooms of the meeting, with who is in them. */
export function BreakoutRoomsScreen() {
    const { t } = useTranslation();
    const isSupported = useSelector(areBreakoutRoomsSupported);
    const currentRoomId = useSelector(getCurrentRoomId);
    const rooms = useSelector(getBreakoutRooms);
    // Without support the filter drops all rooms, so the empty text shows. With rooms daily, a and
    // b and the user in a, daily and b remain. The numeric option puts "Room 2" before "Room 10",
    // and a room without a name sorts ahead of named ones.
    const others = Object.values(rooms)
        .filter(({ id }) => isSupported && id !== currentRoomId)
        .sort((a, b) => (a.name ?? '').localeCompare(b.name ?? '', undefined, { numeric: true }));

    return (
        <ScreenContainer footerComponent={() => <NewRoomButton />}>
            <FlatList
                contentContainerStyle={styles.list}
                data={others}
                keyExtractor={({ id }) => id}
                ListEmptyComponent={<Text style={styles.empty}>{t('breakoutRooms.none')}</Text>}
                ListHeaderComponent={<RoomButtons />}
                renderItem={({ item }) => <CollapsibleRoom room={item} />}
            />
        </ScreenContainer>
    );
}

/**
 * At most one of the two buttons shows: assigning is ruled out inside a breakout room, and leaving
 * requires being in one.
 */
function RoomButtons() {
    const dispatch = useDispatch();
    const canAssign = useSelector(isAutoAssignParticipantsVisible);
    const canLeave = useSelector(isInBreakoutRoom);

    return (
        <View style={styles.buttons}>
            {canAssign && (
                <ThemedButton
                    labelKey='breakoutRooms.actions.autoAssign'
                    onClick={() => dispatch(autoAssignToBreakoutRooms())}
                    type={BUTTON_TYPES.TERTIARY}
                />
            )}
            {canLeave && (
                <ThemedButton
                    labelKey='breakoutRooms.actions.leaveBreakoutRoom'
                    onClick={() => {
                        sendAnalytics(createBreakoutRoomsEvent('leave'));
                        // Without an argument the move leads back to the main room, so its id need
                        // not be looked up.
                        dispatch(moveToRoom());
                    }}
                    type={BUTTON_TYPES.DESTRUCTIVE}
                />
            )}
        </View>
    );
}

function NewRoomButton() {
    const dispatch = useDispatch();

    // The hook is the condition itself and not inside a branch, so it runs on each render as React
    // requires.
    return useSelector(isAddBreakoutRoomButtonVisible) ? (
        <ThemedButton
            labelKey='breakoutRooms.actions.add'
            onClick={() => dispatch(createBreakoutRoom())}
            style={styles.footer}
            type={BUTTON_TYPES.SECONDARY}
        />
    ) : null;
}

const { palette, spacing, typography } = AppTheme;

/**
 * The components above use these styles only when they render, by which time the whole module has
 * been evaluated.
 */
const styles = StyleSheet.create({
    buttons: {
        gap: spacing[3],
        paddingHorizontal: spacing[3]
    },
    empty: {
        ...typography.bodyLongRegular,
        color: palette.text02,
        padding: spacing[4],
        textAlign: 'center'
    },
    footer: {
        margin: spacing[3]
    },
    list: {
        paddingVertical: spacing[3]
    }
});

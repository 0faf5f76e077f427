/*
 * Draws one room as a header that folds and unfolds the rows of its occupants, and opens bottom
 * sheets for acting on the room or on a person. Folding is local to each entry, while the room
 * itself comes from the parent. The sheets are opened by name with ids instead of the room object,
 * so the room's sheet reads current data from the store and can notice when the room is gone.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { openSheet } from '../../base/dialog/actions';
import { IconView } from '../../base/icons/components/IconView';
import { IconArrowDown, IconArrowUp, IconDotsHorizontal } from '../../base/icons/constants';
import { ParticipantEntry } from '../../base/participants/components/ParticipantEntry';
import { getOccupantId, isLocalParticipantModerator, isParticipantModerator } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { Container } from '../../base/ui/components/Container';
import { ThemedIconButton } from '../../base/ui/components/ThemedIconButton';
import type { BreakoutRoom } from '../types';

const { palette, spacing, typography } = AppTheme;

/** A room with who is in it. A long press, or the button, tells what can be done with it. */
export function CollapsibleRoom({ room }: { room: BreakoutRoom }) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    // Starts unfolded. The screen's list keys its entries by room id, so an update of the rooms
    // leaves a mounted entry folded or unfolded as it was.
    const [isFolded, setFolded] = useState(false);
    // Using || gives the main room's label to an empty name as well as to a missing one.
    const name = room.name || t('breakoutRooms.mainRoom');
    // A room without a participants map counts as empty, which shows (0) and no rows.
    const participants = Object.values(room.participants ?? {});
    // Shared by the long press and the dots button, so both lead to the same sheet.
    const showActions = () => dispatch(openSheet('RoomActionsSheet', { roomId: room.id }));

    return (
        <View>
            <View style={styles.title}>
                <Container
                    accessibilityState={{ expanded: !isFolded }}
                    onClick={() => setFolded(!isFolded)}
                    onLongPress={showActions}
                    style={styles.name}
                    testID={`room-${room.id}`}
                >
                    <IconView color={palette.icon01} size={18} src={isFolded ? IconArrowDown : IconArrowUp} />
                    <Text numberOfLines={1} style={styles.text}>
                        {name}
                    </Text>
                    <Text style={[styles.text, styles.count]}>({participants.length})</Text>
                </Container>
                <ThemedIconButton
                    accessibilityLabel={`${name}: ${t('breakoutRooms.actions.more')}`}
                    color={palette.icon01}
                    onPress={showActions}
                    src={IconDotsHorizontal}
                    testID={`roomActions-${room.id}`}
                />
            </View>
            {!isFolded &&
                participants.map(({ displayName, jid, role }) => (
                    <RoomParticipantRow
                        displayName={displayName}
                        isModerator={isParticipantModerator({ role })}
                        jid={jid}
                        key={jid}
                        roomId={room.id}
                    />
                ))}
        </View>
    );
}

interface RowProps {
    displayName?: string;
    isModerator: boolean;
    /**
     * Serves as the row's key and as the person's identity in the sheet, while the avatar entry
     * gets the shorter id that getOccupantId takes from it.
     */
    jid: string;
    /**
     * Where the person is now. The sheet leaves this room out of its choices, and the middleware
     * uses it to close the sheet once the person is no longer there.
     */
    roomId: string;
}

/** Moderators can send this person to another room. */
function RoomParticipantRow({ displayName, isModerator, jid, roomId }: RowProps) {
    const dispatch = useDispatch();
    const defaultName = useSelector(state => state['features/base/config'].defaultRemoteDisplayName);
    const canSend = useSelector(isLocalParticipantModerator);
    // Falls back from the person's own name to the configured default and then to an empty string,
    // since the sheet's props require a string. With no own name and a default of "Guest", both
    // the row and the sheet show "Guest".
    const participantName = displayName || defaultName || '';

    // For somebody who is not a moderator onPress is undefined, so the row gets no handler instead
    // of one that does nothing.
    return (
        <ParticipantEntry
            displayName={participantName}
            isModerator={isModerator}
            onPress={
                canSend
                    ? () => dispatch(openSheet('SendToRoomSheet', { participantJid: jid, participantName, roomId }))
                    : undefined
            }
            participantId={getOccupantId(jid)}
            testID={`occupant-${jid}`}
        />
    );
}

/**
 * The name and its container may shrink but the count may not, so a long name is cut to one line
 * while the number of people stays readable.
 */
const styles = StyleSheet.create({
    count: {
        flexShrink: 0
    },
    name: {
        alignItems: 'center',
        flexDirection: 'row',
        flexGrow: 1,
        flexShrink: 1,
        gap: spacing[2],
        minHeight: spacing[7],
        paddingHorizontal: spacing[3]
    },
    text: {
        ...typography.bodyShortBoldLarge,
        color: palette.text01,
        flexShrink: 1
    },
    title: {
        alignItems: 'center',
        flexDirection: 'row',
        paddingRight: spacing[4]
    }
});

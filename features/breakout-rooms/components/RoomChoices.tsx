/*
 * Shows a heading and a button for each room that a person can be sent to, for use inside a menu
 * about that person. A press reports the event, dispatches the sending and then calls the
 * afterClick that the surrounding menu supplied. Closing is thus left to that menu, and this code
 * needs no knowledge of where it is shown.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { createBreakoutRoomsEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { bottomSheetStyles } from '../../base/dialog/constants';
import { IconRingGroup } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { ToolbarItem } from '../../base/toolbox/components/ToolbarItem';
import { sendParticipantToRoom } from '../actions';
import { getBreakoutRooms } from '../functions';
import type { BreakoutRoom } from '../types';

interface Props {
    afterClick: () => void;
    /**
     * Handed unchanged to sendParticipantToRoom. SendToRoomSheet passes the person's jid here, not
     * the short occupant id.
     */
    participantId: string;
    /** Where this person is. */
    roomId?: string;
}

/** The rooms that somebody can be sent to. */
export function RoomChoices({ roomId, ...button }: Props) {
    const { t } = useTranslation();
    // Includes the main room, so people can be sent back there. When roomId is left out no room
    // matches it, and all rooms are offered.
    const rooms = Object.values(useSelector(getBreakoutRooms));

    return (
        <>
            <Text style={styles.heading}>{t('breakoutRooms.actions.sendToBreakoutRoom')}</Text>
            {rooms.map(room => room.id !== roomId && <SendToRoomMenuButton key={room.id} room={room} {...button} />)}
        </>
    );
}

function SendToRoomMenuButton({ afterClick, participantId, room }: Omit<Props, 'roomId'> & { room: BreakoutRoom }) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    // The same fallback as in CollapsibleRoom, so a room carries one label in the list and in the
    // menu.
    const name = room.name || t('breakoutRooms.mainRoom');

    return (
        <ToolbarItem
            accessibilityLabel={`${t('breakoutRooms.actions.sendToBreakoutRoom')} ${name}`}
            icon={IconRingGroup}
            label={name}
            onClick={() => {
                sendAnalytics(createBreakoutRoomsEvent('send.participant.to.room'));
                dispatch(sendParticipantToRoom(participantId, room.id));
                afterClick();
            }}
            styles={bottomSheetStyles.buttons}
            testID={`sendTo-${room.id}`}
        />
    );
}

const { palette, spacing, typography } = AppTheme;

const styles = StyleSheet.create({
    heading: {
        ...typography.bodyShortRegularLarge,
        color: palette.text02,
        paddingHorizontal: spacing[3],
        paddingVertical: spacing[2]
    }
});

/*
 * Lists the breakout rooms under a heading, with one button for each room other than the
 * participant's own. What remains of the props is handed on to the buttons, which do the sending.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { getBreakoutRooms } from '../../breakout-rooms/functions';
import { SendToRoomMenuButton } from './participantButtons';

interface Props {
    afterClick: () => void;
    participantId: string;
    /** Where this person is. */
    roomId?: string;
}

/** The rooms that somebody can be sent to. */
export function RoomChoices({ roomId, ...button }: Props) {
    const { t } = useTranslation();
    // Object.values stays outside the selector: inside, it would return a new array each time and
    // cause needless renders.
    const rooms = Object.values(useSelector(getBreakoutRooms));

    // Without a roomId no room is left out.
    return (
        <>
            <Text style={styles.heading}>{t('breakoutRooms.actions.sendToBreakoutRoom')}</Text>
            {rooms.map(room => room.id !== roomId && <SendToRoomMenuButton key={room.id} room={room} {...button} />)}
        </>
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

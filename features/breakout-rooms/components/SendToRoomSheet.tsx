import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { hideSheet } from '../../base/dialog/actions';
import { BottomSheet } from '../../base/dialog/components/BottomSheet';
import { getOccupantId } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { ParticipantMenuHeader } from '../../video-menu/components/ParticipantMenuHeader';
import { SendToRoomMenuButton } from '../../video-menu/components/participantButtons';
import { getBreakoutRooms } from '../functions';

interface Props {
    participantJid: string;
    participantName: string;
    /** Where this person is. */
    roomId: string;
}

export function SendToRoomSheet({ participantJid, participantName, roomId }: Props) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const rooms = Object.values(useSelector(getBreakoutRooms));

    return (
        <BottomSheet
            renderHeader={() => (
                <ParticipantMenuHeader displayName={participantName} participantId={getOccupantId(participantJid)} />
            )}
        >
            <Text style={styles.heading}>{t('breakoutRooms.actions.sendToBreakoutRoom')}</Text>
            {rooms.map(
                room =>
                    room.id !== roomId && (
                        <SendToRoomMenuButton
                            afterClick={() => dispatch(hideSheet())}
                            key={room.id}
                            participantId={participantJid}
                            room={room}
                        />
                    )
            )}
        </BottomSheet>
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

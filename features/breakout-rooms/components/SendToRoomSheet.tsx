import { hideSheet } from '../../base/dialog/actions';
import { BottomSheet } from '../../base/dialog/components/BottomSheet';
import { getOccupantId } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ParticipantMenuHeader } from '../../video-menu/components/ParticipantMenuHeader';
import { RoomChoices } from '../../video-menu/components/RoomChoices';
import { getBreakoutRooms } from '../functions';
import { useSheetWhile } from '../hooks';

interface Props {
    participantJid: string;
    participantName: string;
    /** Where this person is. */
    roomId: string;
}

/** It goes when this person does, also to another room. */
export function SendToRoomSheet({ participantJid, participantName, roomId }: Props) {
    const dispatch = useDispatch();
    const isThere = useSelector(state =>
        Object.values(getBreakoutRooms(state)[roomId]?.participants ?? {}).some(({ jid }) => jid === participantJid)
    );

    useSheetWhile(isThere);

    return (
        <BottomSheet
            renderHeader={() => (
                <ParticipantMenuHeader displayName={participantName} participantId={getOccupantId(participantJid)} />
            )}
        >
            <RoomChoices afterClick={() => dispatch(hideSheet())} participantId={participantJid} roomId={roomId} />
        </BottomSheet>
    );
}

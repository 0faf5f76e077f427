/*
 * Wraps the room choices in a bottom sheet headed by the person concerned, and hides the sheet
 * after a choice.
 */
import { hideSheet } from '../../base/dialog/actions';
import { BottomSheet } from '../../base/dialog/components/BottomSheet';
import { ParticipantMenuHeader } from '../../base/participants/components/ParticipantMenuHeader';
import { getOccupantId } from '../../base/participants/functions';
import { useDispatch } from '../../base/redux/hooks';
import { RoomChoices } from './RoomChoices';

interface Props {
    /**
     * Used in two forms: the header gets the occupant id taken from it, while RoomChoices gets the
     * whole jid as participantId. The middleware also matches on it to close this sheet when the
     * person leaves.
     */
    participantJid: string;
    participantName: string;
    /** Where this person is. */
    roomId: string;
}

/** Where a moderator can send somebody who is in another room. */
export function SendToRoomSheet({ participantJid, participantName, roomId }: Props) {
    const dispatch = useDispatch();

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

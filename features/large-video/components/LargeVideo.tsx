import { getParticipantById, isLocalScreenshareParticipant } from '../../base/participants/functions';
import { useSelector } from '../../base/redux/hooks';
import { getClientHeight, getClientWidth } from '../../base/responsive-ui/functions';
import { isLocalVideoTrackDesktop } from '../../base/tracks/functions';
import { fitAvatar } from '../functions';
import { ParticipantView } from './ParticipantView';

interface Props {
    /** How much of its lower end is covered: an avatar stands above that. */
    coveredBelow?: number;
    onClick?: () => void;
}

/** The participant who matters most, over the whole screen. */
export function LargeVideo({ coveredBelow, onClick }: Props) {
    const participantId = useSelector(state => state['features/large-video'].participantId ?? '');
    const height = useSelector(getClientHeight);
    const width = useSelector(getClientWidth);
    // One's own shared screen would show itself in itself without end.
    const disableVideo = useSelector(state => {
        const participant = getParticipantById(state, participantId);

        return (
            isLocalScreenshareParticipant(participant) ||
            (Boolean(participant?.local) && isLocalVideoTrackDesktop(state))
        );
    });
    const { avatarSize, hasRoomForText } = fitAvatar(height, width);

    return (
        <ParticipantView
            avatarSize={avatarSize}
            coveredBelow={coveredBelow}
            disableVideo={disableVideo}
            onPress={onClick}
            participantId={participantId}
            testHintId='org.virel.meet.LargeVideo'
            useConnectivityInfoLabel={hasRoomForText}
            zOrder={0}
            zoomEnabled
        />
    );
}

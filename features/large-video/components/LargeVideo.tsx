import { StyleSheet, View } from 'react-native';

import {
    getParticipantById,
    isLocalScreenshareParticipant,
    isSharedVideoParticipant
} from '../../base/participants/functions';
import { useSelector } from '../../base/redux/hooks';
import { getClientHeight, getClientWidth } from '../../base/responsive-ui/functions';
import { isLocalVideoTrackDesktop } from '../../base/tracks/functions';
import { Container } from '../../base/ui/components/Container';
import type { Size } from '../../filmstrip/types';
import { SharedVideoView } from '../../shared-video/components/SharedVideoView';
import { fitAvatar } from '../functions';
import { ParticipantView } from './ParticipantView';

const AVATAR_MARGIN = 8;
/** A smaller avatar, such as above an open keyboard, would be a dot. */
const SMALLEST_AVATAR = 24;

interface Props {
    /** The height of the bars above and below it, while they are there. */
    barHeight?: number;
    /** How much of its upper and lower end is covered besides the bars: an avatar stands between. */
    coveredAbove?: number;
    coveredBelow?: number;
    onClick?: () => void;
    /** Where it doesn't fill the screen. */
    size?: Size;
}

/** The participant who matters most, over the whole screen, or between the bars while they are there. */
export function LargeVideo({ barHeight = 0, coveredAbove = 0, coveredBelow = 0, onClick, size }: Props) {
    const participantId = useSelector(state => state['features/large-video'].participantId ?? '');
    const isSharedVideo = useSelector(state => isSharedVideoParticipant(getParticipantById(state, participantId)));
    const clientHeight = useSelector(getClientHeight);
    const clientWidth = useSelector(getClientWidth);
    // One's own shared screen would show itself in itself without end.
    const disableVideo = useSelector(state => {
        const participant = getParticipantById(state, participantId);

        return (
            isLocalScreenshareParticipant(participant) ||
            (Boolean(participant?.local) && isLocalVideoTrackDesktop(state))
        );
    });
    const { avatarSize, hasRoomForText } = fitAvatar(clientHeight, clientWidth);
    const { height, width } = size ?? { height: clientHeight - 2 * barHeight, width: clientWidth };
    const room = Math.min(height - coveredAbove - coveredBelow, width) - 2 * AVATAR_MARGIN;
    const fittedSize = room < SMALLEST_AVATAR ? 0 : Math.min(avatarSize, room);
    const rest = height - coveredBelow - fittedSize;

    if (isSharedVideo) {
        return (
            <View style={{ flex: 1, paddingVertical: barHeight }}>
                {/* Behind the player, and not around it: a phone tells a parent of the taps on a web view, too. */}
                <Container onClick={onClick} style={StyleSheet.absoluteFill} touchFeedback={false} />
                <SharedVideoView />
            </View>
        );
    }

    return (
        <View style={{ flex: 1, paddingVertical: barHeight }}>
            <ParticipantView
                avatarSize={fittedSize}
                // What wouldn't touch the avatar doesn't move it.
                coveredAbove={Math.max(0, 2 * (coveredAbove + AVATAR_MARGIN) - rest)}
                coveredBelow={coveredBelow}
                disableVideo={disableVideo}
                onPress={onClick}
                participantId={participantId}
                testHintId='org.virel.meet.LargeVideo'
                useConnectivityInfoLabel={hasRoomForText}
                zOrder={0}
                zoomEnabled
            />
        </View>
    );
}

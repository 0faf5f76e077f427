/*
 * Draws one participant in layers: a test hint, the avatar and, where a video may be rendered, the
 * video. The avatar doesn't go when the video mounts, but when VideoTrackView reports through
 * onStarted that this view has a picture. The reported track is kept in local state and compared
 * with the one now shown, so that a change or loss of the video brings the avatar back.
 */
import type { VirelTrack } from 'lib-virel-meet';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ParticipantAvatar } from '../../base/avatar/components/ParticipantAvatar';
import { getParticipantById, getParticipantDisplayName } from '../../base/participants/functions';
import { useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { getVideoTrackByParticipant } from '../../base/tracks/functions';
import { Container } from '../../base/ui/components/Container';
import { isTrackStreamingStatusInactive } from '../../connection-indicator/functions';
import { useTrackStreamingStatus } from '../../connection-indicator/hooks';
import { TestHintView } from '../../testing/components/TestHintView';
import { shouldRenderParticipantVideo } from '../functions';
import { VideoTrackView } from './VideoTrackView';

const { palette, typography } = AppTheme;

interface Props {
    /**
     * Also the measure for the low-bandwidth label, whose width and offset are fractions of it.
     */
    avatarSize: number;
    /**
     * Insets of the box in which the avatar is centred; the video ignores them. With 100 above and
     * 20 below, the avatar stands 40 lower than without them.
     */
    coveredAbove?: number;
    coveredBelow?: number;
    /**
     * Keeps the avatar even where the participant has a video that could be rendered.
     */
    disableVideo?: boolean;
    onPress?: () => void;
    participantId: string;
    testHintId?: string;
    /** There is room to say why a video is missing. */
    useConnectivityInfoLabel?: boolean;
    zOrder?: number;
    zoomEnabled?: boolean;
}

/** Shows a participant by the video, or by the avatar while there is none. */
export function ParticipantView({
    avatarSize,
    coveredAbove = 0,
    coveredBelow = 0,
    disableVideo,
    onPress,
    participantId,
    testHintId = `org.virel.meet.Participant#${participantId}`,
    useConnectivityInfoLabel,
    zOrder,
    zoomEnabled
}: Props) {
    const hasVideo = useSelector(state => !disableVideo && shouldRenderParticipantVideo(state, participantId));
    const track = useSelector(state => getVideoTrackByParticipant(state, getParticipantById(state, participantId)));
    // Undefined as soon as the video may not be rendered, even if the track still exists, so that
    // the check below clears what had started.
    const shown = hasVideo ? track?.virelTrack : undefined;
    /** What this view has a picture of. Elsewhere on the screen the same video may have started long ago. */
    const [started, setStarted] = useState<VirelTrack>();

    // Setting state while rendering makes React render again before it paints, so the avatar is
    // back before a new track could leave a gap. On that second pass started is undefined, which
    // ends the repetition.
    if (started && started !== shown) {
        setStarted(undefined);
    }
    useTrackStreamingStatus(track);

    // While there is a video, the container has no tap handler of its own: onPress goes to
    // VideoTrackView, whose zoomable view tells taps from gestures.
    return (
        <Container onClick={hasVideo ? undefined : onPress} style={styles.view} touchFeedback={false}>
            <TestHintView id={testHintId} onPress={onPress} value='' />
            {/* Stays below the video until its first picture is there. */}
            {!started && (
                <View pointerEvents='none' style={[styles.avatar, { bottom: coveredBelow, top: coveredAbove }]}>
                    <ParticipantAvatar participantId={participantId} size={avatarSize} />
                    {useConnectivityInfoLabel && !track?.muted && isTrackStreamingStatusInactive(track) && (
                        <LowBandwidthLabel avatarSize={avatarSize} participantId={participantId} />
                    )}
                </View>
            )}
            {hasVideo && (
                <VideoTrackView
                    onPress={onPress}
                    onStarted={setStarted}
                    videoTrack={track}
                    zOrder={zOrder}
                    zoomEnabled={zoomEnabled}
                />
            )}
        </Container>
    );
}

/** Over the lower end of the avatar, because a phone held sideways has no room below it. */
function LowBandwidthLabel({ avatarSize, participantId }: { avatarSize: number; participantId: string }) {
    const { t } = useTranslation();
    const displayName = useSelector(state => getParticipantDisplayName(state, participantId));

    // For an avatar of 200 the label is 300 wide and moved down by 70 from the middle. It is
    // positioned absolutely, so it takes no room and the avatar stays centred.
    return (
        <View style={[styles.label, { transform: [{ translateY: 0.35 * avatarSize }], width: 1.5 * avatarSize }]}>
            <Text style={styles.labelText}>{t('connection.LOW_BANDWIDTH', { displayName })}</Text>
        </View>
    );
}

const styles = StyleSheet.create({
    avatar: {
        alignItems: 'center',
        justifyContent: 'center',
        left: 0,
        position: 'absolute',
        right: 0
    },
    label: {
        backgroundColor: 'rgba(0, 0, 0, 0.6)',
        borderRadius: 20,
        padding: AppTheme.spacing[2],
        position: 'absolute'
    },
    labelText: {
        ...typography.labelRegular,
        color: palette.text01,
        textAlign: 'center'
    },
    view: {
        flex: 1
    }
});

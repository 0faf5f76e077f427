/*
 * Lays out the user's own video with the controls below it, or beside it on a wide screen. Both
 * parts report their size through onLayout, and from the two sizes follows how much of the video
 * the controls cover. That figure goes to the video and to the notifications, so that both can
 * keep clear of the controls. Without the focus the video part is unmounted while the controls
 * stay, and in the reduced view the controls are merely hidden.
 */
import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { useSelector } from '../../base/redux/hooks';
import { isLow, isWide } from '../../base/responsive-ui/functions';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { BrandingImageBackground } from '../../dynamic-branding/components/BrandingImageBackground';
import { LargeVideo } from '../../large-video/components/LargeVideo';
import { NotificationsContainer } from '../../notifications/components/NotificationsContainer';
import { Standing } from '../../overlay/components/Standing';
import { AudioMuteButton } from '../../toolbox/components/AudioMuteButton';
import { VideoMuteButton } from '../../toolbox/components/VideoMuteButton';
import { buttonStylesBorderless } from '../../toolbox/styles';
import { preJoinStyles, ROOM_NAME_HEIGHT, VIDEO_SHARE } from '../styles';
import { RoomName } from './RoomName';

interface Props {
    /** What stands below microphone and camera. */
    children: ReactNode;
    /**
     * Shown unless the caller says otherwise.
     */
    withRoomName?: boolean;
}

/** Where users see themselves on the way into a meeting, before they join it or while they wait for it. */
export function PreMeetingScreen({ children, withRoomName = true }: Props) {
    const isFocused = useIsFocused();
    // On a low screen the microphone and camera buttons are left out, which leaves the height to
    // the children.
    const low = useSelector(isLow);
    const reduced = useSelector(state => state['features/base/responsive-ui'].reducedUI);
    const wide = useSelector(isWide);
    // Zero until the first layout. Nothing is known to be free then, so on a narrow screen the
    // covered part may briefly equal the height of the controls.
    const [video, setVideo] = useState({ height: 0, width: 0 });
    const [controlsHeight, setControlsHeight] = useState(0);
    // The video has VIDEO_SHARE of the height, so dividing gives the whole. With a share of 0.75
    // and a video 600 high, the whole is 800 and 200 are free below.
    const freeBelowVideo = video.height / VIDEO_SHARE - video.height;
    // Controls 260 high would cover 60 of those 600, and controls 150 high none, hence the lower
    // bound of 0. On a wide screen they stand beside the video, and in the reduced view they are
    // hidden, so nothing is covered.
    const coveredBelow = wide || reduced ? 0 : Math.max(controlsHeight - freeBelowVideo, 0);

    // The controls come after the video and are therefore drawn over it where the two overlap. The
    // layer for the notifications spans the video, so it lets touches through wherever no
    // notification stands.
    return (
        <ScreenContainer safeAreaInsets={['bottom', 'right']} style={preJoinStyles.screen}>
            <BrandingImageBackground />
            {isFocused && (
                <View
                    onLayout={({ nativeEvent }) => setVideo(nativeEvent.layout)}
                    style={
                        reduced
                            ? preJoinStyles.screen
                            : wide
                              ? preJoinStyles.largeVideoWide
                              : preJoinStyles.largeVideoNarrow
                    }
                >
                    <LargeVideo
                        coveredAbove={withRoomName && !reduced ? ROOM_NAME_HEIGHT : 0}
                        coveredBelow={coveredBelow}
                        size={video}
                    />
                    {reduced ? <Standing /> : withRoomName && <RoomName />}
                    {!reduced && (
                        <SafeAreaView
                            edges={['left']}
                            pointerEvents='box-none'
                            style={[styles.notices, { bottom: coveredBelow }]}
                        >
                            <NotificationsContainer />
                        </SafeAreaView>
                    )}
                </View>
            )}
            <View
                onLayout={({ nativeEvent }) => setControlsHeight(nativeEvent.layout.height)}
                // What was typed is still there afterwards.
                style={[wide ? preJoinStyles.contentWide : preJoinStyles.contentNarrow, reduced && styles.hidden]}
            >
                <ScrollView
                    contentContainerStyle={preJoinStyles.controls}
                    keyboardShouldPersistTaps='handled'
                    style={preJoinStyles.scroller}
                >
                    {!low && (
                        <View style={preJoinStyles.toolbox}>
                            <AudioMuteButton styles={buttonStylesBorderless} />
                            <VideoMuteButton styles={buttonStylesBorderless} />
                        </View>
                    )}
                    {children}
                </ScrollView>
            </View>
        </ScreenContainer>
    );
}

/**
 * The layer fills the video's area and gathers its content at the lower edge. The bottom is
 * missing here because it is set inline to the covered height, which keeps notifications above the
 * controls.
 */
const styles = StyleSheet.create({
    hidden: {
        display: 'none'
    },
    notices: {
        justifyContent: 'flex-end',
        left: 0,
        position: 'absolute',
        right: 0,
        top: 0
    }
});

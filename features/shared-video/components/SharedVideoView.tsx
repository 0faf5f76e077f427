/*
 * Draws the shared video in the largest 16:9 box that fits its room and picks the player that
 * suits the address. The layout event measures the room, the room gives the width, and a player is
 * mounted only once that width is above zero. `usePlayback` supplies the ref and callbacks that
 * keep the player in step with the meeting.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useDispatch, useSelector } from '../../base/redux/hooks';
import { isWide } from '../../base/responsive-ui/functions';
import { AppTheme } from '../../base/theme/constants';
import { getFilmstrip, isFilmstripVisible } from '../../filmstrip/functions';
import { setToolboxVisible } from '../../toolbox/actions';
import { getSharedVideo, isVideoId, isVideoOwner } from '../functions';
import { usePlayback } from '../hooks';
import { DirectVideoPlayer } from './DirectVideoPlayer';
import { YouTubeVideoPlayer } from './YouTubeVideoPlayer';

const ASPECT_RATIO = 16 / 9;

/** The video that the meeting watches, as large as fits. Only its owner can touch it. */
export function SharedVideoView() {
    const dispatch = useDispatch();
    const video = useSelector(state => getSharedVideo(state).videoUrl);
    const isOwner = useSelector(isVideoOwner);
    const wide = useSelector(isWide);
    const reduced = useSelector(state => state['features/base/responsive-ui'].reducedUI);
    const hasFilmstrip = useSelector(state => getFilmstrip(state).enabled && isFilmstripVisible(state));
    const playback = usePlayback();
    // Zero until the first layout event, so no player is drawn in a size that is still unknown.
    const [room, setRoom] = useState({ height: 0, width: 0 });
    // A room of 800 by 360 gives min(800, 640) = 640, and so a height of 360; one of 400 by 800
    // gives 400 and a height of 225.
    const width = Math.floor(Math.min(room.width, room.height * ASPECT_RATIO));

    // Hides the toolbar when the layout is wide and shows it when it is not, on mounting and at
    // each change between the two.
    useEffect(() => void dispatch(setToolboxVisible(!wide)), [dispatch, wide]);

    // It has to stay below the hooks: React needs the same hooks in the same order on every
    // render.
    if (!video) {
        return null;
    }
    const Player = isVideoId(video) ? YouTubeVideoPlayer : DirectVideoPlayer;

    // With `box-none` the room lets the owner's taps through beside the player, while the player
    // still gets its own. The key gives another video a fresh player.
    return (
        <View
            // Behind another screen it may have no size, and plays on.
            onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setRoom(layout)}
            pointerEvents={isOwner ? 'box-none' : 'none'}
            style={[
                styles.room,
                wide && isOwner && !reduced && styles.besideTaps,
                wide && hasFilmstrip && styles.besideFilmstrip
            ]}
            testID='sharedVideo'
        >
            {width > 0 && (
                <View style={{ height: width / ASPECT_RATIO, width }}>
                    <Player
                        {...playback}
                        hasControls={isOwner}
                        height={width / ASPECT_RATIO}
                        key={video}
                        video={video}
                        width={width}
                    />
                </View>
            )}
        </View>
    );
}

const { spacing } = AppTheme;

const styles = StyleSheet.create({
    besideFilmstrip: {
        marginRight: spacing[12]
    },
    /** The owner's taps on the player are for its controls. A tap beside it brings the toolbar. */
    besideTaps: {
        marginLeft: spacing[7]
    },
    room: {
        alignItems: 'center',
        flex: 1,
        justifyContent: 'center'
    }
});

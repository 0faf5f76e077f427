/*
 * Renders the video surface of a track, or nothing where there is no track to render. With zoom
 * the surface lies in a ZoomableView, which handles taps and gestures; without it, the wrapper
 * lets touches through to what is around it. When the surface starts, the parent is told, and the
 * store as well if the track isn't marked as started yet.
 */
import type { VirelTrack } from 'lib-virel-meet';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { VideoSurface } from '../../base/media/components/VideoSurface';
import { VIDEO_TYPE } from '../../base/media/constants';
import { shouldRenderVideoTrack } from '../../base/media/functions';
import type { PictureSize } from '../../base/media/types';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { isLocalVideoFlipped } from '../../base/settings/functions';
import { trackVideoStarted } from '../../base/tracks/actions';
import type { Track } from '../../base/tracks/types';
import { ZoomableView } from './ZoomableView';

interface Props {
    /** Only what can be zoomed takes taps itself. */
    onPress?: () => void;
    /** The first picture is there. */
    onStarted: (track: VirelTrack) => void;
    videoTrack?: Track;
    /** Of two videos that overlap, the higher one lies above. */
    zOrder?: number;
    zoomEnabled?: boolean;
}

/** The picture of a track, filling its parent. */
export function VideoTrackView({ onPress, onStarted, videoTrack, zOrder = 0, zoomEnabled = false }: Props) {
    const dispatch = useDispatch();
    const isFlipped = useSelector(isLocalVideoFlipped);
    // Stays undefined until the surface reports a size, which it is asked to do only with zoom.
    const [picture, setPicture] = useState<PictureSize>();

    // Stands below the hooks, because React needs them to run in the same order at each render,
    // with or without a track.
    if (!videoTrack?.virelTrack || !shouldRenderVideoTrack(videoTrack)) {
        return null;
    }
    const { local, mirror, videoStarted, videoType, virelTrack } = videoTrack;
    // Mirrored only if the track is local, asks for it and the setting is on, so a remote picture
    // never is.
    const surface = (
        <VideoSurface
            // Where there is room, the whole picture counts more than a full frame.
            fit={zoomEnabled || videoType === VIDEO_TYPE.DESKTOP ? 'contain' : 'cover'}
            mirror={Boolean(local && mirror && isFlipped)}
            onResized={zoomEnabled ? setPicture : undefined}
            onStarted={() => {
                // Not tied to videoStarted: each view waits for its own picture, even if the same
                // track has already started in another.
                onStarted(virelTrack);
                if (!videoStarted) {
                    dispatch(trackVideoStarted(virelTrack));
                }
            }}
            track={virelTrack}
            zOrder={zOrder}
        />
    );

    if (zoomEnabled) {
        // The size lets the zoomed picture be moved just as far as its real edges. The stream id
        // is the key under which the zoom is stored, so it outlives this component.
        return (
            <ZoomableView onPress={onPress} picture={picture} streamId={virelTrack.getStreamId() ?? ''}>
                {surface}
            </ZoomableView>
        );
    }

    return (
        <View pointerEvents='none' style={styles.video}>
            {surface}
        </View>
    );
}

const styles = StyleSheet.create({
    video: {
        flex: 1,
        overflow: 'hidden'
    }
});

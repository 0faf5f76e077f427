/*
 * Draws a track's picture through the host's native view. The stream itself is not handed over:
 * the view gets its id, and reports back when the picture starts or changes size.
 */
import { type NativeSyntheticEvent, requireNativeComponent, type StyleProp, type ViewStyle } from 'react-native';

import type { PictureSize, VideoSurfaceProps } from '../types';

interface NativeProps {
    mirror: boolean;
    objectFit: 'contain' | 'cover';
    /**
     * The size arrives wrapped in a native event; `VideoSurface` unwraps it before calling its own
     * `onResized`.
     */
    onResized?: (event: NativeSyntheticEvent<PictureSize>) => void;
    onStarted?: () => void;
    streamId?: string;
    style: StyleProp<ViewStyle>;
    zOrder: number;
}

/** Drawn by the host, which holds the stream under its id. */
const NativeVideoView = requireNativeComponent<NativeProps>('VLVideoView');

export function VideoSurface({ fit, mirror, onResized, onStarted, track, zOrder }: VideoSurfaceProps) {
    return (
        <NativeVideoView
            mirror={mirror}
            objectFit={fit}
            onResized={({ nativeEvent }) => onResized?.(nativeEvent)}
            onStarted={onStarted}
            streamId={track.getStreamId()}
            style={{ flex: 1 }}
            zOrder={zOrder}
        />
    );
}

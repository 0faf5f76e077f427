import { type ReactNode, useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';

import { storeVideoTransform } from '../../base/media/actions';
import type { PictureSize, VideoTransform } from '../../base/media/types';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { followFingers, limitTransform, NO_TRANSFORM, type Point } from '../zoom';

/** A touch that moves less is a tap. */
const TAP_DISTANCE = 10;

interface Props {
    children: ReactNode;
    onPress?: () => void;
    /** The size of the picture in it, once that is known. */
    picture?: PictureSize;
    /** What is zoomed: it is found as it was left. */
    streamId: string;
}

interface Gesture {
    from: Point[];
    /** Of the view on the screen: bars may stand above it. */
    middle: Point;
    moved: boolean;
    start: VideoTransform;
}

/** Two fingers zoom, one moves what is zoomed, and a tap is a tap. */
export function ZoomableView({ children, onPress, picture, streamId }: Props) {
    const dispatch = useDispatch();
    const stored = useSelector(state => state['features/base/media'].video.transforms[streamId] ?? NO_TRANSFORM);
    const [view, setView] = useState<PictureSize>();
    const gesture = useRef<Gesture | undefined>(undefined);
    // Since it was stored, somebody may have turned their phone.
    const transform = view ? limitTransform(stored, view, picture) : stored;

    const begin = ({ nativeEvent }: GestureResponderEvent) => {
        const { locationX, locationY, pageX, pageY } = nativeEvent;
        const middle = {
            x: pageX - locationX + (view?.width ?? 0) / 2,
            y: pageY - locationY + (view?.height ?? 0) / 2
        };

        gesture.current = { from: pointsOf(nativeEvent, middle), middle, moved: false, start: transform };
    };

    const move = ({ nativeEvent }: GestureResponderEvent) => {
        const { current } = gesture;

        if (!current || !view) {
            return;
        }
        const to = pointsOf(nativeEvent, current.middle);

        // A finger came or went: what follows is counted from here.
        if (current.from.length !== to.length) {
            gesture.current = { ...current, from: to, start: transform };

            return;
        }
        const [a, b] = [current.from[0], to[0]];

        current.moved ||= to.length > 1 || Math.hypot(a.x - b.x, a.y - b.y) > TAP_DISTANCE;
        if (current.moved && (to.length > 1 || current.start.scale > 1)) {
            const followed = followFingers(current.start, current.from, to);

            dispatch(storeVideoTransform(streamId, limitTransform(followed, view, picture)));
        }
    };

    const end = () => {
        const wasTap = gesture.current && !gesture.current.moved;

        gesture.current = undefined;
        if (wasTap) {
            onPress?.();
        }
    };

    const { scale, translateX, translateY } = transform;

    return (
        <View
            onLayout={({ nativeEvent: { layout } }) => setView(layout)}
            onMoveShouldSetResponder={() => true}
            onResponderGrant={begin}
            onResponderMove={move}
            onResponderRelease={end}
            onResponderTerminate={() => {
                gesture.current = undefined;
            }}
            onStartShouldSetResponder={() => true}
            style={styles.view}
        >
            <View
                pointerEvents='none'
                style={[styles.content, { transform: [{ translateX }, { translateY }, { scale }] }]}
            >
                {children}
            </View>
        </View>
    );
}

/** Where the fingers are, from the middle of the view. */
const pointsOf = ({ pageX, pageY, touches }: GestureResponderEvent['nativeEvent'], middle: Point): Point[] =>
    (touches?.length ? touches : [{ pageX, pageY }])
        .slice(0, 2)
        .map(touch => ({ x: touch.pageX - middle.x, y: touch.pageY - middle.y }));

const styles = StyleSheet.create({
    content: {
        flex: 1
    },
    view: {
        flex: 1,
        overflow: 'hidden',
        // A browser would take the gesture for its own zoom.
        ...({ touchAction: 'none' } as object)
    }
});

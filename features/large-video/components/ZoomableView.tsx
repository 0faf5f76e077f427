import { type ReactNode, useRef } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';

import { storeVideoTransform } from '../../base/media/actions';
import type { VideoTransform } from '../../base/media/types';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { followFingers, limitTransform, NO_TRANSFORM, type Point } from '../zoom';

/** A touch that moves less is a tap. */
const TAP_DISTANCE = 10;

interface Props {
    children: ReactNode;
    onPress?: () => void;
    /** What is zoomed: it is found as it was left. */
    streamId: string;
}

interface Gesture {
    from: Point[];
    moved: boolean;
    start: VideoTransform;
}

/** Two fingers zoom, one moves what is zoomed, and a tap is a tap. */
export function ZoomableView({ children, onPress, streamId }: Props) {
    const dispatch = useDispatch();
    const transform = useSelector(state => state['features/base/media'].video.transforms[streamId] ?? NO_TRANSFORM);
    const size = useRef({ height: 0, width: 0 });
    const gesture = useRef<Gesture | undefined>(undefined);

    const begin = ({ nativeEvent }: GestureResponderEvent) => {
        gesture.current = {
            from: pointsOf(nativeEvent, size.current),
            moved: gesture.current?.moved ?? false,
            start: transform
        };
    };

    const move = (event: GestureResponderEvent) => {
        const to = pointsOf(event.nativeEvent, size.current);
        const { current } = gesture;

        // A finger came or went: what follows is counted from here.
        if (!current || current.from.length !== to.length) {
            begin(event);

            return;
        }
        const [a, b] = [current.from[0], to[0]];

        current.moved ||= to.length > 1 || Math.hypot(a.x - b.x, a.y - b.y) > TAP_DISTANCE;
        if (current.moved && (to.length > 1 || current.start.scale > 1)) {
            const { height, width } = size.current;

            dispatch(
                storeVideoTransform(
                    streamId,
                    limitTransform(followFingers(current.start, current.from, to), width, height)
                )
            );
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
            onLayout={({ nativeEvent: { layout } }) => {
                size.current = layout;
            }}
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
const pointsOf = (
    { pageX, pageY, touches }: GestureResponderEvent['nativeEvent'],
    { height, width }: { height: number; width: number }
): Point[] =>
    (touches?.length ? touches : [{ pageX, pageY }])
        .slice(0, 2)
        .map(touch => ({ x: touch.pageX - width / 2, y: touch.pageY - height / 2 }));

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

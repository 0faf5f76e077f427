/*
 * Draws each queued reaction as an emoji that rises, rests and fades, and asks for its removal
 * when the flight is over. The queue in the redux state decides what is mounted; a mounted emoji
 * then runs on its own, from one animated value between 0 and 1.
 */
import { memo, useEffect, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { useDispatch, useSelector } from '../../base/redux/hooks';
import { getClientHeight } from '../../base/responsive-ui/functions';
import { AppTheme } from '../../base/theme/constants';
import { removeReaction } from '../actions';
import { REACTIONS } from '../constants';
import { drawPath } from '../flight';
import { getReactionsQueue } from '../functions';
import type { ReactionQueueItem } from '../types';

/**
 * With the steps below, the rise ends at 3500 ms, the rest at 3750 and the fade at 5000.
 */
const FLIGHT_TIME = 5000;
/** Up, a rest, and out. */
const STEPS = [0, 0.7, 0.75, 1];

/** Reactions fly over everything, dialogs too. */
export function FlyingReactions() {
    return (
        <View pointerEvents='none' style={styles.sky}>
            {useSelector(getReactionsQueue).map((item, index) => (
                <FlyingReaction index={index} item={item} key={item.uid} />
            ))}
        </View>
    );
}

interface Props {
    /**
     * Counts only at the first render, so an emoji that moves up in the queue doesn't change its
     * course.
     */
    index: number;
    item: ReactionQueueItem;
}

/** It keeps the path that it drew, whatever becomes of the others. */
const FlyingReaction = memo(
    function FlyingReaction({ index, item }: Props) {
        const dispatch = useDispatch();
        const height = useSelector(getClientHeight);
        const progress = useRef(new Animated.Value(0)).current;
        // The ref keeps the first result, even if the height changes later. On a screen 800 high,
        // index 0 gives topX 40, topY -560, bottomX 140 and bottomY -400.
        const { bottomX, bottomY, topX, topY } = useRef(drawPath(index, height)).current;
        const move = (outputRange: number[]) => progress.interpolate({ inputRange: STEPS, outputRange });

        useEffect(() => {
            // Lasts as long as the animation, so the emoji has faded out by the time its removal
            // is asked for.
            const end = setTimeout(() => dispatch(removeReaction(item.uid)), FLIGHT_TIME);

            Animated.timing(progress, { duration: FLIGHT_TIME, toValue: 1, useNativeDriver: true }).start();

            return () => clearTimeout(end);
        }, [dispatch, item.uid, progress]);

        return (
            <Animated.Text
                allowFontScaling={false}
                style={[
                    styles.emoji,
                    {
                        opacity: move([1, 1, 1, 0]),
                        transform: [
                            { translateY: move([0, topY, topY, bottomY]) },
                            { translateX: move([0, topX, topX, bottomX]) },
                            { scale: move([0.6, 1.5, 1.5, 1]) }
                        ]
                    }
                ]}
            >
                {REACTIONS[item.reaction].emoji}
            </Animated.Text>
        );
    },
    (before, after) => before.item === after.item
);

/**
 * The emoji starts just below the bottom edge, where the sky clips it, and a negative translateY
 * lifts it into view.
 */
const styles = StyleSheet.create({
    emoji: {
        color: AppTheme.palette.icon01,
        fontSize: 20,
        left: '50%',
        position: 'absolute',
        top: '100%'
    },
    sky: {
        ...StyleSheet.absoluteFill,
        overflow: 'hidden',
        zIndex: 1001
    }
});

/*
 * Shows text in a coloured box, centred and at most 480 wide, that starts out transparent and is
 * made visible by an animation on mounting.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';

import { AppTheme } from '../../theme/constants';
import { LABEL_COLOR, LABEL_MARGIN } from '../constants';

interface Props {
    children: ReactNode;
    color?: string;
}

/** A line or two that explain a label, across the screen below the title bar. */
export function ExpandedLabelBase({ children, color = LABEL_COLOR }: Props) {
    // Created once for each mounted label, so a new render doesn't put the opacity back to 0.
    const [opacity] = useState(() => new Animated.Value(0));

    // Since opacity stays the same object, new children or another colour don't start the
    // animation again.
    useEffect(() => {
        Animated.decay(opacity, { useNativeDriver: true, velocity: 1 }).start();
    }, [opacity]);

    // Touches beside the box go through to what lies beneath.
    return (
        <Animated.View pointerEvents='box-none' style={[styles.row, { opacity }]}>
            <View accessibilityLiveRegion='polite' style={[styles.box, { backgroundColor: color }]}>
                <Text style={styles.text}>{children}</Text>
            </View>
        </Animated.View>
    );
}

const { palette, typography } = AppTheme;

const styles = StyleSheet.create({
    box: {
        borderRadius: 3,
        maxWidth: 480,
        paddingHorizontal: LABEL_MARGIN,
        paddingVertical: LABEL_MARGIN / 2
    },
    row: {
        alignItems: 'center',
        paddingHorizontal: LABEL_MARGIN
    },
    text: {
        ...typography.bodyShortRegular,
        color: palette.text01
    }
});

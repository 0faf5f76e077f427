import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { AppTheme } from '../../theme/constants';
import { LABEL_COLOR, LABEL_MARGIN } from '../constants';

export interface ExpandedLabelProps {
    style?: StyleProp<ViewStyle>;
}

interface Props extends ExpandedLabelProps {
    children: ReactNode;
    color?: string;
}

/** A line or two that explain a label, across the screen below the title bar. */
export function ExpandedLabelBase({ children, color = LABEL_COLOR, style }: Props) {
    const [opacity] = useState(() => new Animated.Value(0));

    useEffect(() => {
        Animated.decay(opacity, { useNativeDriver: true, velocity: 1 }).start();
    }, [opacity]);

    return (
        <Animated.View pointerEvents='box-none' style={[styles.row, style, { opacity }]}>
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
        elevation: 1,
        left: 0,
        paddingHorizontal: LABEL_MARGIN,
        position: 'absolute',
        right: 0,
        top: 36,
        zIndex: 1
    },
    text: {
        ...typography.bodyShortRegular,
        color: palette.text01
    }
});

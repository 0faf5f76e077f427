/*
 * Draws a small label with an icon, a text or both, and makes it a button when there is an
 * onPress. The status sets its opacity: a hook supplies an animated value while something is in
 * progress, and 'off' gives a fixed 0.3. Other statuses leave the look unchanged.
 */
import { useEffect, useState } from 'react';
import {
    Animated,
    type StyleProp,
    StyleSheet,
    Text,
    type TextStyle,
    TouchableOpacity,
    View,
    type ViewStyle
} from 'react-native';

import { IconView } from '../../icons/components/IconView';
import type { Icon } from '../../icons/types';
import { AppTheme } from '../../theme/constants';
import { LABEL_COLOR, LABEL_SIZE, LabelHitSlop } from '../constants';

interface Props {
    /** In words, what an icon or a short text stands for. */
    accessibilityLabel?: string;
    icon?: Icon;
    iconColor?: string;
    onPress?: () => void;
    /** Something under way pulses, and what is off is pale. */
    status?: 'in_progress' | 'off' | (string & {});
    style?: StyleProp<ViewStyle>;
    testID?: string;
    text?: string;
    textStyle?: StyleProp<TextStyle>;
}

/** The drawing of every label over the conference screen. */
export function StatusLabel({
    accessibilityLabel,
    icon,
    iconColor,
    onPress,
    status,
    style,
    testID,
    text,
    textStyle
}: Props) {
    // Called on every render, whatever the status, as hooks must be. The pulse comes last in the
    // style list and so wins over an opacity from the caller.
    const pulse = usePulse(status === 'in_progress');
    const label = (
        <Animated.View style={[styles.label, style, status === 'off' && styles.off, pulse && { opacity: pulse }]}>
            {icon && <IconView color={iconColor} size={18} src={icon} />}
            {text && <Text style={[styles.text, textStyle]}>{text}</Text>}
        </Animated.View>
    );

    // Both branches carry the accessibility label and the test id. The plain View needs accessible
    // to be read out as one element.
    return onPress ? (
        <TouchableOpacity
            accessibilityLabel={accessibilityLabel}
            accessibilityRole='button'
            hitSlop={LabelHitSlop}
            onPress={onPress}
            testID={testID}
        >
            {label}
        </TouchableOpacity>
    ) : (
        <View accessibilityLabel={accessibilityLabel} accessible testID={testID}>
            {label}
        </View>
    );
}

/**
 * Gives the opacity to apply while active, and undefined otherwise.
 */
function usePulse(active: boolean): Animated.Value | undefined {
    const [opacity] = useState(() => new Animated.Value(0));

    useEffect(() => {
        if (!active) {
            return undefined;
        }
        // One round takes 1.5 seconds: a wait of 500 ms, a rise to 1 and a fall to 0.3, each over
        // the default 500 ms.
        const pulse = Animated.loop(
            Animated.sequence([
                Animated.timing(opacity, { delay: 500, toValue: 1, useNativeDriver: true }),
                Animated.timing(opacity, { toValue: 0.3, useNativeDriver: true })
            ])
        );

        // The value outlives a pause, so without this a second pulse would begin wherever the
        // first one stopped.
        opacity.setValue(0);
        pulse.start();

        // The loop has no end of its own; this stops it when the status changes or the label goes
        // away.
        return () => pulse.stop();
    }, [active, opacity]);

    // Handing back the stopped value would leave the label at some half-faded opacity.
    return active ? opacity : undefined;
}

const { palette, typography } = AppTheme;

const styles = StyleSheet.create({
    label: {
        alignItems: 'center',
        backgroundColor: LABEL_COLOR,
        borderRadius: 3,
        flexDirection: 'row',
        gap: 4,
        height: LABEL_SIZE,
        justifyContent: 'center',
        // As wide as a finger, even with nothing but an icon.
        minWidth: 44,
        paddingHorizontal: 8
    },
    off: {
        opacity: 0.3
    },
    text: {
        ...typography.labelBold,
        color: palette.text01
    }
});

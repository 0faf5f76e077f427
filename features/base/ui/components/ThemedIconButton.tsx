/*
 * Draws a button that is only an icon. With a type it is a filled square; without one, while
 * enabled, it is the bare icon with a wider touch area. Type, disabled state and color together
 * settle the icon's colour, and the caller's style is laid over the fill.
 */
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { IconView } from '../../icons/components/IconView';
import type { Icon } from '../../icons/types';
import { AppTheme } from '../../theme/constants';
import { BUTTON_TYPES } from '../constants';
import type { ButtonType } from '../types';

const { palette, shape, spacing } = AppTheme;

interface Props {
    src: Icon;
    /** What is read out: a text, not a catalogue key. */
    accessibilityLabel?: string;
    type?: ButtonType;
    /** Of the icon, where the type has none. */
    color?: string;
    disabled?: boolean;
    onPress?: () => void;
    style?: StyleProp<ViewStyle>;
    testID?: string;
}

const FILLS = {
    [BUTTON_TYPES.PRIMARY]: palette.action01,
    [BUTTON_TYPES.SECONDARY]: palette.action02,
    [BUTTON_TYPES.TERTIARY]: palette.action03,
    [BUTTON_TYPES.DESTRUCTIVE]: palette.actionDanger
};

/**
 * Tertiary has no entry, so its icon falls back to the color prop.
 */
const ICON_COLORS: Partial<Record<ButtonType, string>> = {
    [BUTTON_TYPES.PRIMARY]: palette.icon01,
    [BUTTON_TYPES.SECONDARY]: palette.icon04,
    [BUTTON_TYPES.DESTRUCTIVE]: palette.icon01
};

/**
 * What stays in props is accessibilityLabel and testID, handed on as they are.
 */
export function ThemedIconButton({ color, disabled, onPress, src, style, type, ...props }: Props) {
    // A type's own colour beats color: primary gives icon01 whatever color says, tertiary or no
    // type gives color, and disabled gives icon03 over all of them.
    const iconColor = disabled ? palette.icon03 : ((type && ICON_COLORS[type]) ?? color);

    // The disabled fill follows the type's fill and so replaces it; a disabled button without a
    // type takes the square too.
    return (
        <Pressable
            accessibilityRole='button'
            accessibilityState={{ disabled }}
            {...props}
            disabled={disabled}
            // Without a type the button is as small as its icon, and a finger isn't.
            hitSlop={type ? undefined : spacing[2] + spacing[1]}
            onPress={onPress}
            style={({ pressed }) => [
                (type || disabled) && styles.button,
                type && { backgroundColor: FILLS[type] },
                disabled && styles.disabled,
                style,
                pressed && type && styles.pressed
            ]}
        >
            <IconView color={iconColor} size={20} src={src} />
        </Pressable>
    );
}

const styles = StyleSheet.create({
    button: {
        alignItems: 'center',
        borderRadius: shape.borderRadius,
        height: spacing[7],
        justifyContent: 'center',
        width: spacing[7]
    },
    disabled: {
        backgroundColor: palette.disabled01
    },
    pressed: {
        opacity: 0.7
    }
});

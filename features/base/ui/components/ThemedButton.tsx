/*
 * Draws a labelled button whose colours follow from its type, mode and disabled state. The type
 * picks a row of colours, the mode decides whether the fill is painted and which label colour goes
 * with it, and disabled overrides both. Label and spoken label pass through the translator, and
 * the icon shares the label's colour.
 */
import { useTranslation } from 'react-i18next';
import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native';

import { DEFAULT_LANGUAGE } from '../../i18n/constants';
import { IconView } from '../../icons/components/IconView';
import type { Icon } from '../../icons/types';
import { AppTheme } from '../../theme/constants';
import { BUTTON_MODES, BUTTON_TYPES } from '../constants';
import type { ButtonMode, ButtonType } from '../types';

const { palette, shape, spacing, typography } = AppTheme;

interface Props {
    /** Catalogue keys. */
    labelKey?: string;
    /**
     * A catalogue key as well, translated before it is read out; without it the label's key
     * serves.
     */
    accessibilityLabel?: string;
    type?: ButtonType;
    mode?: ButtonMode;
    /** The fill of a button without a type. */
    color?: string;
    disabled?: boolean;
    icon?: Icon;
    onClick?: () => void;
    labelStyle?: StyleProp<TextStyle>;
    style?: StyleProp<ViewStyle>;
    testID?: string;
}

/** Fill, label colour, and label colour where there is no fill. */
const LOOKS: Record<ButtonType, [fill: string, label: string, plainLabel: string]> = {
    [BUTTON_TYPES.PRIMARY]: [palette.action01, palette.text01, palette.action01],
    [BUTTON_TYPES.SECONDARY]: [palette.action02, palette.text04, palette.text04],
    [BUTTON_TYPES.DESTRUCTIVE]: [palette.actionDanger, palette.text01, palette.actionDanger],
    [BUTTON_TYPES.TERTIARY]: [palette.action03, palette.text01, palette.text01]
};

/**
 * The default of testID reads labelKey, so labelKey has to stay ahead of it in the parameter list:
 * defaults are worked out from left to right.
 */
export function ThemedButton({
    accessibilityLabel,
    color = palette.action03,
    disabled = false,
    icon,
    labelKey = '',
    labelStyle,
    mode = BUTTON_MODES.CONTAINED,
    onClick,
    style,
    testID = labelKey,
    type
}: Props) {
    const { i18n, t } = useTranslation();
    // Without a type, color counts only as a fill, and the label is text01 in either mode.
    const [fill, label, plainLabel] = type ? LOOKS[type] : [color, palette.text01, palette.text01];
    const filled = mode === BUTTON_MODES.CONTAINED;
    // Disabled is asked first, so it wins over type and mode. A destructive button in text mode
    // gets actionDanger when enabled and text03 when disabled.
    const labelColor = disabled ? palette.text03 : filled ? label : plainLabel;

    // Later styles win: the caller's style can replace the fill, and the dimming of a press comes
    // last.
    return (
        <Pressable
            accessibilityLabel={t(accessibilityLabel ?? labelKey)}
            accessibilityRole='button'
            accessibilityState={{ disabled }}
            disabled={disabled}
            onPress={onClick}
            style={({ pressed }) => [
                styles.button,
                filled && { backgroundColor: disabled ? palette.ui08 : fill },
                style,
                pressed && styles.pressed
            ]}
            testID={testID}
        >
            {icon && <IconView color={labelColor} size={20} src={icon} />}
            <Text
                numberOfLines={2}
                style={[
                    styles.label,
                    // Other languages don't write titles so.
                    i18n.language === DEFAULT_LANGUAGE && styles.capitalized,
                    { color: labelColor },
                    labelStyle
                ]}
            >
                {/* A blank at its end would push it aside. */}
                {t(labelKey).trim()}
            </Text>
        </Pressable>
    );
}

/**
 * A minimum height, not a fixed one, lets a label of two lines make the button taller, and
 * flexShrink lets a long label wrap beside the icon.
 */
const styles = StyleSheet.create({
    button: {
        alignItems: 'center',
        borderRadius: shape.borderRadius,
        flexDirection: 'row',
        gap: spacing[2],
        justifyContent: 'center',
        minHeight: spacing[7],
        paddingHorizontal: spacing[3],
        paddingVertical: spacing[1]
    },
    capitalized: {
        textTransform: 'capitalize'
    },
    label: {
        ...typography.bodyShortBold,
        flexShrink: 1,
        textAlign: 'center'
    },
    pressed: {
        opacity: 0.7
    }
});

/*
 * Draws a text input with an optional label above it, an icon at its left and a clear button at
 * its right. The text belongs to the parent: typing and clearing both report through onChange, and
 * the field shows what comes back as value. The only state kept here is whether the field has the
 * focus, which colours its border. The remaining props go to the TextInput.
 */
import { type Ref, useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
    Pressable,
    type StyleProp,
    StyleSheet,
    Text,
    TextInput,
    type TextInputProps,
    type TextStyle,
    View,
    type ViewStyle
} from 'react-native';

import { IconView } from '../../icons/components/IconView';
import { IconCloseCircle } from '../../icons/constants';
import type { Icon } from '../../icons/types';
import { AppTheme } from '../../theme/constants';

const { palette, shape, spacing, typography } = AppTheme;

interface Props extends Omit<TextInputProps, 'onChange' | 'onSubmitEditing' | 'style' | 'value'> {
    /**
     * Stays among the remaining props and reaches the TextInput with them, so a caller can focus
     * the field itself.
     */
    ref?: Ref<TextInput>;
    /**
     * A number is shown as its text, so 0 becomes '0' and not an empty field. When undefined, the
     * TextInput keeps its own text.
     */
    value?: string | number;
    onChange?: (value: string) => void;
    /**
     * Gets the text from the submit event, not from value, so it doesn't depend on the parent
     * having stored the last keystroke.
     */
    onSubmitEditing?: (value: string) => void;
    label?: string;
    icon?: Icon;
    /** Offer a button that empties the field. */
    clearable?: boolean;
    /**
     * Blocks typing and also takes the clear button away. It wins over an editable prop, which the
     * spread would otherwise bring in.
     */
    disabled?: boolean;
    error?: boolean;
    /**
     * Applied last in the style list, after the fixed heights of the single-line and the multiline
     * field.
     */
    minHeight?: number;
    customStyles?: { container?: StyleProp<ViewStyle>; input?: StyleProp<TextStyle> };
}

export function LabeledTextField({
    accessibilityLabel,
    clearable,
    customStyles,
    disabled,
    error,
    icon,
    label,
    minHeight,
    multiline,
    onBlur,
    onChange,
    onFocus,
    onSubmitEditing,
    value,
    ...props
}: Props) {
    const { t } = useTranslation();
    // Needed for the border only; the caller's own focus and blur handlers are still called, after
    // this has been set.
    const [focused, setFocused] = useState(false);

    // Later styles win: a field with an error shows the focus colour while one types in it, and
    // the error colour again after leaving it. The inner View holds just the input and its
    // overlays, so their positions don't shift when there is a label. The icon takes no touches,
    // so a tap on it reaches the input. The clear button hides only for an empty string, so it
    // also shows while value is undefined.
    return (
        <View style={customStyles?.container}>
            {label && <Text style={styles.label}>{label}</Text>}
            <View>
                <TextInput
                    autoComplete='off'
                    autoCorrect={false}
                    placeholderTextColor={palette.text02}
                    spellCheck={false}
                    {...props}
                    accessibilityLabel={accessibilityLabel ?? label}
                    editable={!disabled}
                    multiline={multiline}
                    onBlur={event => {
                        setFocused(false);
                        onBlur?.(event);
                    }}
                    onChangeText={onChange}
                    onFocus={event => {
                        setFocused(true);
                        onFocus?.(event);
                    }}
                    onSubmitEditing={event => onSubmitEditing?.(event.nativeEvent.text)}
                    style={[
                        styles.input,
                        clearable && styles.clearable,
                        customStyles?.input,
                        disabled && styles.disabled,
                        error && styles.error,
                        focused && styles.focused,
                        icon && styles.withIcon,
                        multiline && styles.multiline,
                        minHeight !== undefined && { minHeight }
                    ]}
                    value={value === undefined ? undefined : String(value)}
                />
                {icon && <IconView pointerEvents='none' size={22} src={icon} style={styles.icon} />}
                {clearable && !disabled && value !== '' && (
                    <Pressable
                        accessibilityLabel={t('dialog.Remove')}
                        accessibilityRole='button'
                        onPress={() => onChange?.('')}
                        style={styles.clearButton}
                        testID='clear'
                    >
                        <IconView color={palette.icon01} size={22} src={IconCloseCircle} />
                    </Pressable>
                )}
            </View>
        </View>
    );
}

/**
 * The icon spans 14 to 36 from the left edge (14 plus its size of 22), so the left padding in
 * withIcon has to exceed 36 less the border of 2. The padding for one side beats
 * paddingHorizontal, which lets clearable and withIcon each widen their own side.
 */
const styles = StyleSheet.create({
    clearable: {
        paddingRight: spacing[6]
    },
    clearButton: {
        alignItems: 'center',
        height: spacing[7],
        justifyContent: 'center',
        position: 'absolute',
        right: 0,
        top: 0,
        width: spacing[6] + spacing[1]
    },
    disabled: {
        color: palette.text03
    },
    error: {
        borderColor: palette.textError
    },
    focused: {
        borderColor: palette.focus01
    },
    icon: {
        left: 14,
        position: 'absolute',
        top: 13
    },
    input: {
        ...typography.bodyShortRegularLarge,
        backgroundColor: palette.ui03,
        borderColor: palette.ui03,
        borderRadius: shape.borderRadius,
        borderWidth: 2,
        color: palette.text01,
        height: spacing[7],
        lineHeight: 20,
        // The browser would draw a ring of its own around this border.
        outlineStyle: 'solid',
        outlineWidth: 0,
        paddingHorizontal: spacing[3],
        // Android adds its own, and cuts large texts.
        paddingVertical: 0
    },
    label: {
        ...typography.bodyShortRegularLarge,
        alignSelf: 'flex-start',
        color: palette.text01,
        marginBottom: spacing[2]
    },
    multiline: {
        height: spacing[10],
        paddingTop: spacing[2]
    },
    withIcon: {
        paddingLeft: spacing[6]
    }
});

/*
 * Lays out a modal dialog over a dimmed backdrop: title, description, fields and message scroll
 * together, while the buttons stay below them. It keeps no answer of its own; a press or the back
 * key runs the callback handed in, and the dialog around it decides what follows. The card fades
 * in on mount, makes room for the keyboard and tightens its spacing when `isLow` holds.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, KeyboardAvoidingView, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSelector } from '../../redux/hooks';
import { isLow } from '../../responsive-ui/functions';
import { AppTheme } from '../../theme/constants';
import { useBackKey, useIsKeyboardOpen } from '../../ui/hooks';
import { PREFERRED_DIALOG_SIZE, SHEET_RADIUS } from '../constants';

const { palette, shape, spacing, typography } = AppTheme;

interface Button {
    /**
     * Shown as it is, so it must already be translated.
     */
    label: string;
    onPress: () => void;
    destructive?: boolean;
    disabled?: boolean;
    /**
     * Doubles as the React key, so it must differ among the buttons of one dialog.
     */
    testID: string;
}

interface Props {
    /**
     * Also names the dialog for screen readers.
     */
    title?: string;
    /**
     * Drawn inside a `Text`, so it should be text or nested `Text`; fields belong in `children`.
     */
    description?: ReactNode;
    children?: ReactNode;
    /** A line under the fields, read out when it changes. */
    message?: string;
    /**
     * Drawn in this order. A falsy entry leaves its button out, which lets a dialog write the
     * condition in place.
     */
    buttons: (Button | false | undefined)[];
    onBack: () => void;
}

/** The card of a modal dialog: what it says, what it asks for, and its buttons. */
export function DialogFrame({ buttons, children, description, message, onBack, title }: Props) {
    // Kept in a ref, so that a new render doesn't start the fade again from 0.
    const opacity = useRef(new Animated.Value(0)).current;
    const isKeyboardOpen = useIsKeyboardOpen();
    const low = useSelector(isLow);

    // A `reducedUI` window hides the dialog but leaves it mounted, with its hooks running. The
    // flag is false then, so that the back key isn't spent on a dialog that can't be seen.
    useBackKey(onBack, !useSelector(state => state['features/base/responsive-ui'].reducedUI));
    useEffect(() => {
        // Runs once per mount. `DialogHost` keys by token, so a dialog that replaces one of the
        // same name fades in anew.
        Animated.timing(opacity, { duration: 150, toValue: 1, useNativeDriver: true }).start();
    }, [opacity]);

    // The scroll view can shrink and the buttons stand outside it, so a long text doesn't push
    // them off the card. With the keyboard open, a tap on something pressable among the fields
    // works at once instead of only closing the keyboard.
    return (
        <Animated.View style={[styles.backdrop, { opacity }]}>
            <KeyboardAvoidingView
                behavior='padding'
                enabled={isKeyboardOpen}
                style={[styles.area, low && styles.tight]}
            >
                <View accessibilityViewIsModal aria-label={title} role='dialog' style={styles.card}>
                    <ScrollView
                        bounces={false}
                        contentContainerStyle={[styles.content, low && styles.tightContent]}
                        keyboardShouldPersistTaps='handled'
                    >
                        {title && (
                            <Text accessibilityRole='header' style={styles.title}>
                                {title}
                            </Text>
                        )}
                        {description && <Text style={styles.description}>{description}</Text>}
                        {children}
                        {message && (
                            <Text accessibilityLiveRegion='polite' style={styles.message}>
                                {message}
                            </Text>
                        )}
                    </ScrollView>
                    <View style={[styles.buttons, low && styles.tight]}>
                        {buttons.map(
                            button =>
                                button && (
                                    <Pressable
                                        accessibilityRole='button'
                                        accessibilityState={{ disabled: button.disabled }}
                                        disabled={button.disabled}
                                        key={button.testID}
                                        onPress={button.onPress}
                                        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
                                        testID={button.testID}
                                    >
                                        <Text
                                            style={[
                                                styles.buttonLabel,
                                                button.destructive && styles.destructive,
                                                button.disabled && styles.disabled
                                            ]}
                                        >
                                            {button.label}
                                        </Text>
                                    </Pressable>
                                )
                        )}
                    </View>
                </View>
            </KeyboardAvoidingView>
        </Animated.View>
    );
}

/**
 * In the arrays above, `tight` and `tightContent` must stay after the styles they override, and
 * `disabled` after `destructive`, or a destructive button would keep its warning colour while it
 * can't be pressed. The card takes the width it gets up to `PREFERRED_DIALOG_SIZE`: 300 free
 * points give 300, 600 give 360.
 */
const styles = StyleSheet.create({
    area: {
        alignItems: 'center',
        flex: 1,
        justifyContent: 'center',
        padding: spacing[4]
    },
    backdrop: {
        ...StyleSheet.absoluteFill,
        backgroundColor: 'rgba(0, 0, 0, 0.6)'
    },
    button: {
        borderRadius: shape.borderRadius,
        justifyContent: 'center',
        minHeight: spacing[7],
        minWidth: spacing[8],
        paddingHorizontal: spacing[3]
    },
    buttonLabel: {
        ...typography.bodyLongBold,
        color: palette.link01,
        textAlign: 'center'
    },
    buttons: {
        flexDirection: 'row',
        flexWrap: 'wrap',
        justifyContent: 'flex-end',
        padding: spacing[2]
    },
    card: {
        backgroundColor: palette.ui02,
        borderRadius: SHEET_RADIUS,
        flexShrink: 1,
        maxWidth: PREFERRED_DIALOG_SIZE,
        width: '100%'
    },
    content: {
        gap: spacing[2],
        padding: spacing[4],
        paddingBottom: spacing[2]
    },
    description: {
        ...typography.bodyLongRegular,
        color: palette.text02
    },
    destructive: {
        color: palette.textError
    },
    disabled: {
        color: palette.text03
    },
    message: {
        ...typography.bodyShortBold,
        color: palette.text02,
        fontStyle: 'italic'
    },
    pressed: {
        backgroundColor: palette.ui04
    },
    tight: {
        padding: 0
    },
    tightContent: {
        gap: spacing[1],
        paddingVertical: spacing[2]
    },
    title: {
        ...typography.heading5,
        color: palette.text01
    }
});

import { HeaderHeightContext } from '@react-navigation/elements';
import { type ReactNode, useContext } from 'react';
import { Keyboard, KeyboardAvoidingView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

export interface KeyboardAwareViewProps {
    children?: ReactNode;
    /** A touch beside the controls leaves the keyboard where it is. */
    disableForcedKeyboardDismiss?: boolean;
    hasBottomTextInput?: boolean;
    style?: StyleProp<ViewStyle>;
}

/** Gives way to the keyboard, and puts it away at a touch beside the controls. */
export function KeyboardAwareView({
    children,
    disableForcedKeyboardDismiss = false,
    hasBottomTextInput = false,
    style
}: KeyboardAwareViewProps) {
    const headerHeight = useContext(HeaderHeightContext) ?? 0;
    const statusBarHeight = useSafeAreaInsets().top;

    return (
        <KeyboardAvoidingView
            behavior='height'
            keyboardVerticalOffset={headerHeight + (hasBottomTextInput ? statusBarHeight : 0)}
            onResponderRelease={() => Keyboard.dismiss()}
            onStartShouldSetResponder={() => !disableForcedKeyboardDismiss}
            style={[styles.view, style]}
        >
            {children}
        </KeyboardAvoidingView>
    );
}

const styles = StyleSheet.create({
    view: {
        flex: 1
    }
});

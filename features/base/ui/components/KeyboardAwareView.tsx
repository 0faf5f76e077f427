import { HeaderHeightContext } from '@react-navigation/elements';
import { type ReactNode, useContext } from 'react';
import { Keyboard, KeyboardAvoidingView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useIsKeyboardOpen } from '../hooks';

export interface KeyboardAwareViewProps {
    children?: ReactNode;
    /** A touch beside the controls leaves the keyboard where it is. */
    disableForcedKeyboardDismiss?: boolean;
    hasBottomTextInput?: boolean;
}

/** Gives way to the keyboard, and puts it away at a touch beside the controls. */
export function KeyboardAwareView({
    children,
    disableForcedKeyboardDismiss = false,
    hasBottomTextInput = false
}: KeyboardAwareViewProps) {
    const headerHeight = useContext(HeaderHeightContext) ?? 0;
    const isKeyboardOpen = useIsKeyboardOpen();
    const statusBarHeight = useSafeAreaInsets().top;

    return (
        <KeyboardAvoidingView
            // Not 'height', which goes by what the view had before the phone was turned.
            behavior='padding'
            // A closed keyboard is said to end above the phone's bars, and a strip of their height would stay free.
            enabled={isKeyboardOpen}
            keyboardVerticalOffset={headerHeight + (hasBottomTextInput ? statusBarHeight : 0)}
            onResponderRelease={() => Keyboard.dismiss()}
            // On Android whoever takes a touch keeps it, and a list below the finger wouldn't scroll.
            onStartShouldSetResponder={() => isKeyboardOpen && !disableForcedKeyboardDismiss}
            style={styles.view}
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

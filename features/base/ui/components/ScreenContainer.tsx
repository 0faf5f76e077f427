import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { type Edge, SafeAreaView } from 'react-native-safe-area-context';

import { useSelector } from '../../redux/hooks';
import { isLow } from '../../responsive-ui/functions';
import { AppTheme } from '../../theme/constants';
import { useIsKeyboardOpen } from '../hooks';
import { KeyboardAwareView, type KeyboardAwareViewProps } from './KeyboardAwareView';
import { TapShield } from './TapShield';

interface Props extends KeyboardAwareViewProps {
    /** Drawn below the content, where there is room. */
    footerComponent?: () => ReactNode;
    /** The edges at which the phone's own bars may cover the screen. */
    safeAreaInsets?: Edge[];
    style?: StyleProp<ViewStyle>;
}

/** What every full screen stands in. */
export function ScreenContainer({
    children,
    footerComponent,
    safeAreaInsets = ['bottom', 'left', 'right'],
    style,
    ...props
}: Props) {
    const isFocused = useIsFocused();
    const isKeyboardOpen = useIsKeyboardOpen();
    const low = useSelector(isLow);

    return (
        <View style={styles.screen}>
            <KeyboardAwareView {...props}>
                <SafeAreaView
                    // The keyboard stands on the phone's lower bar, and the screen on the keyboard.
                    edges={safeAreaInsets.filter(edge => edge !== 'bottom' || !isKeyboardOpen)}
                    style={[styles.content, style]}
                >
                    <View style={styles.content}>{children}</View>
                    {!low && footerComponent?.()}
                </SafeAreaView>
            </KeyboardAwareView>
            {/* Also when one comes back to a screen, and while it slides away. */}
            <TapShield shows={isFocused} />
        </View>
    );
}

const styles = StyleSheet.create({
    content: {
        flex: 1
    },
    screen: {
        backgroundColor: AppTheme.palette.ui01,
        flex: 1
    }
});

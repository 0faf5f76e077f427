import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Edge, SafeAreaView } from 'react-native-safe-area-context';

import { useSelector } from '../../redux/hooks';
import { isLow } from '../../responsive-ui/functions';
import { AppTheme } from '../../theme/constants';
import { KeyboardAwareView, type KeyboardAwareViewProps } from './KeyboardAwareView';
import { TapShield } from './TapShield';

interface Props extends KeyboardAwareViewProps {
    /** Drawn below the content, over the whole width, where there is room. */
    footerComponent?: () => ReactNode;
    safeAreaInsets?: Edge[];
}

/** What every full screen stands in. */
export function ScreenContainer({ children, footerComponent, safeAreaInsets = ['left', 'right'], ...props }: Props) {
    const isFocused = useIsFocused();
    const low = useSelector(isLow);

    return (
        <View style={styles.screen}>
            <KeyboardAwareView {...props}>
                <SafeAreaView edges={safeAreaInsets} style={styles.content}>
                    {children}
                </SafeAreaView>
                {!low && footerComponent?.()}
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

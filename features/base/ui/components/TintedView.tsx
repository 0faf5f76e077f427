import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { TINTED_VIEW_DEFAULT } from '../constants';

interface Props {
    children?: ReactNode;
    /** Of the tint. */
    style?: StyleProp<ViewStyle>;
}

/** Lays a tint over everything below, which stays in reach of touches, and its children in the middle. */
export function TintedView({ children, style }: Props) {
    return (
        <View pointerEvents='box-none' style={StyleSheet.absoluteFill}>
            <View pointerEvents='none' style={[StyleSheet.absoluteFill, TINTED_VIEW_DEFAULT, style]} />
            <View pointerEvents='box-none' style={[StyleSheet.absoluteFill, styles.content]}>
                {children}
            </View>
        </View>
    );
}

const styles = StyleSheet.create({
    content: {
        alignItems: 'center',
        justifyContent: 'center'
    }
});

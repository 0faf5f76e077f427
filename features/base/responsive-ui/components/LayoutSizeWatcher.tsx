/*
 * Reports the room there is to its two callbacks, by two ways: the size comes from the layout
 * event, the insets from an effect. The effect runs after mounting, too, so the first insets are
 * told without a change.
 */
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import type { SafeAreaInsets } from '../types';

interface Props {
    children?: ReactNode;
    onDimensionsChanged?: (width: number, height: number) => void;
    onSafeAreaInsetsChanged?: (insets: SafeAreaInsets) => void;
}

/** Fills its parent, which stands in a safe-area provider, and tells how much room there is. */
export function LayoutSizeWatcher({ children, onDimensionsChanged, onSafeAreaInsetsChanged }: Props) {
    // Taken apart into numbers, so that a new object with equal insets doesn't set off the effect.
    const { top = 0, right = 0, bottom = 0, left = 0 } = useSafeAreaInsets();

    useEffect(() => {
        onSafeAreaInsetsChanged?.({ top, right, bottom, left });
    }, [onSafeAreaInsetsChanged, top, right, bottom, left]);

    return (
        <View
            onLayout={({ nativeEvent: { layout } }) => onDimensionsChanged?.(layout.width, layout.height)}
            style={StyleSheet.absoluteFill}
        >
            {children}
        </View>
    );
}

/*
 * Looks up the explanation for the given label and lays it over the screen, reporting its lower
 * edge after each layout. An id without an entry shows nothing.
 */
import { StyleSheet, View } from 'react-native';

import { AppTheme } from '../../base/theme/constants';
import { EXPANDED_LABELS } from './expandedLabels';

const { spacing } = AppTheme;

interface Props {
    /** Tells where the explanation ends. */
    onResized: (bottom: number) => void;
    visibleExpandedLabel?: string;
}

/** The explanation that is open, if any. */
export function ExpandedLabelOverlay({ onResized, visibleExpandedLabel }: Props) {
    const label = EXPANDED_LABELS[visibleExpandedLabel ?? ''];

    return label ? (
        <View
            onLayout={({ nativeEvent: { layout } }) => onResized(layout.y + layout.height)}
            pointerEvents='box-none'
            style={[styles.overlay, { top: spacing[label.alwaysOn ? 7 : 1] }]}
        >
            <label.component />
        </View>
    ) : null;
}

/**
 * The overlay spans the full width, but its pointerEvents of box-none lets touches beside the
 * explanation reach what lies beneath.
 */
const styles = StyleSheet.create({
    overlay: {
        elevation: 1,
        left: 0,
        position: 'absolute',
        right: 0,
        zIndex: 1
    }
});

/*
 * Draws a line one point high across its parent; the caller's style comes last and can override
 * it.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppTheme } from '../../theme/constants';

export const Divider = ({ style }: { style?: StyleProp<ViewStyle> }) => <View style={[styles.divider, style]} />;

const styles = StyleSheet.create({
    divider: {
        backgroundColor: AppTheme.palette.ui03,
        height: 1
    }
});

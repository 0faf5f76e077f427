/*
 * Draws a hand icon centred in a small coloured square; it takes no props, so the caller decides
 * when it shows.
 */
import { StyleSheet, View } from 'react-native';

import { IconView } from '../../icons/components/IconView';
import { IconRaiseHand } from '../../icons/constants';
import { AppTheme } from '../../theme/constants';

const { palette, shape, spacing } = AppTheme;

export const RaisedHandIndicator = () => (
    <View style={styles.square} testID='raisedHand'>
        <IconView color={palette.uiBackground} size={16} src={IconRaiseHand} />
    </View>
);

/**
 * Height and width use the same spacing step, which keeps it square.
 */
const styles = StyleSheet.create({
    square: {
        alignItems: 'center',
        backgroundColor: palette.warning02,
        borderRadius: shape.borderRadius / 2,
        height: spacing[4],
        justifyContent: 'center',
        width: spacing[4]
    }
});

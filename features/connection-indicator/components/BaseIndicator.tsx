/*
 * Draws one icon in the frame that BASE_INDICATOR styles, with a default look that the caller can
 * override in part.
 */
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { IconView } from '../../base/icons/components/IconView';
import type { Icon } from '../../base/icons/types';
import { AppTheme } from '../../base/theme/constants';
import { BASE_INDICATOR } from '../../base/ui/constants';

interface Props {
    icon: Icon;
    /**
     * Comes after the default in the style array, so a fontSize of 14 replaces the 16 while colour
     * and padding stay.
     */
    iconStyle?: StyleProp<TextStyle>;
}

/** The small picture that every badge on a thumbnail holds. */
export const BaseIndicator = ({ icon, iconStyle }: Props) => (
    <View style={BASE_INDICATOR}>
        <IconView src={icon} style={[styles.icon, iconStyle]} />
    </View>
);

const styles = StyleSheet.create({
    icon: {
        color: AppTheme.palette.icon01,
        fontSize: 16,
        padding: 2
    }
});

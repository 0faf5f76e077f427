import type { ComponentProps } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { IconView } from '../../icons/components/IconView';
import type { Icon } from '../../icons/types';
import { AppTheme } from '../../theme/constants';
import { ToggleSwitch } from './ToggleSwitch';

interface Props extends ComponentProps<typeof ToggleSwitch> {
    icon?: Icon;
    label: string;
    style?: StyleProp<ViewStyle>;
}

/** A switch and what it is about: a touch anywhere in the row flips it. */
export function ToggleRow({ icon, label, style, ...props }: Props) {
    return (
        <View style={[styles.row, style]}>
            {/* It lies behind, so that the switch still answers for itself, and to those who hear the screen read out. */}
            <Pressable
                accessible={false}
                disabled={props.disabled}
                focusable={false}
                onPress={() => props.onChange?.(!props.checked)}
                style={StyleSheet.absoluteFill}
            />
            <View pointerEvents='none' style={styles.text}>
                {icon && <IconView color={palette.icon01} size={24} src={icon} />}
                <Text style={styles.label}>{label}</Text>
            </View>
            <ToggleSwitch accessibilityLabel={label} {...props} />
        </View>
    );
}

const { palette, spacing, typography } = AppTheme;

const styles = StyleSheet.create({
    label: {
        ...typography.bodyShortRegularLarge,
        color: palette.text01,
        flex: 1
    },
    row: {
        alignItems: 'center',
        flexDirection: 'row',
        gap: spacing[3],
        minHeight: spacing[7]
    },
    text: {
        alignItems: 'center',
        flex: 1,
        flexDirection: 'row',
        gap: spacing[3],
        paddingVertical: spacing[1]
    }
});

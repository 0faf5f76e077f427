/*
 * Wraps the platform's switch in the theme's colours. The switch is controlled: it shows checked,
 * and a flip only calls onChange, so it stays flipped only if the caller passes the new value
 * back.
 */
import { type StyleProp, StyleSheet, Switch, type ViewStyle } from 'react-native';

import { AppTheme } from '../../theme/constants';

const { palette } = AppTheme;

interface Props {
    checked: boolean;
    disabled?: boolean;
    onChange?: (checked: boolean) => void;
    accessibilityLabel?: string;
    style?: StyleProp<ViewStyle>;
    testID?: string;
}

export function ToggleSwitch({ checked, onChange, style, ...props }: Props) {
    // The caller's style follows the fading of a disabled switch and can override its opacity.
    return (
        <Switch
            // The browser's switch has its own colour for the thumb of one that is on.
            {...({ activeThumbColor: palette.icon01 } as object)}
            {...props}
            ios_backgroundColor={palette.ui05}
            onValueChange={onChange}
            style={[props.disabled && styles.disabled, style]}
            thumbColor={palette.icon01}
            trackColor={{ false: palette.ui05, true: palette.action01 }}
            value={checked}
        />
    );
}

const styles = StyleSheet.create({
    disabled: {
        opacity: 0.5
    }
});

import { type StyleProp, StyleSheet, Switch, type ViewStyle } from 'react-native';

import { AppTheme } from '../../theme/constants';

const { palette } = AppTheme;

interface Props {
    checked: boolean;
    disabled?: boolean;
    onChange?: (checked: boolean) => void;
    accessibilityLabel?: string;
    thumbColor?: string;
    trackColor?: { true?: string; false?: string };
    style?: StyleProp<ViewStyle>;
    testID?: string;
}

export function ToggleSwitch({
    checked,
    onChange,
    style,
    thumbColor = palette.icon01,
    trackColor = { true: palette.action01, false: palette.ui05 },
    ...props
}: Props) {
    return (
        <Switch
            // The browser's switch has its own colour for the thumb of one that is on.
            {...({ activeThumbColor: thumbColor } as object)}
            {...props}
            ios_backgroundColor={trackColor.false}
            onValueChange={onChange}
            style={[props.disabled && styles.disabled, style]}
            thumbColor={thumbColor}
            trackColor={trackColor}
            value={checked}
        />
    );
}

const styles = StyleSheet.create({
    disabled: {
        opacity: 0.5
    }
});

import type { ReactNode } from 'react';
import { Pressable, Text } from 'react-native';

import { IconView } from '../../icons/components/IconView';
import type { Icon } from '../../icons/types';
import type { ButtonStyles } from '../types';

interface Props {
    accessibilityLabel: string;
    disabled?: boolean;
    elementAfter?: ReactNode;
    icon?: Icon;
    /** Beside the icon; none in a bar. */
    label?: string;
    onClick: () => void;
    styles?: ButtonStyles;
    testID?: string;
    toggled?: boolean;
}

/** Draws a toolbar button, or something that looks like one: an icon in a bar, a row with its label in a sheet. */
export function ToolbarItem({ disabled, elementAfter, icon, label, onClick, styles, toggled, ...props }: Props) {
    return (
        <Pressable
            accessibilityRole='button'
            accessibilityState={{ disabled, selected: toggled }}
            {...props}
            disabled={disabled}
            onPress={onClick}
            style={({ pressed }) => [
                styles?.style,
                pressed && styles?.underlayColor !== undefined && { backgroundColor: styles.underlayColor }
            ]}
        >
            {icon && <IconView src={icon} style={styles?.iconStyle} />}
            {label !== undefined && <Text style={styles?.labelStyle}>{label}</Text>}
            {elementAfter}
        </Pressable>
    );
}

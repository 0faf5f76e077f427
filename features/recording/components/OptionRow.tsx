/*
 * Lays out one row of a settings-like screen: an optional icon, a text, and at the end whatever
 * control is passed as children. It holds no state and handles no presses itself.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { IconView } from '../../base/icons/components/IconView';
import type { Icon } from '../../base/icons/types';
import { AppTheme } from '../../base/theme/constants';

interface Props {
    icon?: Icon;
    text: string;
    /**
     * Changes the background and the colours of icon and text together, so that both stay readable
     * on the warning colour.
     */
    isWarning?: boolean;
    /** The control at the end of the row. */
    children?: ReactNode;
}

/**
 * `palette` and `styles` are constants declared further down, so this function may run only after
 * the module has been evaluated, as it does when rendered.
 */
export const OptionRow = ({ children, icon, isWarning, text }: Props) => (
    <View style={[styles.row, isWarning && styles.warning]}>
        {icon && <IconView color={isWarning ? palette.uiBackground : palette.icon01} size={24} src={icon} />}
        <Text style={[styles.text, isWarning && styles.warningText]}>{text}</Text>
        {children}
    </View>
);

const { palette, spacing, typography } = AppTheme;

/**
 * `flex: 1` on the text takes up the free width, which pushes the children to the end of the row.
 */
const styles = StyleSheet.create({
    row: {
        alignItems: 'center',
        flexDirection: 'row',
        gap: spacing[3],
        minHeight: spacing[7],
        paddingHorizontal: spacing[3],
        paddingVertical: spacing[1]
    },
    text: {
        ...typography.bodyShortRegularLarge,
        color: palette.text01,
        flex: 1
    },
    warning: {
        backgroundColor: palette.warning02
    },
    warningText: {
        color: palette.uiBackground
    }
});

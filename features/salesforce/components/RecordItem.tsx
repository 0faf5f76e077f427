/*
 * Shows a record as a row with its name, and with an icon and a label where its type has them. The
 * list uses the row as a button; without onClick it is disabled and has no button role, which is
 * how the details show the record and its owner.
 */
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { IconView } from '../../base/icons/components/IconView';
import { AppTheme } from '../../base/theme/constants';
import { RECORD_TYPE } from '../constants';
import type { SalesforceRecord } from '../types';

export function RecordItem({ id, name, onClick, type }: SalesforceRecord & { onClick?: () => void }) {
    const { t } = useTranslation();
    // A type that RECORD_TYPE doesn't know gives undefined, and the row shows the name alone. The
    // icon's box keeps its 40 by 40 even when empty, so names stay aligned.
    const kind = RECORD_TYPE[type];

    return (
        <Pressable
            accessibilityRole={onClick && 'button'}
            disabled={!onClick}
            onPress={onClick}
            style={({ pressed }) => [styles.row, pressed && styles.pressed]}
            testID={`record.${id}`}
        >
            <View style={[styles.icon, kind?.icon && styles.filled]}>
                {kind?.icon && <IconView color={palette.icon01} size={24} src={kind.icon} />}
            </View>
            <View style={styles.texts}>
                <Text numberOfLines={1} style={styles.name}>
                    {name}
                </Text>
                {kind && <Text style={styles.kind}>{t(kind.labelKey)}</Text>}
            </View>
        </Pressable>
    );
}

/**
 * Unpacked below the component, which works because the component reads these when it renders,
 * after the whole module has run.
 */
const { palette, shape, spacing, typography } = AppTheme;

const styles = StyleSheet.create({
    filled: {
        backgroundColor: palette.ui04
    },
    icon: {
        alignItems: 'center',
        borderRadius: shape.borderRadius,
        height: 40,
        justifyContent: 'center',
        width: 40
    },
    kind: {
        ...typography.bodyShortRegular,
        color: palette.text02
    },
    name: {
        ...typography.bodyShortRegularLarge,
        color: palette.text01
    },
    pressed: {
        backgroundColor: palette.ui03
    },
    row: {
        alignItems: 'center',
        borderRadius: shape.borderRadius,
        flexDirection: 'row',
        gap: spacing[3],
        paddingVertical: spacing[2]
    },
    texts: {
        flex: 1
    }
});

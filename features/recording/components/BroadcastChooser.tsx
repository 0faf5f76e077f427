/*
 * Shows the given broadcasts as a single-choice list, or, when there are none, one pressable text
 * that opens the YouTube live dashboard. The component keeps no selection of its own: a press
 * reports the row's key through `onChange`, and the highlight moves only when the parent renders
 * again with that key as `selectedKey`.
 */
import { useTranslation } from 'react-i18next';
import { Linking, Pressable, StyleSheet, Text, View } from 'react-native';

import { AppTheme } from '../../base/theme/constants';
import type { BroadcastEntry } from '../../google-api/googleClient';

const YOUTUBE_LIVE_DASHBOARD_URL = 'https://www.youtube.com/live_dashboard';

interface Props {
    broadcasts: BroadcastEntry[];
    /**
     * Called on every press, also for the row that is already selected.
     */
    onChange: (key: string) => void;
    /**
     * When undefined, or equal to no entry's key, no row is checked.
     */
    selectedKey?: string;
}

/** The live streams of the user's account; without any, the way to where one is made. */
export function BroadcastChooser({ broadcasts, onChange, selectedKey }: Props) {
    const { t } = useTranslation();

    if (broadcasts.length === 0) {
        return (
            <Text
                accessibilityRole='link'
                onPress={() => Linking.openURL(YOUTUBE_LIVE_DASHBOARD_URL)}
                style={styles.warning}
            >
                {t('liveStreaming.getStreamKeyManually')}
            </Text>
        );
    }

    // The stream key is both the React key and the value compared with `selectedKey`, so it has to
    // differ between entries; two entries sharing one would both appear checked. In the row's
    // style array later entries win: a selected row shows the pressed background while it is held
    // down.
    return (
        <View style={styles.chooser}>
            <Text style={styles.text}>{t('liveStreaming.choose')}</Text>
            <View style={styles.list}>
                {broadcasts.map(({ key, title }) => (
                    <Pressable
                        accessibilityRole='radio'
                        accessibilityState={{ checked: key === selectedKey }}
                        key={key}
                        onPress={() => onChange(key)}
                        style={({ pressed }) => [
                            styles.row,
                            key === selectedKey && styles.selected,
                            pressed && styles.pressed
                        ]}
                    >
                        <Text style={styles.text}>{title}</Text>
                    </Pressable>
                ))}
            </View>
        </View>
    );
}

const { palette, shape, spacing, typography } = AppTheme;

const styles = StyleSheet.create({
    chooser: {
        gap: spacing[2]
    },
    list: {
        borderColor: palette.ui05,
        borderRadius: shape.borderRadius,
        borderWidth: 1,
        overflow: 'hidden'
    },
    pressed: {
        backgroundColor: palette.ui06
    },
    row: {
        justifyContent: 'center',
        minHeight: spacing[7],
        paddingHorizontal: spacing[3],
        paddingVertical: spacing[2]
    },
    selected: {
        backgroundColor: palette.action01
    },
    text: {
        ...typography.bodyShortRegularLarge,
        color: palette.text01
    },
    warning: {
        ...typography.bodyShortRegularLarge,
        color: palette.warning02
    }
});

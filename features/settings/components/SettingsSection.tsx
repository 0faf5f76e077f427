/*
 * Provides the two layout pieces of the settings screens: a titled block, and a row that pairs a
 * label with a value or control. Both take catalogue keys and translate them themselves, so
 * callers must not pass translated text.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { settingsStyles } from '../styles';

interface SectionProps {
    /** A catalogue key. */
    label?: string;
    children?: ReactNode;
}

/**
 * Without a `label` no heading is drawn, as around the profile fields.
 */
export function SettingsFormSection({ children, label }: SectionProps) {
    const { t } = useTranslation();

    return (
        <View style={settingsStyles.section}>
            {label && (
                <Text accessibilityRole='header' style={settingsStyles.sectionTitle}>
                    {t(label)}
                </Text>
            )}
            {children}
        </View>
    );
}

/** A text at the left, and at the right what it is about. */
export function SettingsFormRow({ children, label }: { children: ReactNode; label: string }) {
    const { t } = useTranslation();

    return (
        <View style={settingsStyles.row}>
            <Text style={settingsStyles.rowLabel}>{t(label)}</Text>
            {children}
        </View>
    );
}

/*
 * Draws people who ask to come in: RequestSection gives the heading and, if wanted, a button to
 * admit all, and RequestRow goes inside it as one person with a button for each answer. Neither
 * knows the store or what is asked for; the callbacks decide what admitting and rejecting do.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { AppTheme } from '../../base/theme/constants';
import { TapShield } from '../../base/ui/components/TapShield';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_MODES, BUTTON_TYPES } from '../../base/ui/constants';
import { ParticipantEntry } from './ParticipantEntry';

interface SectionProps {
    children?: ReactNode;
    /**
     * Shown as it is, so the caller has to translate it.
     */
    heading: string;
    /** There is more than one to admit. */
    onAdmitAll?: () => void;
}

/** A heading and the people below it who want to come in. */
export const RequestSection = ({ children, heading, onAdmitAll }: SectionProps) => (
    <View style={styles.section}>
        <View style={styles.headingRow}>
            <Text accessibilityRole='header' style={styles.heading}>
                {heading}
            </Text>
            {onAdmitAll && (
                <ThemedButton
                    labelKey='participantsPane.actions.admitAll'
                    mode={BUTTON_MODES.TEXT}
                    onClick={onAdmitAll}
                    type={BUTTON_TYPES.PRIMARY}
                />
            )}
        </View>
        {children}
    </View>
);

interface RowProps {
    avatarUrl?: string;
    id: string;
    name?: string;
    /**
     * Called without arguments, as is onReject, so the caller binds each to the person of this
     * row.
     */
    onAdmit: () => void;
    onReject: () => void;
    /** Its place in the list. */
    place: number;
}

/**
 * The caller must pass the current place at each redraw. When the first of three people is let in,
 * the second goes from place 1 to 0, and that change is what tells TapShield that the buttons have
 * moved. The id is part of both testIDs and so has to be unique in the list.
 */
export const RequestRow = ({ avatarUrl, id, name, onAdmit, onReject, place }: RowProps) => (
    <ParticipantEntry avatarUrl={avatarUrl} displayName={name} participantId={id}>
        <ThemedButton
            labelKey='participantsPane.actions.reject'
            onClick={onReject}
            style={styles.button}
            testID={`reject-${id}`}
            type={BUTTON_TYPES.DESTRUCTIVE}
        />
        <ThemedButton
            labelKey='participantsPane.actions.admit'
            onClick={onAdmit}
            style={styles.button}
            testID={`admit-${id}`}
            type={BUTTON_TYPES.PRIMARY}
        />
        {/* Once somebody has come in, the next one moves up under the finger. */}
        <TapShield shows={place} />
    </ParticipantEntry>
);

const { palette, spacing, typography } = AppTheme;

/**
 * A long heading shrinks and wraps, so it doesn't push the button out of the row. The row's least
 * height keeps it from collapsing to the text when there is no button.
 */
const styles = StyleSheet.create({
    button: {
        minHeight: spacing[6],
        paddingHorizontal: spacing[2]
    },
    heading: {
        ...typography.heading6,
        color: palette.text02,
        flexShrink: 1
    },
    headingRow: {
        alignItems: 'center',
        flexDirection: 'row',
        justifyContent: 'space-between',
        minHeight: spacing[7],
        paddingLeft: spacing[3]
    },
    section: {
        paddingBottom: spacing[3]
    }
});

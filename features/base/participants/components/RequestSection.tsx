/*
 * Lists people who ask to come in, each as a ParticipantEntry with a button to reject and one to
 * admit. The decisions are callbacks of the caller, and a row goes away only when the caller
 * passes a list without it.
 */
import { StyleSheet, Text, View } from 'react-native';

import { AppTheme } from '../../theme/constants';
import { TapShield } from '../../ui/components/TapShield';
import { ThemedButton } from '../../ui/components/ThemedButton';
import { BUTTON_MODES, BUTTON_TYPES } from '../../ui/constants';
import { ParticipantEntry } from './ParticipantEntry';

interface Request {
    avatarUrl?: string;
    /**
     * Must be unique in the list: it is the key of the row and part of the test ids of both
     * buttons.
     */
    id: string;
    name?: string;
    onAdmit: () => void;
    onReject: () => void;
}

interface Props {
    heading: string;
    /** There is more than one to admit. */
    onAdmitAll?: () => void;
    /**
     * Shown in the order given. Keys keep each row with its person, while the index moves: once
     * the first of three is gone, the second goes from place 1 to 0, and TapShield gets that new
     * value.
     */
    requests: Request[];
}

/** A heading and the people below it who want to come in. */
export const RequestSection = ({ heading, onAdmitAll, requests }: Props) => (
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
        {requests.map((request, place) => (
            <RequestRow key={request.id} place={place} {...request} />
        ))}
    </View>
);

/** Whoever taps twice admits one person, and not also who comes next. */
const RequestRow = ({ avatarUrl, id, name, onAdmit, onReject, place }: Request & { place: number }) => (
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
        <TapShield shows={place} />
    </ParticipantEntry>
);

/**
 * Has to stay above the styles, which read it while the module loads. The components above use the
 * styles only when they render, so they may come earlier.
 */
const { palette, spacing, typography } = AppTheme;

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

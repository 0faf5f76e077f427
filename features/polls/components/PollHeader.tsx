/*
 * Puts the question of a poll above the name of its sender, for the answer form and the results
 * alike. Both spread the whole poll into it, though it reads just two fields.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { getParticipantDisplayName } from '../../base/participants/functions';
import { useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import type { Poll } from '../types';

const { palette, spacing, typography } = AppTheme;

/** What is asked, and by whom. */
export function PollHeader({ question, senderId }: Poll) {
    const { t } = useTranslation();
    // Looked up by id on each state change, so a new name shows without the poll being touched.
    const name = useSelector(state => getParticipantDisplayName(state, senderId));

    return (
        <>
            <Text style={styles.question}>{question}</Text>
            <Text style={styles.sender}>{t('polls.by', { name })}</Text>
        </>
    );
}

const styles = StyleSheet.create({
    question: {
        ...typography.bodyShortBoldLarge,
        color: palette.text01
    },
    sender: {
        ...typography.bodyShortRegular,
        color: palette.text02,
        marginBottom: spacing[3],
        marginTop: spacing[1]
    }
});

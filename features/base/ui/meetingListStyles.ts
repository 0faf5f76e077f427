/*
 * Builds theme-based styles once, at load: a list that fills the free space, muted centred text, a
 * centred button and a slightly faded state.
 */
import { StyleSheet } from 'react-native';

import { AppTheme } from '../theme/constants';

const { palette, spacing, typography } = AppTheme;

/** The lists of meetings below the room's name. */
export const meetingListStyles = StyleSheet.create({
    button: {
        alignSelf: 'center'
    },
    disabled: {
        opacity: 0.8
    },
    empty: {
        ...typography.bodyShortRegularLarge,
        color: palette.text02,
        padding: spacing[4],
        textAlign: 'center'
    },
    list: {
        flex: 1
    }
});

/*
 * Holds the measures and colours shared by the settings screens, all drawn from the theme except
 * the avatar's size. Styles are grouped by the component that uses them, and some serve several,
 * so a change to `row` or `field` shows in more than one place.
 */
import { StyleSheet } from 'react-native';

import { AppTheme } from '../base/theme/constants';

const { palette, shape, spacing, typography } = AppTheme;

/**
 * Passed as a prop to the avatar on both the main page and the profile screen, so the two match.
 */
export const AVATAR_SIZE = 64;

/**
 * Typography is spread first so that the keys after it win. `row` is shared by switches and
 * labelled rows, which keeps their heights alike. React Native doesn't shrink items by default, so
 * `flexShrink` on labels and values lets long translations wrap instead of running out of the row.
 * `links` wraps for the same reason, and `flexGrow` shares out the space left on each line.
 */
export const settingsStyles = StyleSheet.create({
    screen: {
        backgroundColor: palette.ui01
    },
    content: {
        paddingBottom: spacing[4]
    },
    divider: {
        marginHorizontal: spacing[3],
        marginTop: spacing[2]
    },

    section: {
        paddingHorizontal: spacing[3],
        paddingTop: spacing[3]
    },
    sectionTitle: {
        ...typography.bodyShortBold,
        alignSelf: 'flex-start',
        color: palette.text02,
        marginBottom: spacing[1]
    },
    row: {
        alignItems: 'center',
        flexDirection: 'row',
        gap: spacing[3],
        justifyContent: 'space-between',
        minHeight: spacing[8]
    },
    rowLabel: {
        ...typography.bodyShortRegularLarge,
        color: palette.text01,
        flexShrink: 1,
        paddingVertical: spacing[1]
    },
    rowValue: {
        ...typography.bodyShortRegularLarge,
        color: palette.text02,
        flexShrink: 1,
        textAlign: 'right'
    },
    field: {
        marginVertical: spacing[2]
    },

    profileCard: {
        alignItems: 'center',
        backgroundColor: palette.ui02,
        borderRadius: shape.borderRadius,
        flexDirection: 'row',
        gap: spacing[3],
        margin: spacing[3],
        marginBottom: 0,
        padding: spacing[3]
    },
    profileName: {
        ...typography.bodyShortBoldLarge,
        color: palette.text01,
        flex: 1
    },
    profileAvatar: {
        alignItems: 'center',
        marginTop: spacing[4]
    },
    note: {
        ...typography.bodyShortRegular,
        color: palette.text02
    },
    apply: {
        margin: spacing[3]
    },

    languageButton: {
        alignItems: 'center',
        backgroundColor: palette.ui03,
        borderRadius: shape.borderRadius,
        flexDirection: 'row',
        flexShrink: 1,
        gap: spacing[1],
        minHeight: spacing[6],
        paddingLeft: spacing[3],
        paddingRight: spacing[2]
    },
    languageName: {
        ...typography.bodyShortRegularLarge,
        color: palette.text01
    },

    links: {
        flexDirection: 'row',
        flexWrap: 'wrap',
        marginHorizontal: spacing[3],
        marginTop: spacing[2]
    },
    link: {
        flexGrow: 1,
        paddingHorizontal: spacing[1]
    }
});

/*
 * Holds the text colour and the style sheet for the connecting screen and the header buttons, with
 * colours, distances and fonts taken from the app's theme.
 */
import { StyleSheet } from 'react-native';

import { AppTheme } from '../../base/theme/constants';

const { palette, spacing, typography } = AppTheme;

export const TEXT_COLOR = palette.text01;

/**
 * The two disabled entries set a colour and nothing else, so they give a full look only when laid
 * over the button's or text's normal style. The header button is a square of spacing[8] with
 * spacing[1] free on either side.
 */
export const navigationStyles = StyleSheet.create({
    connectingScreenContainer: {
        backgroundColor: palette.uiBackground,
        flex: 1
    },
    connectingScreenContent: {
        alignItems: 'center',
        flex: 1,
        gap: spacing[4],
        justifyContent: 'center',
        padding: spacing[4]
    },
    connectingScreenText: {
        ...typography.bodyShortRegularLarge,
        color: TEXT_COLOR,
        textAlign: 'center'
    },

    headerNavigationButton: {
        alignItems: 'center',
        height: spacing[8],
        justifyContent: 'center',
        marginHorizontal: spacing[1],
        width: spacing[8]
    },
    headerNavigationText: {
        ...typography.bodyShortRegularLarge,
        color: TEXT_COLOR,
        textTransform: 'none'
    },
    headerNavigationTextBold: {
        ...typography.bodyShortBoldLarge,
        color: palette.link01,
        textTransform: 'none'
    },
    headerNavigationTextDisabled: {
        color: palette.text03
    },
    headerNavigationDisabled: {
        backgroundColor: 'transparent'
    }
});

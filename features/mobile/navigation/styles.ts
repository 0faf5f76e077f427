import { StyleSheet } from 'react-native';

import { AppTheme } from '../../base/theme/constants';

const { palette, shape, spacing, typography } = AppTheme;

export const TEXT_COLOR = palette.text01;

const tabLabel = {
    ...typography.bodyShortBold,
    textAlign: 'center'
} as const;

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
    },

    tabLabelFocused: {
        ...tabLabel,
        color: TEXT_COLOR
    },
    tabLabelUnfocused: {
        ...tabLabel,
        color: palette.text03
    },
    unreadCounterContainer: {
        alignItems: 'center',
        flexDirection: 'row',
        gap: spacing[2],
        justifyContent: 'center'
    },
    unreadCounterCircle: {
        alignItems: 'center',
        backgroundColor: palette.warning01,
        borderRadius: spacing[3] / 2,
        height: spacing[3],
        justifyContent: 'center',
        minWidth: spacing[3],
        paddingHorizontal: shape.borderRadius / 2
    },
    unreadCounter: {
        ...typography.labelBold,
        color: palette.text04
    }
});

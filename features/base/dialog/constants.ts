import { StyleSheet } from 'react-native';

import { AppTheme } from '../theme/constants';

const { palette, spacing } = AppTheme;

export const PREFERRED_DIALOG_SIZE = 360;

/** Texts of menus. */
const MD_FONT_SIZE = 16;
/** One row of a sheet or menu. */
export const MD_ITEM_HEIGHT = 48;
const MD_ITEM_MARGIN_PADDING = spacing[3];

/** Of the window: above a sheet the meeting can still be seen. */
export const SHEET_MAX_HEIGHT = 0.75;
export const SHEET_RADIUS = 16;
/** Milliseconds in which a sheet comes or goes. */
export const SHEET_SLIDE_DURATION = 200;

export const bottomSheetStyles = {
    /** The style set of the buttons that are a sheet's rows. */
    buttons: {
        iconStyle: { color: palette.icon01, fontSize: 24 },
        labelStyle: {
            color: palette.text01,
            flexShrink: 1,
            fontSize: MD_FONT_SIZE,
            marginLeft: spacing[3],
            opacity: 0.9
        },
        style: {
            alignItems: 'center',
            flexDirection: 'row',
            minHeight: MD_ITEM_HEIGHT,
            paddingHorizontal: MD_ITEM_MARGIN_PADDING,
            paddingVertical: spacing[2]
        },
        underlayColor: palette.ui04
    },
    ...StyleSheet.create({
        sheet: {
            backgroundColor: palette.ui02,
            borderTopLeftRadius: SHEET_RADIUS,
            borderTopRightRadius: SHEET_RADIUS
        },
        sheetContainer: {
            alignSelf: 'center',
            flex: 1,
            justifyContent: 'flex-end',
            maxWidth: 500,
            width: '100%'
        },
        sheetFooter: {
            backgroundColor: palette.ui01
        },
        sheetItemContainer: {
            maxHeight: `${100 * SHEET_MAX_HEIGHT}%`
        }
    })
} as const;

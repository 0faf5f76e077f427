import { AppTheme, HANGUP_COLOR } from '../base/theme/constants';
import { combineStyles } from '../base/theme/functions';
import type { ButtonStyles } from '../base/toolbox/types';

const { palette, shape, spacing } = AppTheme;

const button = {
    alignItems: 'center',
    borderRadius: shape.borderRadius,
    height: spacing[7],
    justifyContent: 'center',
    marginHorizontal: 6,
    width: spacing[7]
} as const;

const iconStyle = { color: palette.icon01, fontSize: 24 };

/** The buttons of the bar. */
export const buttonStylesBorderless: ButtonStyles = {
    iconStyle,
    style: { ...button, backgroundColor: 'transparent' }
};

/** For the button of a device that is still being opened. */
export const pending = (styles?: ButtonStyles): ButtonStyles => ({
    ...styles,
    iconStyle: combineStyles(styles?.iconStyle, { opacity: 0.5 })
});

/** A lit ground, for what stays on until it is pressed again. */
export const backgroundToggle: ButtonStyles = {
    ...buttonStylesBorderless,
    style: { ...button, backgroundColor: palette.ui04 }
};

export const hangupButtonStyles: ButtonStyles = {
    iconStyle,
    style: { ...button, backgroundColor: HANGUP_COLOR },
    underlayColor: palette.ui04
};

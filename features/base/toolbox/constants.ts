/*
 * Fades icon and label to half, unless a button brings its own `disabledStyles`.
 */
import type { ButtonStyles } from './types';

export const defaultDisabledButtonStyles: ButtonStyles = {
    iconStyle: { opacity: 0.5 },
    labelStyle: { opacity: 0.5 }
};

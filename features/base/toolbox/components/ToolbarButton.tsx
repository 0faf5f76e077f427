import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

import type { Icon } from '../../icons/types';
import { combineStyles } from '../../theme/functions';
import { defaultDisabledButtonStyles } from '../constants';
import type { ButtonStyles, ToolbarButtonProps } from '../types';
import { ToolbarItem } from './ToolbarItem';

interface Props extends ToolbarButtonProps {
    icon: Icon;
    /** Keys of texts, as all labels here. Tests find the button by this one. */
    label: string;
    accessibilityLabel?: string;

    /** In place of the above while the button is toggled, where they are given. */
    toggledIcon?: Icon;
    toggledLabel?: string;
    toggledAccessibilityLabel?: string;

    /** What fills the places of the label's text. */
    labelProps?: Record<string, unknown>;
    /** Drawn behind the label. */
    elementAfter?: ReactNode;
    toggled?: boolean;
    onClick?: () => unknown;
}

/**
 * Every button of the toolbar, its overflow sheet and the menus. A button says what it is and does, and hands on the
 * props of its parent last, so that these win.
 */
export function ToolbarButton({ toggled = false, visible = true, ...props }: Props) {
    const { t } = useTranslation();

    if (!visible) {
        return null;
    }
    const label = (toggled && props.toggledLabel) || props.label;
    const accessibilityLabel = (toggled && props.toggledAccessibilityLabel) || props.accessibilityLabel || label;

    /** Doesn't wait for what the button starts, so a sheet closes before a dialog that comes later. */
    const onClick = () => {
        if (props.notifyMode !== 'PREVENT_AND_NOTIFY') {
            props.handleClick?.();
            props.onClick?.();
        }
        props.afterClick?.();
    };

    return (
        <ToolbarItem
            accessibilityLabel={t(accessibilityLabel)}
            disabled={props.disabled}
            elementAfter={props.elementAfter}
            icon={(toggled && props.toggledIcon) || props.icon}
            label={props.showLabel ? t(label, props.labelProps) : undefined}
            onClick={onClick}
            styles={getStyles(props, toggled)}
            testID={props.label}
            toggled={toggled}
        />
    );
}

function getStyles(props: ToolbarButtonProps, toggled: boolean): ButtonStyles | undefined {
    const { disabled, disabledStyles = defaultDisabledButtonStyles, styles, toggledStyles } = props;
    const chosen = (toggled && toggledStyles) || styles;

    if (!chosen || !disabledStyles || !disabled) {
        return chosen;
    }

    return {
        iconStyle: combineStyles(chosen.iconStyle, disabledStyles.iconStyle),
        labelStyle: combineStyles(chosen.labelStyle, disabledStyles.labelStyle),
        style: combineStyles(chosen.style, disabledStyles.style),
        underlayColor: disabledStyles.underlayColor ?? chosen.underlayColor
    };
}

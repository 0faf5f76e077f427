import { Component, type ReactNode } from 'react';

import type { Icon } from '../../icons/types';
import { combineStyles } from '../../theme/functions';
import { defaultDisabledButtonStyles } from '../constants';
import type { ButtonStyles, ConnectedButtonProps } from '../types';
import { ToolbarItem } from './ToolbarItem';

/**
 * The base of every button in the toolbar, its overflow sheet and the menus. A button names its icon and catalogue keys
 * and overrides the steps in which it differs; `connectButton` joins it to the store.
 */
export class AbstractToolbarButton<P extends ConnectedButtonProps = ConnectedButtonProps> extends Component<P> {
    icon?: Icon;
    label?: string;
    accessibilityLabel?: string;

    /** In place of the above while the button is toggled, where they are set. */
    toggledIcon?: Icon;
    toggledLabel?: string;
    toggledAccessibilityLabel?: string;

    /** What fills the places of the label's text. */
    labelProps?: Record<string, unknown>;

    /** What a press does. */
    _handleClick(): unknown {
        return undefined;
    }

    /** Drawn behind the label. */
    _getElementAfter(): ReactNode {
        return null;
    }

    _getIcon(): Icon | undefined {
        return (this._isToggled() && this.toggledIcon) || this.icon;
    }

    _getLabel(): string | undefined {
        return (this._isToggled() && this.toggledLabel) || this.label;
    }

    _getAccessibilityLabel(): string | undefined {
        return (this._isToggled() && this.toggledAccessibilityLabel) || this.accessibilityLabel;
    }

    _getStyles(): ButtonStyles | undefined {
        const { disabledStyles = defaultDisabledButtonStyles, styles, toggledStyles } = this.props;
        const chosen = (this._isToggled() && toggledStyles) || styles;

        if (!chosen || !disabledStyles || !this._isDisabled()) {
            return chosen;
        }

        return {
            iconStyle: combineStyles(chosen.iconStyle, disabledStyles.iconStyle),
            labelStyle: combineStyles(chosen.labelStyle, disabledStyles.labelStyle),
            style: combineStyles(chosen.style, disabledStyles.style),
            underlayColor: disabledStyles.underlayColor ?? chosen.underlayColor
        };
    }

    _isDisabled(): boolean {
        return false;
    }

    /** Anything true counts, such as a number of unread messages. */
    _isToggled(): boolean | number {
        return false;
    }

    /** Doesn't wait for what the button starts, so a sheet closes before a dialog that comes later. */
    _onClick = () => {
        const { afterClick, handleClick, notifyMode } = this.props;

        if (notifyMode !== 'PREVENT_AND_NOTIFY') {
            handleClick?.();
            this._handleClick();
        }
        afterClick?.();
    };

    override render(): ReactNode {
        const { disabled, showLabel, t, visible = true } = this.props;

        if (!visible) {
            return null;
        }
        const label = this._getLabel() ?? '';
        const accessibilityLabel = this._getAccessibilityLabel() ?? label;

        return (
            <ToolbarItem
                accessibilityLabel={t(accessibilityLabel)}
                disabled={disabled ?? this._isDisabled()}
                elementAfter={this._getElementAfter()}
                icon={this._getIcon()}
                label={showLabel ? t(label, this.labelProps) : undefined}
                onClick={this._onClick}
                styles={this._getStyles()}
                testID={this.label}
                toggled={Boolean(this._isToggled())}
            />
        );
    }
}

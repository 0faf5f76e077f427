import type { ComponentChildren } from 'preact';

import { Button } from '../../foundation/ui';

interface FixedBottomLayoutProps {
    text?: string;
    disabled?: boolean;
    /** Stands above the button, or in its place when there is no `onConfirm`. */
    children?: ComponentChildren;
    /** While a returned promise is pending the button is busy. */
    onConfirm?(): unknown;
}

/** A bar that stays at the bottom of the screen, in most cases with one button. */
export const FixedBottomLayout = ({ text = '确定', disabled, children, onConfirm }: FixedBottomLayoutProps) => (
    <footer class='fixed-bottom'>
        {children}
        {onConfirm && (
            <Button class='round' disabled={disabled} onClick={onConfirm}>
                {text}
            </Button>
        )}
    </footer>
);

import type { ComponentChildren } from 'preact';

import { Button } from '../../foundation/ui';

interface PloxenPopupProps {
    onReset(): void;
    onConfirm(): void;
    children: ComponentChildren;
}

/** Choices with their buttons, for a sheet: `openSheet(close => <PloxenPopup onConfirm={close} …>`. */
export const PloxenPopup = ({ onReset, onConfirm, children }: PloxenPopupProps) => (
    <div class='popup-layer'>
        <div class='popup-content'>{children}</div>
        <footer>
            <Button kind='plain' onClick={() => onReset()}>
                重置
            </Button>
            <Button onClick={() => onConfirm()}>确定</Button>
        </footer>
    </div>
);

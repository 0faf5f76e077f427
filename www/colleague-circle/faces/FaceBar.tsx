import type { RefObject } from 'preact';
import { useRef, useState } from 'preact/hooks';

import { Closing } from '../parts/Closing';
import { Icon } from '../parts/Icon';
import { FacePanel, type FacePanelProps } from './FacePanel';

interface FaceBarProps extends FacePanelProps {
    /** Where the user types; without the faces the keyboard is back. */
    field: RefObject<HTMLElement | null>;
    /** What the back key does next when it has closed the faces. */
    onBack(): void;
}

/** Offers faces below a page on which the user writes. */
export function FaceBar({ field, onBack, ...panel }: FaceBarProps) {
    const [open, setOpen] = useState(false);
    const bar = useRef<HTMLDivElement>(null);

    function goBack() {
        setOpen(false);
        onBack();
    }

    function toggle() {
        setOpen(!open);
        if (open) {
            field.current?.focus();
        }
    }

    return (
        <div ref={bar} class='face-bar'>
            {open && <Closing bar={bar} onClose={() => setOpen(false)} onBack={goBack} />}
            <button type='button' class='round' aria-label='☺' aria-expanded={open} onClick={toggle}>
                <Icon name={open ? 'keyboard' : 'face'} size={26} />
            </button>
            {open && <FacePanel {...panel} />}
        </div>
    );
}

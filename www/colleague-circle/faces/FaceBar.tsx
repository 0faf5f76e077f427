import { useRef, useState } from 'preact/hooks';

import { Closing } from '../parts/Closing';
import { Icon } from '../parts/Icon';
import { FacePanel, type FacePanelProps } from './FacePanel';

interface FaceBarProps extends FacePanelProps {
    /** What the back key does next when it has closed the faces. */
    onBack(): void;
}

/** Offers faces below a page on which the user writes. */
export function FaceBar({ onBack, ...panel }: FaceBarProps) {
    const [open, setOpen] = useState(false);
    const bar = useRef<HTMLDivElement>(null);

    function goBack() {
        setOpen(false);
        onBack();
    }

    return (
        <div ref={bar} class='face-bar'>
            {open && <Closing bar={bar} onClose={() => setOpen(false)} onBack={goBack} />}
            <button type='button' class='round' aria-label='☺' aria-expanded={open} onClick={() => setOpen(!open)}>
                <Icon name={open ? 'keyboard' : 'face'} size={26} />
            </button>
            {open && <FacePanel {...panel} />}
        </div>
    );
}

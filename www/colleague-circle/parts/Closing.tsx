import type { RefObject } from 'preact';
import { useEffect } from 'preact/hooks';

import { useBackKey } from '../../foundation/nav';

interface ClosingProps {
    bar: RefObject<HTMLElement | null>;
    onClose(): void;
    /** What the back key does, if not only that. */
    onBack?(): void;
}

/** The back key closes what it stands in, and so does a tap on what the bar is about. */
export function Closing({ bar, onClose, onBack = onClose }: ClosingProps) {
    useBackKey(onBack);
    useEffect(() => {
        const scroller = bar.current!.parentElement!.querySelector('.scroller')!;
        // Comments decide for themselves what a tap on them means.
        const tap = (event: Event) => (event.target as Element).closest('.cover-all') || onClose();

        scroller.addEventListener('click', tap);

        return () => scroller.removeEventListener('click', tap);
    });

    return null;
}

import type { RefObject } from 'preact';
import { useEffect } from 'preact/hooks';

import { useLayer } from '../../foundation/nav';

interface ClosingProps {
    bar: RefObject<HTMLElement | null>;
    onClose(): void;
    /** What the back key does, if not only that. */
    onBack?(): void;
}

/** The back key closes what it stands in, and so does a tap on what the bar is about. */
export function Closing({ bar, onClose, onBack = onClose }: ClosingProps) {
    useLayer(onBack);
    useEffect(() => {
        const scroller = bar.current!.parentElement!.querySelector('.scroller')!;
        const tap = (event: Event) => {
            const target = event.target as Element;

            // Comments decide for themselves what a tap on them means.
            if (!target.closest('.cover-all')) {
                onClose();
            }
            // In the feed, a tap that ends a comment doesn't follow a link as well.
            if (target.closest('li .link-card')) {
                event.stopPropagation();
            }
        };

        scroller.addEventListener('click', tap, true);

        return () => scroller.removeEventListener('click', tap, true);
    });

    return null;
}

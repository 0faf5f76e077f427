import type { ComponentChildren, RefObject } from 'preact';
import { useLayoutEffect, useMemo, useState } from 'preact/hooks';

/** So much beyond its edges is drawn, for fast scrolling. */
const MARGIN = 400;

interface LongListProps<T> {
    items: T[];
    heightOf(item: T): number;
    /** What the list scrolls in. */
    scroller: RefObject<HTMLElement | null>;
    children(item: T, index: number): ComponentChildren;
}

/** The place of each item from the top, and of the end. */
export const topsOf = <T,>(items: T[], heightOf: (item: T) => number) => {
    const tops = [0];

    for (const item of items) {
        tops.push(tops[tops.length - 1] + heightOf(item));
    }

    return tops;
};

/** A list of any length of which only the part in sight is drawn. */
export function LongList<T>({ items, heightOf, scroller, children }: LongListProps<T>) {
    // biome-ignore lint/correctness/useExhaustiveDependencies: heights belong to the items.
    const tops = useMemo(() => topsOf(items, heightOf), [items]);
    const [{ from, to }, setSight] = useState({ from: 0, to: 0 });

    useLayoutEffect(() => {
        const element = scroller.current!;
        const look = () => {
            const top = element.scrollTop - MARGIN;
            const bottom = element.scrollTop + element.clientHeight + MARGIN;
            const first = tops.findIndex(place => place > top);
            const after = tops.findIndex(place => place > bottom);
            const next = { from: Math.max(first - 1, 0), to: after < 0 ? items.length : after };

            setSight(now => (now.from === next.from && now.to === next.to ? now : next));
        };
        const watcher = new ResizeObserver(look);

        look();
        element.addEventListener('scroll', look, { passive: true });
        watcher.observe(element);

        return () => {
            element.removeEventListener('scroll', look);
            watcher.disconnect();
        };
    }, [tops, scroller, items.length]);

    return (
        <div class='long-list' style={{ height: `${tops[items.length]}px` }}>
            <ul style={{ transform: `translateY(${tops[from]}px)` }}>
                {items.slice(from, to).map((item, at) => children(item, from + at))}
            </ul>
        </div>
    );
}

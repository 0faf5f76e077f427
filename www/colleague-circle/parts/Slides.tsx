/*
 * Lays its children out in a horizontally scrolling strip and marks the one in front with a dot.
 * The browser does the moving; the component sets the scroll position from `start` and afterwards
 * only reads it back in `onScroll`.
 */
import type { VNode } from 'preact';
import { useLayoutEffect, useRef, useState } from 'preact/hooks';

interface SlidesProps {
    /** The first one in sight. */
    start?: number;
    /**
     * Each needs a distinct key, which its slide and its dot take over.
     */
    children: VNode[];
}

/** Pages side by side, moved by the finger, with a dot for each. */
export function Slides({ start = 0, children }: SlidesProps) {
    const strip = useRef<HTMLDivElement>(null);
    // Follows the scroll position, rounded to the nearest page: 620 at a width of 400 is 1.55, so
    // the dot at index 2 lights up.
    const [front, setFront] = useState(start);

    useLayoutEffect(() => {
        // Done before the browser paints, so the first page doesn't flash up; `start` 2 at a width
        // of 400 scrolls to 800.
        strip.current!.scrollLeft = start * strip.current!.clientWidth;
    }, [start]);

    return (
        <>
            <div
                ref={strip}
                class='slides'
                onScroll={({ currentTarget: { scrollLeft, clientWidth } }) =>
                    setFront(Math.round(scrollLeft / clientWidth))
                }
            >
                {children.map(child => (
                    <div key={child.key} class='slide'>
                        {child}
                    </div>
                ))}
            </div>
            <div class='dots' aria-hidden='true'>
                {children.length > 1 &&
                    children.map(({ key }, at) => <i key={key} class={at === front ? 'front' : undefined} />)}
            </div>
        </>
    );
}

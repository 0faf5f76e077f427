import type { ComponentChildren } from 'preact';
import { useEffect, useRef, useState } from 'preact/hooks';

/** Where the box rests while it refreshes, in pixels. */
const REST = 50;
const FARTHEST = 52;

interface PullRefreshProps {
    /** Hears how far the box has moved. */
    onPullmargin?(phase: 'start' | 'move' | 'end', distance: number): void;
    /** `done` lets the box slide back. */
    onRefresh(done: () => void): void;
    children: ComponentChildren;
}

/** A box that the user pulls down to have it refreshed. */
export function PullRefresh(props: PullRefreshProps) {
    const box = useRef<HTMLDivElement>(null);
    const latest = useRef(props);
    const [{ distance, duration }, setPlace] = useState({ distance: 0, duration: 100 });

    latest.current = props;
    useEffect(() => {
        const element = box.current!;
        const scroller = element.closest('.scroller, .page') ?? document.documentElement;
        let startY = 0;
        let moved = 0;
        let isRefreshing = false;
        const tell = (phase: 'start' | 'move' | 'end') => latest.current.onPullmargin?.(phase, moved);
        const place = (to: number, duration?: number) => {
            moved = to;
            setPlace(now => ({ distance: to, duration: duration ?? now.duration }));
        };

        const touchStart = ({ touches }: TouchEvent) => {
            if (!isRefreshing) {
                startY = touches[0].clientY;
                place(0);
                tell('start');
            }
        };
        const touchMove = (event: TouchEvent) => {
            const pulled = event.touches[0].clientY - startY;

            if (!isRefreshing && scroller.scrollTop <= 0 && pulled > 0) {
                event.preventDefault();
                const way = pulled ** 0.8;

                place(way > REST ? FARTHEST : way);
                tell('move');
            }
        };
        const touchEnd = () => {
            if (isRefreshing) {
                return;
            }
            isRefreshing = moved > REST;
            place(isRefreshing ? REST : 0, 300);
            if (isRefreshing) {
                latest.current.onRefresh(() => {
                    isRefreshing = false;
                    place(0);
                });
            }
            tell('end');
        };

        element.addEventListener('touchstart', touchStart, { passive: true });
        element.addEventListener('touchmove', touchMove, { passive: false });
        element.addEventListener('touchend', touchEnd);
        element.addEventListener('touchcancel', touchEnd);
    }, []);

    return (
        <div ref={box} style={{ transform: `translateY(${distance}px)`, transition: `transform ${duration}ms` }}>
            {props.children}
        </div>
    );
}

import type { ComponentChildren } from 'preact';
import { useEffect, useRef, useState } from 'preact/hooks';

import { ownText } from '../phrases';
import { Button } from './Button';
import { retryPictures } from './rows';
import { Spinner } from './states';

/** So far a pull moves the list before letting go counts. */
const PULL = 60;

const scrollerOf = (element: HTMLElement) => element.closest<HTMLElement>('.scroller, .page') ?? document.body;

interface PullAreaProps {
    /** The list was pulled down at its top and let go. */
    onPull(): Promise<unknown>;
    /** What a pull does, told while pulling. */
    text?: string;
    children: ComponentChildren;
}

export function PullArea({ onPull, text = ownText('list.pull'), children }: PullAreaProps) {
    const area = useRef<HTMLDivElement>(null);
    const [pulled, setPulled] = useState(0);
    const [busy, setBusy] = useState(false);
    const latest = useRef({ onPull, pulled });

    latest.current = { onPull, pulled };
    useEffect(() => {
        const element = area.current!;
        let start: number | undefined;
        const begin = (event: TouchEvent) => {
            start = scrollerOf(element).scrollTop <= 0 ? event.touches[0].clientY : undefined;
        };
        const move = (event: TouchEvent) => {
            if (start !== undefined) {
                setPulled(Math.min(Math.max((event.touches[0].clientY - start) / 2, 0), PULL * 1.5));
            }
        };
        const end = async () => {
            const far = latest.current.pulled > PULL;

            start = undefined;
            setPulled(0);
            if (far) {
                setBusy(true);
                await latest.current.onPull().finally(() => setBusy(false));
                retryPictures();
            }
        };

        element.addEventListener('touchstart', begin, { passive: true });
        element.addEventListener('touchmove', move, { passive: true });
        element.addEventListener('touchend', end);
        element.addEventListener('touchcancel', end);
    }, []);

    return (
        <div ref={area} class='paged'>
            <div class='pull' style={{ height: `${busy ? PULL : pulled}px` }} aria-hidden={!busy}>
                {busy ? <Spinner /> : pulled > PULL ? ownText('list.release') : pulled > 0 && text}
            </div>
            {children}
        </div>
    );
}

interface ListEndProps {
    /** What stands above. With each change the end looks again whether it is in sight. */
    items: readonly unknown[];
    /** Then the user decides to ask again. */
    failed: boolean;
    onMore(): void;
}

/** Stands at the end of a list that goes on, and asks for more before the user gets there. */
export function ListEnd({ items, failed, onMore }: ListEndProps) {
    const end = useRef<HTMLDivElement>(null);
    const latest = useRef(onMore);

    latest.current = onMore;
    // biome-ignore lint/correctness/useExhaustiveDependencies: a page that leaves the end in sight asks for the next one.
    useEffect(() => {
        if (failed) {
            return;
        }
        const watcher = new IntersectionObserver(([entry]) => entry.isIntersecting && latest.current(), {
            root: scrollerOf(end.current!),
            rootMargin: '150px'
        });

        watcher.observe(end.current!);

        return () => watcher.disconnect();
    }, [items, failed]);

    return (
        <div ref={end} class='list-end' role='status'>
            {failed ? (
                <Button kind='plain' onClick={onMore}>
                    {ownText('list.failedMore')}
                </Button>
            ) : (
                <>
                    <Spinner /> {ownText('list.loading')}
                </>
            )}
        </div>
    );
}

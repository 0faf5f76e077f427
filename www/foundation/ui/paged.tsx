import type { ComponentChildren, RefObject } from 'preact';
import { useEffect, useRef, useState } from 'preact/hooks';

import { ownText } from '../phrases';
import { Button } from './Button';
import { Empty, Failed, Loading, Spinner } from './states';

export interface Paged<T> {
    items: T[];
    state: 'loading' | 'ready' | 'failed';
    /** There is nothing more to load. */
    ended: boolean;
    more(): void;
    /** Starts again from the first page; the old items stay until the new ones are there. */
    reload(): Promise<void>;
    /** Changes what is shown, such as after a row was deleted. */
    change(edit: (items: T[]) => T[]): void;
}

/**
 * A list that comes in pages. `load` gets the number of items so far and the last one; a page shorter than `size` is the
 * last. Changed `inputs` start the list anew, and only the newest answer counts.
 */
export function usePaged<T>(
    load: (skip: number, last?: any) => Promise<T[]>,
    size = 1,
    inputs: unknown[] = []
): Paged<T> {
    const [list, setList] = useState({ items: [] as T[], state: 'loading' as Paged<T>['state'], ended: false });
    const turn = useRef(0);
    const latest = useRef({ load, list, busy: false });

    latest.current.load = load;
    latest.current.list = list;

    async function fetch(items: T[]) {
        const mine = ++turn.current;

        latest.current.busy = true;
        try {
            const page = await latest.current.load(items.length, items[items.length - 1]);

            if (mine === turn.current) {
                setList({ items: [...items, ...page], state: 'ready', ended: page.length < size });
            }
        } catch {
            if (mine === turn.current) {
                setList({ ...latest.current.list, state: 'failed' });
            }
        } finally {
            if (mine === turn.current) {
                latest.current.busy = false;
            }
        }
    }

    // biome-ignore lint/correctness/useExhaustiveDependencies: only the inputs start the list anew.
    useEffect(() => {
        setList({ items: [], state: 'loading', ended: false });
        fetch([]);
    }, [JSON.stringify(inputs)]);

    return {
        ...list,
        more: () => {
            const { busy, list: now } = latest.current;

            if (!busy && !now.ended) {
                setList({ ...now, state: 'ready' });
                fetch(now.items);
            }
        },
        reload: () => fetch([]),
        change: edit => setList(now => ({ ...now, items: edit(now.items) }))
    };
}

const scrollerOf = (element: HTMLElement) => element.closest<HTMLElement>('.scroller, .page') ?? document.body;

/** So far a pull moves the list before letting go refreshes it. */
const PULL = 60;

function usePull(list: RefObject<HTMLElement | null>, refresh: () => Promise<unknown>) {
    const [pulled, setPulled] = useState(0);
    const [busy, setBusy] = useState(false);
    const latest = useRef({ refresh, pulled });

    latest.current = { refresh, pulled };
    // biome-ignore lint/correctness/useExhaustiveDependencies: the element stays the same.
    useEffect(() => {
        const element = list.current!;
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
                await latest.current.refresh();
                setBusy(false);
            }
        };

        element.addEventListener('touchstart', begin, { passive: true });
        element.addEventListener('touchmove', move, { passive: true });
        element.addEventListener('touchend', end);
        element.addEventListener('touchcancel', end);
    }, []);

    return { pulled, busy };
}

interface PagedListProps<T> {
    list: Paged<T>;
    /** Draws one item, as a `<Row>` or any `<li>`. */
    children(item: T, index: number): ComponentChildren;
    empty?: ComponentChildren;
}

/** Pull down to refresh, reach the end to load more; loading, empty and failed lists are told. */
export function PagedList<T>({ list, children, empty }: PagedListProps<T>) {
    const element = useRef<HTMLDivElement>(null);
    const end = useRef<HTMLDivElement>(null);
    const { pulled, busy } = usePull(element, list.reload);
    const more = useRef(list.more);

    more.current = list.more;
    // biome-ignore lint/correctness/useExhaustiveDependencies: a page that leaves the end in sight asks for the next one.
    useEffect(() => {
        if (!end.current) {
            return;
        }
        const watcher = new IntersectionObserver(([entry]) => entry.isIntersecting && more.current(), {
            root: scrollerOf(end.current),
            rootMargin: '150px'
        });

        watcher.observe(end.current);

        return () => watcher.disconnect();
    }, [list.items.length, list.ended]);

    return (
        <div ref={element} class='paged'>
            <div class='pull' style={{ height: `${busy ? PULL : pulled}px` }} aria-hidden={!busy}>
                {busy ? <Spinner /> : pulled > PULL ? ownText('list.release') : pulled > 0 && ownText('list.pull')}
            </div>
            {list.state === 'loading' && <Loading />}
            {list.state === 'failed' && !list.items.length && <Failed onRetry={list.reload} />}
            {list.state === 'ready' && !list.items.length && (empty ?? <Empty />)}
            {list.items.length > 0 && <ul class='list'>{list.items.map(children)}</ul>}
            {list.items.length > 0 && !list.ended && (
                <div ref={end} class='list-end' role='status'>
                    {list.state === 'failed' ? (
                        <Button kind='plain' onClick={list.more}>
                            {ownText('list.failedMore')}
                        </Button>
                    ) : (
                        <>
                            <Spinner /> {ownText('list.loading')}
                        </>
                    )}
                </div>
            )}
        </div>
    );
}

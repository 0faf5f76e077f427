import type { ComponentChildren } from 'preact';
import { useEffect, useLayoutEffect, useRef, useState } from 'preact/hooks';

import { afterFrame } from '../page/frame';
import { ownText } from '../phrases';
import { toast } from './dialogs';
import { failureText } from './failures';
import { ListEnd, PullArea } from './pull';
import { eachRow } from './rows';
import { Empty, Failed, Loading } from './states';

export interface Paged<T> {
    items: T[];
    state: 'loading' | 'ready' | 'failed';
    /** Why the last page didn't come, for the user. */
    failure?: string;
    /** There is nothing more to load. */
    ended: boolean;
    /** So many have come. */
    pages: number;
    more(): void;
    /** Starts again from the first page; the old items stay until the new ones are there. */
    reload(): Promise<void>;
    /** Loads anew as many pages as there are, for who comes back to his place. If that fails, the old ones stay. */
    renew(): Promise<void>;
    /** Changes what is shown, such as after a row was deleted. */
    change(edit: (items: T[]) => T[]): void;
    /** Runs what moves rows at the server, and changes them here. A page that came meanwhile would miss one. */
    during<Result>(run: () => Promise<Result>): Promise<Result>;
}

type List<T> = Pick<Paged<T>, 'items' | 'state' | 'failure' | 'ended' | 'pages'>;

interface Pages {
    from: number;
    to: number;
    /** The user didn't ask for these pages, and isn't told when they fail. */
    isQuiet?: boolean;
}

/** The same one each time, so that a list that begins isn't drawn twice. */
const START: List<never> = { items: [], state: 'loading', ended: false, pages: 0 };

/**
 * A list that comes in pages. `load` gets the number of items so far, the last one, and the number of pages; a page shorter
 * than `size` is the last. Changed `inputs` start the list anew, and only the newest answer counts.
 */
export function usePaged<T>(
    load: (skip: number, last: any, pages: number) => Promise<T[] | null | undefined>,
    size = 1,
    inputs: unknown[] = [],
    /** Replaces the server's reason for a refusal. */
    failed = ''
): Paged<T> {
    const [list, setList] = useState<List<T>>(START);
    const turn = useRef(0);
    /** `asked` are the pages under way, which wait for the end of `work`. */
    const latest = useRef<{ load: typeof load; list: typeof list; asked?: Pages; work?: Promise<unknown> }>({
        load,
        list
    });

    latest.current.load = load;
    latest.current.list = list;

    async function fetch(asked: Pages = { from: 0, to: 1 }) {
        const mine = ++turn.current;
        const { from, to } = asked;

        latest.current.asked = asked;
        if (latest.current.work) {
            await latest.current.work;
        }
        if (mine !== turn.current) {
            return;
        }
        const items = from ? latest.current.list.items : [];
        const come: T[] = [];
        let pages = from;
        let ended = false;

        try {
            while (pages < to && !ended && mine === turn.current) {
                const known = [...items, ...come];
                const page = (await latest.current.load(known.length, known[known.length - 1], pages++)) ?? [];

                come.push(...page);
                ended = page.length < size;
            }
            if (mine === turn.current) {
                // The rows may have changed meanwhile.
                setList(now => ({ items: from ? [...now.items, ...come] : come, state: 'ready', ended, pages }));
            }
        } catch (error) {
            const { list: shown } = latest.current;
            const failure = failureText(error, failed, failed || ownText('list.failed'));

            if (mine !== turn.current) {
                return;
            }
            if (shown.pages && !from) {
                // The next page may have given way to this: the end looks again whether it is in sight.
                setList({ ...shown, items: [...shown.items] });
                asked.isQuiet || toast(failure, 'error');
            } else {
                setList({ ...shown, state: 'failed', failure });
            }
        } finally {
            if (mine === turn.current) {
                latest.current.asked = undefined;
            }
        }
    }

    // Before the first paint, so that the request is on its way while the screen slides in.
    // biome-ignore lint/correctness/useExhaustiveDependencies: only the inputs start the list anew.
    useLayoutEffect(() => {
        setList(START);
        fetch();
    }, [JSON.stringify(inputs)]);

    return {
        ...list,
        more: () => {
            const { asked, list: now } = latest.current;

            if ((asked === undefined || asked.isQuiet) && !now.ended) {
                setList({ ...now, state: 'ready' });
                fetch({ from: now.pages, to: now.pages + 1 });
            }
        },
        reload: () => fetch(),
        renew: () => {
            const { pages } = latest.current.list;

            return fetch({ from: 0, to: Math.max(pages, 1), isQuiet: pages > 0 });
        },
        change(edit) {
            const { list: now, asked } = latest.current;

            latest.current.list = { ...now, items: edit(now.items) };
            setList(latest.current.list);
            // A first page that was asked for before may not know of the change.
            if (asked?.from === 0) {
                fetch(asked);
            }
        },
        during(run) {
            const { asked, work } = latest.current;
            const done = run();

            latest.current.work = Promise.all([work, done.catch(() => undefined)]);
            if (asked?.from) {
                fetch(asked);
            }

            return done;
        }
    };
}

/** The first items fill the screen, and the others follow once those can be seen. */
export function useFirst<T>(items: T[], count: number) {
    const [isFilled, setFilled] = useState(false);
    const hasItems = items.length > 0;

    // An effect alone would run before them, as soon as anything else changes the page.
    useEffect(() => afterFrame(() => setFilled(hasItems)), [hasItems]);

    return isFilled ? items : items.slice(0, count);
}

/** So many rows fill a screen. */
const FIRST = 8;

interface PagedListProps<T> {
    list: Paged<T>;
    /** Draws one item, as a `<Row>` or any `<li>`. */
    children(item: T, index: number): ComponentChildren;
    empty?: ComponentChildren;
    /** Stands above the list and is pulled with it. */
    head?: ComponentChildren;
    /** Told at the end of a list that came in several pages. */
    end?: string;
}

/** Pull down to refresh, reach the end to load more; loading, empty and failed lists are told. */
export function PagedList<T>({ list, children, empty, head, end }: PagedListProps<T>) {
    const shown = useFirst(list.items, FIRST);

    return (
        <PullArea onPull={list.reload}>
            {head}
            {list.state === 'loading' && !list.items.length && <Loading />}
            {list.state === 'failed' && !list.items.length && <Failed text={list.failure} onRetry={list.reload} />}
            {list.state === 'ready' && !list.items.length && list.ended && (empty ?? <Empty />)}
            {list.items.length > 0 && <ul class='list'>{eachRow(shown, children)}</ul>}
            {(list.items.length > 0 || list.state === 'ready') && !list.ended && shown.length === list.items.length && (
                <ListEnd items={list.items} failed={list.state === 'failed'} onMore={list.more} />
            )}
            {end && list.ended && list.pages > 1 && list.items.length > 0 && <p class='list-end'>{end}</p>}
        </PullArea>
    );
}

import { useRef } from 'preact/hooks';

import { useReturn } from '../../foundation/nav';
import { type Paged, usePaged } from '../../foundation/ui';
import { PAGE } from '../api';
import type { CircleTopic } from '../api/records';
import { load, published } from './store';

type Edit = (ids: string[]) => string[];

/** A list of posts, newest first. Who comes back finds what is new above what he has read, and keeps his place. */
export function usePosts(
    ask: (last: string) => Promise<CircleTopic[]>,
    inputs: unknown[] = [],
    failed = ''
): Paged<string> {
    /** What the user has published or deleted while the newest posts are on their way, which may not tell of it. */
    const edits = useRef<Edit[]>(undefined);
    const list = usePaged<string>(
        (_, last = '') => {
            if (!last) {
                // The list begins anew: a page that was asked for before is out of date.
                edits.current = undefined;
            }

            return load(ask(last));
        },
        PAGE,
        inputs,
        failed
    );
    const latest = useRef(list);

    latest.current = list;
    useReturn(async () => {
        if (!list.pages) {
            return list.renew();
        }
        if (list.state === 'failed') {
            list.more();
        }
        const mine: Edit[] = [];
        const come: string[] = [];

        edits.current = mine;
        // Whoever has missed more than he had read is better off with a new list.
        while (come.length < list.items.length) {
            const page = await load(ask(come[come.length - 1] ?? '')).catch(() => undefined);

            if (!page || edits.current !== mine) {
                return;
            }
            come.push(...page);
            const newest = mine.reduce((ids, edit) => edit(ids), come);
            const last = newest[newest.length - 1];
            const { items } = latest.current;
            const at = items.indexOf(last);

            if (page.length < PAGE) {
                list.change(() => newest);

                // Where the end wasn't known yet, a next page may be under way, whose posts are here already.
                return list.ended ? undefined : list.renew();
            }
            if (at >= 0 && !published.has(last)) {
                return list.change(() => [...newest, ...items.slice(at + 1)]);
            }
        }
        list.renew();
    });

    return {
        ...list,
        change(edit) {
            edits.current?.push(edit);
            list.change(edit);
        }
    };
}

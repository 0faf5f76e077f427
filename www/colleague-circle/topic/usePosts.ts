import { useRef } from 'preact/hooks';

import { useReturn } from '../../foundation/nav';
import { type Paged, usePaged } from '../../foundation/ui';
import { PAGE } from '../api';
import type { CircleTopic } from '../api/records';
import { load } from './store';

type Edit = (ids: string[]) => string[];

/** A list of posts, newest first. Who comes back finds what is new above what he has read, and keeps his place. */
export function usePosts(
    ask: (last: string) => Promise<CircleTopic[]>,
    inputs: unknown[] = [],
    failed = ''
): Paged<string> {
    /** What the user has published or deleted while the newest page is on its way, which may not know of it. */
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
        if (list.state !== 'ready') {
            return list.renew();
        }
        const mine: Edit[] = [];

        edits.current = mine;
        const page = await load(ask('')).catch(() => undefined);

        if (!page || edits.current !== mine) {
            return;
        }
        edits.current = undefined;
        const newest = mine.reduce((ids, edit) => edit(ids), page);
        const { items } = latest.current;
        // One post alone may be the user's own, which he published above others that he hasn't seen.
        const [above, last] = newest.slice(-2);
        const at = items.indexOf(last);

        if (page.length < PAGE) {
            list.change(() => newest);
        } else if (at > 0 && items[at - 1] === above) {
            list.change(() => [...newest, ...items.slice(at + 1)]);
        } else {
            list.renew();
        }
    });

    return {
        ...list,
        change(edit) {
            edits.current?.push(edit);
            list.change(edit);
        }
    };
}

import { useState } from 'preact/hooks';

import { local, session } from '../page/storage';
import { type Paged, usePaged } from '../ui';

export interface DataSource<T> {
    load(page: number, size: number): Promise<T[]>;
    /** Forgets everything, so that the server is asked again. */
    clear(): void;
}

/**
 * A server's list, asked for page by page. Whole pages that were seen once come from the storage, under the list's
 * `name`: for as long as the web view lives, or for good.
 */
export function dataSource<T>(
    name: string,
    ask: (page: number, size: number) => Promise<T[]>,
    { forGood = false } = {}
): DataSource<T> {
    const store = forGood ? local : session;
    const key = `datasource-${name}`;
    let items = store.get<T[]>(key, []);

    return {
        async load(page, size) {
            const start = page * size;
            const known = items.slice(start, start + size);

            if (known.length === size) {
                return known;
            }
            const asked = await ask(page, size);

            // Pages come in order; one that is asked for out of turn isn't kept.
            if (start <= items.length) {
                items = [...items.slice(0, start), ...asked];
                store.set(key, items);
            }

            return asked;
        },
        clear() {
            items = [];
            store.remove(key);
        }
    };
}

export interface ListView<T> extends Paged<T> {
    selected: readonly T[];
    /** Selects a row, or takes it back. */
    toggle(item: T): void;
    selectAll(): void;
    deselectAll(): void;
}

/** A list for `<PagedList>` over a data source, with rows to select. Pulling it down asks the server again. */
export function useListView<T>(source: DataSource<T>, size = 20): ListView<T> {
    const list = usePaged<T>((_skip, _last, pages) => source.load(pages, size), size);
    const [selected, select] = useState<readonly T[]>([]);

    return {
        ...list,
        reload() {
            source.clear();
            select([]);

            return list.reload();
        },
        selected,
        toggle: item => select(selected.includes(item) ? selected.filter(each => each !== item) : [...selected, item]),
        selectAll: () => select(list.items),
        deselectAll: () => select([])
    };
}

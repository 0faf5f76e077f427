import type { ComponentChildren } from 'preact';
import { useState } from 'preact/hooks';

import { ownText } from '../phrases';
import { eachRow } from './rows';

interface MoreButtonProps {
    text?: string;
    onMore(): Promise<unknown>;
}

/** Stands below a list that goes on where the user decides to go on with it. */
export function MoreButton({ text = ownText('list.more'), onMore }: MoreButtonProps) {
    const [busy, setBusy] = useState(false);

    async function load() {
        setBusy(true);
        await onMore().finally(() => setBusy(false));
    }

    return (
        <button type='button' class='more' disabled={busy} aria-busy={busy} onClick={load}>
            {busy ? ownText('list.loading') : text}
        </button>
    );
}

interface MoreRowsProps<T> {
    first?: T[] | null;
    /** A shorter page is the last. */
    size: number;
    text?: string;
    /** The page after so many items that came; nothing when it failed, which `load` has told. */
    load(skip: number): Promise<T[] | undefined>;
    children(item: T): ComponentChildren;
}

/** List items whose first page is there already, and a button for the next one. */
export function MoreRows<T extends { id: string }>({ first, size, text, load, children }: MoreRowsProps<T>) {
    const [{ items, came, ended }, setList] = useState({
        items: first ?? [],
        came: first?.length ?? 0,
        ended: !first || first.length < size
    });

    async function more() {
        const page = await load(came);

        if (page) {
            // New items may have pushed known ones into this page.
            const known = new Set(items.map(({ id }) => id));

            setList({
                items: [...items, ...page.filter(({ id }) => !known.has(id))],
                came: came + page.length,
                ended: page.length < size
            });
        }
    }

    return (
        <>
            {eachRow(items, children)}
            {!ended && (
                <li>
                    <MoreButton text={text} onMore={more} />
                </li>
            )}
        </>
    );
}

/** Two people may work on one record: each one's form sends only what he changed, on top of the record as it is now. */

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** `record` as it is now, with each value that differs between `before`, with which the form began, and `edited`. */
export function rebase<T extends object>(before: T, edited: T, record: T): T {
    const changed = (Object.keys(edited) as (keyof T)[]).filter(name => !isSame(edited[name], before[name]));

    return Object.assign({ ...record }, ...changed.map(name => ({ [name]: edited[name] })));
}

/** The same for a list: what others added or removed meanwhile stays so. */
export function rebaseList<T>(before: T[], edited: T[], list: T[], keyOf: (item: T) => unknown): T[] {
    const byKey = (items: T[]) => new Map(items.map(item => [keyOf(item), item]));
    const [old, own, now] = [before, edited, list].map(byKey);

    return [
        ...list
            .filter(item => own.has(keyOf(item)) || !old.has(keyOf(item)))
            .map(item => {
                const mine = own.get(keyOf(item));

                return mine === undefined || isSame(mine, old.get(keyOf(item))) ? item : mine;
            }),
        ...edited.filter(item => !old.has(keyOf(item)) && !now.has(keyOf(item)))
    ];
}

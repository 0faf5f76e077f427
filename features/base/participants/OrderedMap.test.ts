/*
 * Checks `OrderedMap` against a plain `Map` over 2000 random steps of adding, renaming and
 * removing.
 */
import { expect, test } from 'vitest';

import { OrderedMap, withName } from './OrderedMap';

test('names keep their order through comings, goings and changes, and earlier versions stay as they were', () => {
    const reference = new Map<string, string>();
    let names = new OrderedMap<string>();
    let random = 7;
    const next = (limit: number) => {
        // A fixed seed makes every run the same: 7 becomes 337897, so the first id is `id-97`. The
        // products stay below 2^53 and are therefore exact.
        random = (random * 48271) % 2147483647;

        return random % limit;
    };

    for (let step = 0; step < 2000; step++) {
        const id = `id-${next(120)}`;
        const before = names;
        const content = [...before];

        // Deleting first moves a renamed id to the end of the reference, so a change counts as a
        // new arrival.
        reference.delete(id);
        if (next(3) === 0) {
            names = names.without(id);
        } else {
            // Few letters, so that many are equal.
            const name = 'äabcz'[next(5)];

            reference.set(id, name);
            names = withName(names, id, name);
        }
        expect([...before]).toEqual(content);
    }
    // Who compares equal stands in the order of arrival.
    expect([...names]).toEqual([...reference].sort(([, a], [, b]) => a.localeCompare(b)));
    expect(names.size).toBe(reference.size);
    expect(names.get('nobody')).toBeUndefined();
});

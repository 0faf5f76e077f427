import { expect, test } from 'vitest';

import { type LocalPosition, toRemoteRange } from './visibleRange';

test.each<[string, LocalPosition, [number, number] | undefined]>([
    // The own picture as o, everybody else as a letter; capitals are on the screen.
    ['OABcd', 'first', [0, 1]],
    ['oabCD', 'first', [2, 3]],
    ['Oabcd', 'first', undefined],
    ['aBCDO', 'last', [1, 3]],
    ['ABCdo', 'last', [0, 2]],
    ['aBCd', undefined, [1, 2]],
    ['abcd', undefined, undefined]
])('%s with the own picture %s', (items, local, range) => {
    const visible = [...items].flatMap((item, index) => (item === item.toUpperCase() ? index : []));

    expect(toRemoteRange(visible, items.length, local)).toEqual(range);
});

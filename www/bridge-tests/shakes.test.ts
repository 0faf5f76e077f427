import { expect, test } from 'vitest';

import { isShake } from './shakes';

const reading = ([x, y, z]: number[]) => ({ x, y, z, timestamp: 0 });

test.each([
    ['the first reading', undefined, [9, 9, 9], false],
    ['all axes', [0, 0, 0], [3.1, -3.1, 4], true],
    ['two axes only', [0, 0, 0], [9, 9, 3], false]
])('%s', (_, before, now, expected) => {
    expect(isShake(before && reading(before), reading(now))).toBe(expected);
});

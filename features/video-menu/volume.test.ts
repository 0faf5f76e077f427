/*
 * Checks both directions of the slider mapping on the same pairs, including the step from 10 to
 * 11.
 */
import { expect, test } from 'vitest';

import { toPosition, toVolume } from './volume';

test.each([
    [0, 0],
    [5, 0.5],
    [10, 1],
    [11, 2],
    [19, 10]
])('the slider at %i plays at %i', (position, volume) => {
    expect(toVolume(position)).toBe(volume);
    expect(toPosition(volume)).toBe(position);
});

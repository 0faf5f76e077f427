/*
 * Checks that a search finds the beginnings of words, also across a space, whatever the accents
 * and case, and that an empty one finds even the nameless.
 */
import { expect, test } from 'vitest';

import { participantMatchesSearch } from './functions';

test.each([
    ['', undefined, true],
    ['an', 'Anna Lee', true],
    ['an', 'Li Anh', true],
    ['an', 'Joan', false],
    ['jose', 'José Ruiz', true],
    ['José', 'Jose Ruiz', true],
    ['김', '김민준', true],
    ['anna lee ', 'Dr. Anna Leeds', true],
    ['x', undefined, false]
])('looking for "%s", "%s" is found: %s', (search, name, expected) => {
    expect(participantMatchesSearch({ name }, search)).toBe(expected);
});

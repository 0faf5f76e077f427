/*
 * Checks how one user's edits are laid over a record that others have changed meanwhile, for lists
 * and for forms.
 */
import { expect, test } from 'vitest';

import { rebase, rebaseList } from './rebase';

test.each([
    ['nothing changed', 'abc', 'abc', 'abc', 'abc'],
    ['others added', 'abc', 'abc', 'abcd', 'abcd'],
    ['others removed', 'abc', 'abc', 'ac', 'ac'],
    ['both added', 'ab', 'abc', 'abd', 'abdc'],
    ['both added the same', 'ab', 'abc', 'abc', 'abc'],
    ['one removed, others added', 'abc', 'bc', 'abcd', 'bcd'],
    ['one changed, others added', 'ab', 'Ab', 'abc', 'Abc'],
    ['others changed it', 'ab', 'abc', 'Ab', 'Abc'],
    ['one changed what others removed', 'ab', 'Ab', 'b', 'b'],
    ['one emptied it', 'ab', '', 'abc', 'c']
])('a list that two people edit: %s', (_, before, edited, now, result) => {
    // Letters are items and their lower case is the key, so 'A' is a changed 'a', not a new item.
    const merged = rebaseList([...before], [...edited], [...now], letter => letter.toLowerCase());

    expect(merged.join('')).toBe(result);
});

test('a form changes only what the user has changed', () => {
    const before = { name: 'a', time: { start: 1, end: 2 }, icon: 'x' };

    // `time` is taken whole: the user's end of 3 also brings back his start of 1 over the 5.
    expect(
        rebase(before, { ...before, time: { start: 1, end: 3 } }, { name: 'b', time: { start: 5, end: 6 }, icon: 'x' })
    ).toEqual({ name: 'b', time: { start: 1, end: 3 }, icon: 'x' });
});

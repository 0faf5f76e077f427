/*
 * Pins down how a name becomes initials and how a text picks its colour.
 */
import { expect, test } from 'vitest';

import { getAvatarColor, getInitials } from './functions';

// Two initials at most, and a letter with its combining accent or a joined emoji counts as one
// character.
test.each([
    ['blue river', 'BR'],
    ['john.smith@example.org', 'JS'],
    ['anna', 'A'],
    ['Dora Maximiliane Hohenfels-Waldburg', 'DM'],
    ['  "ben" (okafor) ', 'BO'],
    ['陈小明', '陈'],
    ['e\u0301lodie roy', 'E\u0301R'],
    ['👩‍👩‍👧 family', '👩‍👩‍👧F'],
    ['@home', ''],
    ['', '']
])('%s has the initials %s', (name, initials) => {
    expect(getInitials(name)).toBe(initials);
});

// An empty palette, or one that is no list, falls back to built-in colours.
test.each([
    ['', [], '#6A50D3'],
    ['a', [], '#238561'],
    ['ab', ['red', 'green'], 'green'],
    ['𝒳', ['red', 'green', 'blue'], 'blue'],
    ['anything', ['red'], 'red'],
    ['', null, '#6A50D3'],
    ['', 'red', '#6A50D3']
])('"%s" out of %j is %s', (text, palette, color) => {
    expect(getAvatarColor(text, palette)).toBe(color);
});

/*
 * Checks which of the sources `a`, `b` and `c` pass the filter; the expected string joins the
 * names that are left. With `lastN: 1` the stage's `c` takes the one place before `a`.
 */
import { expect, test } from 'vitest';
import { makeSourceFilter } from './receivedSources';

const small = { maxHeight: 180 };
const none = { maxHeight: 0 };

test.each([
    ['nothing asked', {}, 'abc'],
    ['only what is named', { constraints: { a: small, b: small }, defaultConstraints: none }, 'ab'],
    ['one turned off', { constraints: { b: none } }, 'ac'],
    ['the stage before the strip', { constraints: { a: small, c: small }, onStageSources: ['c'], lastN: 1 }, 'c'],
    ['no video at all', { constraints: { a: small }, onStageSources: ['a'], lastN: 0 }, '']
])('%s', (_what, constraints, expected) => {
    expect([...'abc'].filter(makeSourceFilter(constraints)).join('')).toBe(expected);
});

/*
 * Checks what a new address does to a stack of screens, without a browser: a short text becomes
 * the stack, and the plan is drawn as text again. Rows without a depth stand for links, those with
 * one for history entries that were numbered before.
 */
import { expect, test } from 'vitest';

import { type Entry, plan } from './plan';

/**
 * The position becomes the depth. An empty text splits into one empty piece, which the filter
 * drops to give an empty stack.
 */
const toStack = (text: string): Entry[] =>
    text
        .split(' ')
        .filter(Boolean)
        .map((address, depth) => ({ address, depth }));

/** Draws the stack after a plan: "+" marks a new screen, "<" a step back in the history instead of a new entry. */
function after(before: string, address: string, depth?: number) {
    const stack = toStack(before);
    // Ignoring the parameters matters only for the screen just below; the top one is compared by
    // its whole address.
    const { keep, open, rewind } = plan(stack, address, depth, (a, b) => a.split('?')[0] === b.split('?')[0]);

    return [
        ...(rewind ? ['<'] : []),
        ...stack.slice(0, keep).map(entry => entry.address),
        ...(open ? [`+${address}`] : [])
    ].join(' ');
}

test.each([
    ['first screen', '', 'a', undefined, '+a'],
    ['link to a new screen', 'a b', 'c', undefined, 'a b +c'],
    ['second tap on the same link', 'a b', 'b', undefined, 'a b'],
    ['link to the screen below', 'a b c', 'b', undefined, '< a b'],
    ['... with other parameters', 'a b?x=1 c', 'b?x=2', undefined, '< a b?x=1'],
    ['link two below opens it again', 'a b c', 'a', undefined, 'a b c +a'],
    ['same screen, other parameters', 'a b?x=1', 'b?x=2', undefined, 'a b?x=1 +b?x=2'],
    ['back key', 'a b c', 'b', 1, 'a b'],
    ['back over two screens', 'a b c', 'a', 0, 'a'],
    ['forward again', 'a b', 'c', 2, 'a b +c'],
    ['back below the first screen after a reload', '', 'a', 0, '+a'],
    ['a screen twice, back key', 'a b a', 'b', 1, 'a b']
])('%s', (_, before, address, depth, expected) => {
    expect(after(before, address, depth)).toBe(expected);
});

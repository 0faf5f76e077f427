/*
 * Checks findChanges case by case: each row holds a title, the arguments (new layout, previous
 * layout, who is pinned here) and the changes expected.
 */
import { expect, test } from 'vitest';

import { findChanges } from './layout';

/**
 * The values are text, as they arrive in a command; rows spread this layout and alter one
 * attribute.
 */
const still = { filmstripVisible: 'true', tileViewEnabled: 'false' };

test.each<[string, Parameters<typeof findChanges>, ReturnType<typeof findChanges>]>([
    ['the first layout sets everything', [still], { filmstripVisible: true, tileView: false }],
    ['what did not change is left alone', [still, still], {}],
    ['what is no "true" counts as off', [{ ...still, filmstripVisible: 'x' }, still], { filmstripVisible: false }],
    ['somebody comes on stage', [{ ...still, nextOnStage: 'a' }, still, 'b'], { pinned: 'a' }],
    ['who is there already stays', [{ ...still, nextOnStage: 'a' }, still, 'a'], {}],
    ['an own choice stays', [{ ...still, nextOnStage: 'a' }, { ...still, nextOnStage: 'a' }, 'b'], {}],
    ['nobody is on stage', [still, still, 'b'], { pinned: null }]
])('%s', (_, layouts, expected) => {
    expect(findChanges(...layouts)).toEqual(expected);
});

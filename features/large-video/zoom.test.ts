/*
 * Checks the arithmetic of zooming: where a gesture moves the picture, and how far it may go.
 */
import { expect, test } from 'vitest';

import { followFingers, limitTransform, NO_TRANSFORM } from './zoom';

const at = (...places: number[]) => places.map(x => ({ x, y: 0 }));

// In the second case the fingers spread from 100 to 200, so the scale is 2. Their middle stays at
// 50, which gives 50 - (50 - 0) * 2 = -50.
test.each([
    ['two fingers apart', NO_TRANSFORM, at(-50, 50), at(-100, 100), 2, 0],
    ['apart around a point that stays where it is', NO_TRANSFORM, at(0, 100), at(-50, 150), 2, -50],
    ['together again', { scale: 2, translateX: -50, translateY: 0 }, at(-50, 150), at(0, 100), 1, 0],
    ['one finger moves what is zoomed', { scale: 2, translateX: 10, translateY: 0 }, at(0), at(30), 2, 40],
    ['never smaller than the view', NO_TRANSFORM, at(-100, 100), at(-10, 10), 1, 0]
])('%s', (_, start, from, to, scale, translateX) => {
    expect(followFingers(start, from, to)).toEqual({ scale, translateX, translateY: 0 });
});

const UPRIGHT = { height: 600, width: 300 };

// In the third case the picture is 600 by 1067 at scale 2, in a view of 300 by 600: it may move by
// half of what juts out, 150 and 233.3.
test.each([
    ['leaves no gap at the edge', UPRIGHT, undefined, 150, 300],
    ['stays in the middle where it is smaller than the view', UPRIGHT, { height: 9, width: 16 }, 150, 0],
    ['is seen to its end', UPRIGHT, { height: 16, width: 9 }, 150, 700 / 3],
    ['stays in the middle of a view without a size', { height: 0, width: 0 }, undefined, 0, 0],
    ['comes back when the phone is turned', { height: 300, width: 600 }, { height: 16, width: 9 }, 0, 150]
])('what is moved %s', (_, view, picture, x, y) => {
    // Beyond the limit in each case, so that the results are the limits themselves, one positive
    // and one negative.
    const far = { scale: 2, translateX: 900, translateY: -900 };
    const { translateX, translateY } = limitTransform(far, view, picture);

    expect(translateX).toBeCloseTo(x);
    expect(translateY).toBeCloseTo(-y);
});

import { expect, test } from 'vitest';

import { followFingers, limitTransform, NO_TRANSFORM } from './zoom';

const at = (...places: number[]) => places.map(x => ({ x, y: 0 }));

test.each([
    ['two fingers apart', NO_TRANSFORM, at(-50, 50), at(-100, 100), 2, 0],
    ['apart around a point that stays where it is', NO_TRANSFORM, at(0, 100), at(-50, 150), 2, -50],
    ['together again', { scale: 2, translateX: -50, translateY: 0 }, at(-50, 150), at(0, 100), 1, 0],
    ['one finger moves what is zoomed', { scale: 2, translateX: 10, translateY: 0 }, at(0), at(30), 2, 40],
    ['never smaller than the view', NO_TRANSFORM, at(-100, 100), at(-10, 10), 1, 0]
])('%s', (_, start, from, to, scale, translateX) => {
    expect(followFingers(start, from, to)).toEqual({ scale, translateX, translateY: 0 });
});

test('what is moved leaves no gap at the edge', () => {
    expect(limitTransform({ scale: 2, translateX: 900, translateY: -900 }, 300, 600)).toEqual({
        scale: 2,
        translateX: 150,
        translateY: -300
    });
});

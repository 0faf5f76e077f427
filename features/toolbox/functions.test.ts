/*
 * Checks at which widths getMovableButtons lets another button in, for 380, 500 and 560 also one
 * pixel below.
 */
import { expect, test } from 'vitest';

import { getMovableButtons } from './functions';

test.each([
    [0, 'chat'],
    [379, 'chat'],
    [380, 'chat togglecamera'],
    [440, 'chat togglecamera raisehand'],
    [499, 'chat togglecamera raisehand'],
    [500, 'chat togglecamera raisehand tileview'],
    [559, 'chat togglecamera raisehand tileview'],
    [560, 'chat togglecamera raisehand tileview screensharing']
])('a toolbar %i wide has room for %s', (width, buttons) => {
    // A Set keeps its order of insertion, so the joined text checks the order too.
    expect([...getMovableButtons(width)].join(' ')).toBe(buttons);
});

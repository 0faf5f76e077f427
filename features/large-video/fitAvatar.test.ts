/*
 * Checks the avatar's size on both sides of the limit for a full-sized one.
 */
import { expect, test } from 'vitest';

import { fitAvatar } from './functions';

// A side of 299 is rounded to 300, which is just enough for 200; 298 isn't, and gives 298 - 15 =
// 283.
test.each([
    [844, 390, 200, true],
    [800, 299, 200, true],
    [298, 800, 283, false],
    // Nothing has been laid out yet.
    [0, 0, 0, false]
])('on a view of %i by %i an avatar of %i stands', (height, width, avatarSize, hasRoomForText) => {
    expect(fitAvatar(height, width)).toEqual({ avatarSize, hasRoomForText });
});

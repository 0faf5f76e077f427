/*
 * Checks the layout arithmetic on plain numbers, without drawing anything: how many columns and
 * what side fitTiles chooses, how placeTiles moves and shrinks the rows, and when the narrow
 * filmstrip overflows.
 */
import { expect, test } from 'vitest';

import { doThumbnailsOverflow, fitFilmstrip, fitTiles, placeTiles } from './tileLayout';

const PORTRAIT = { clientHeight: 844, clientWidth: 390, wide: false };
const LANDSCAPE = { clientHeight: 390, clientWidth: 844, wide: true };
const insets = { bottom: 24, left: 0, right: 0, top: 40 };

// Three tiles in landscape share 844 less two margins of 10, and 824 / 3 is cut to 274. With
// insets 780 of the height is left, enough for four rows of 185.
test.each([
    // tiles, area, columns, side, scrolls
    [1, PORTRAIT, 1, 370, false],
    [2, PORTRAIT, 1, 370, false],
    [3, PORTRAIT, 2, 185, false],
    [8, PORTRAIT, 2, 185, false],
    [9, PORTRAIT, 2, 185, true],
    [8, { ...PORTRAIT, insets }, 2, 185, false],
    [100, PORTRAIT, 2, 185, true],
    [0, LANDSCAPE, 1, 390, false],
    [1, LANDSCAPE, 1, 390, false],
    [2, LANDSCAPE, 2, 390, false],
    [3, LANDSCAPE, 3, 274, false],
    [4, LANDSCAPE, 2, 195, false],
    [5, LANDSCAPE, 3, 195, false],
    [8, LANDSCAPE, 4, 195, false],
    [9, LANDSCAPE, 4, 195, true],
    // Nothing has been laid out yet.
    [3, { clientHeight: 0, clientWidth: 0, wide: false }, 2, 0, false]
])('%i tiles on %o stand in %i columns of %i', (tiles, area, columns, side, hasScroll) => {
    expect(fitTiles(tiles, area)).toEqual({ columns, hasScroll, thumbnailSize: { height: side, width: side } });
});

const BAR = 56;

// Where labels leave too little, 640 - 100 - 56 gives 484, or 161 for each of three rows. In the
// row about small tiles only 102 would be left, so the least side of 104 holds.
test.each([
    // rows, side, height, above, below; then the side and the top
    ['stay in the middle while there is room', 2, 170, 640, BAR + 44, BAR, 170, 150],
    ['give way to labels as far as they must', 3, 170, 740, BAR + 64, BAR, 170, 120],
    ['give way to subtitles as far as they must', 2, 170, 640, BAR, BAR + 144, 170, 100],
    ['share what labels leave', 3, 170, 640, BAR + 44, BAR, 161, 100],
    ['share what the bars leave', 4, 170, 740, BAR, BAR, 157, 56],
    ['begin below the bar when they are scrolled', 4, 170, 640, BAR, BAR, 170, 56],
    ['are scrolled rather than too small', 2, 180, 360, BAR + 44, BAR, 104, 100],
    ['have no size before there is a screen', 0, 0, 0, 0, 0, 0, 0]
])('tiles %s', (_, rows, side, height, above, below, fittedSide, top) => {
    // The same comparison as in fitTiles: four rows of 170 need 680, too much for 640 but not for
    // 740.
    const hasScroll = rows * side > height;

    expect(placeTiles({ hasScroll, rows, side }, height, { above, below })).toEqual({ side: fittedSide, top });
});

test('thumbnails overflow when one more than fits comes', () => {
    expect(fitFilmstrip({ ...PORTRAIT, insets })).toEqual({ height: 80, width: 378 });
    // Four thumbnails take 4 * 84 = 336 and five take 420, while there is 378 across in portrait
    // and 390 down in landscape.
    expect([4, 5].map(count => doThumbnailsOverflow(count, PORTRAIT))).toEqual([false, true]);
    expect([4, 5].map(count => doThumbnailsOverflow(count, LANDSCAPE))).toEqual([false, true]);
});

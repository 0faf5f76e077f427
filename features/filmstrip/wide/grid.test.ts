/*
 * Runs the grid search on client sizes that lead to 16:9, stretched and portrait tiles, to rows
 * that need scrolling and to the one-column fallback.
 */
import { expect, test } from 'vitest';

import { calculateResponsiveTileViewDimensions } from './grid';

test.each([
    // participants, client, columns, rows, tile
    [1, [1280, 720], 1, 1, [1248, 702]],
    [3, [1280, 720], 3, 1, [418, 543.4]],
    [4, [1280, 720], 2, 2, [620.44, 349]],
    [16, [1280, 720], 5, 4, [249.2, 200]],
    // Not even one row fits.
    [3, [1280, 200], 1, 3, [153.85, 200]]
])('%i people on %o', (numberOfParticipants, [clientWidth, clientHeight], columns, rows, [width, height]) => {
    const grid = calculateResponsiveTileViewDimensions({
        clientHeight,
        clientWidth,
        maxColumns: 5,
        numberOfParticipants
    });

    expect(grid).toMatchObject({ columns, rows });
    // Rounds to two decimals because widths such as 349 * 16 / 9 = 620.444... have no exact value.
    expect([grid.width, grid.height].map(length => Math.round(length * 100) / 100)).toEqual([width, height]);
});

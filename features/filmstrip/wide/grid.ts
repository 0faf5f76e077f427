/*
 * Finds the grid that makes the best use of an area. The search tries one column count after
 * another, asks for the largest tile that fits each and compares the covered areas. Grids that
 * keep the least tile height by themselves are preferred to those that reach it only by letting
 * rows run off the screen. If neither kind shows a single whole row, a one-column fallback is
 * returned, so callers get a grid in any case. All functions are pure and work on the numbers
 * passed in.
 */
import { SQUARE_TILE_ASPECT_RATIO } from '../constants';
import type { Size } from '../types';
import {
    ASPECT_RATIO_BREAKPOINT,
    GRID_MARGIN,
    SCROLL_SIZE,
    TILE_ASPECT_RATIO,
    TILE_GAP,
    TILE_MIN_HEIGHT_LARGE,
    TILE_MIN_HEIGHT_SMALL,
    TILE_PORTRAIT_ASPECT_RATIO,
    TILE_VIEW_DEFAULT_NUMBER_OF_VISIBLE_TILES
} from './constants';

export interface TileSize extends Size {
    /**
     * Whole rows that fit the height: 706 / 204 gives 3 for tiles 200 high, even if 4 rows were
     * asked for.
     */
    maxVisibleRows: number;
    /** Not all rows that were asked for fit. */
    minHeightEnforced: boolean;
}

export interface Grid extends Size {
    columns: number;
    rows: number;
}

interface Area {
    clientHeight: number;
    clientWidth: number;
    /** Tiles keep their shape instead of filling the area. */
    disableTileEnlargement?: boolean;
    minTileHeight?: number;
    /**
     * The width then loses 7 for a scroll bar instead of the margin of 14; the height loses 14
     * either way.
     */
    noHorizontalContainerMargin?: boolean;
}

export const getThumbnailMinHeight = (clientWidth: number): number =>
    clientWidth < ASPECT_RATIO_BREAKPOINT ? TILE_MIN_HEIGHT_SMALL : TILE_MIN_HEIGHT_LARGE;

export const getTileDefaultAspectRatio = (
    disableResponsiveTiles: boolean,
    disableTileEnlargement: boolean,
    clientWidth: number
): number =>
    !disableResponsiveTiles && disableTileEnlargement && clientWidth < ASPECT_RATIO_BREAKPOINT
        ? SQUARE_TILE_ASPECT_RATIO
        : TILE_ASPECT_RATIO;

/** The largest tile with which so many columns and rows fit; nothing when a tile would be too small. */
export function calculateThumbnailSizeForTileView({
    clientHeight,
    clientWidth,
    columns,
    disableResponsiveTiles = false,
    disableTileEnlargement = false,
    minTileHeight,
    minVisibleRows,
    noHorizontalContainerMargin = false
}: Area & { columns: number; disableResponsiveTiles?: boolean; minVisibleRows: number }): TileSize | undefined {
    const ratio = getTileDefaultAspectRatio(disableResponsiveTiles, disableTileEnlargement, clientWidth);
    const minHeight = minTileHeight || getThumbnailMinHeight(clientWidth);
    const sideMargin = noHorizontalContainerMargin ? SCROLL_SIZE : GRID_MARGIN;
    const room = clientHeight - GRID_MARGIN;
    // Each column pays for one gap. Three columns on 1280 give (1280 - 12 - 14) / 3 = 418.
    const width = (clientWidth - columns * TILE_GAP - sideMargin) / columns;
    const height = (room - minVisibleRows * TILE_GAP) / minVisibleRows;
    // Four rows on 720 would be (706 - 16) / 4 = 172.5 high. That is under 200, so the rows become
    // 200 high and not all of them are visible.
    const minHeightEnforced = height < minHeight;
    const rowHeight = minHeightEnforced ? minHeight : height;
    const finish = (size: Size): TileSize => ({
        ...size,
        maxVisibleRows: Math.floor(room / (size.height + TILE_GAP)),
        minHeightEnforced
    });

    // Here the shape is fixed, so the scarcer of width and height decides the size, and a column
    // too narrow for the least height rules the grid out.
    if (disableTileEnlargement) {
        const fitting = Math.min(width / ratio, rowHeight);

        return width / ratio < minHeight ? undefined : finish({ height: fitting, width: ratio * fitting });
    }
    // A cell wider than 16:9 gives up width: 629 x 349 becomes 620.44 x 349.
    if (width / rowHeight > ratio) {
        return finish({ height: rowHeight, width: rowHeight * ratio });
    }
    // Between portrait and 16:9 the tile fills its cell, as 249.2 x 200 does.
    if (width / rowHeight >= TILE_PORTRAIT_ASPECT_RATIO) {
        return finish({ height: rowHeight, width });
    }
    // A cell narrower than portrait gives up height instead: 418 x 702 becomes 418 x 543.4. Rows
    // already raised to the least height can't shrink, so there is no size for them.
    const portraitHeight = width / TILE_PORTRAIT_ASPECT_RATIO;

    return minHeightEnforced || portraitHeight < minHeight ? undefined : finish({ height: portraitHeight, width });
}

interface Candidate extends Size {
    area: number;
    columns: number;
    visible: number;
}

/** The grid whose tiles cover most of the area. */
export function calculateResponsiveTileViewDimensions({
    desiredNumberOfVisibleTiles: desired = TILE_VIEW_DEFAULT_NUMBER_OF_VISIBLE_TILES,
    maxColumns,
    numberOfParticipants: tiles,
    ...area
}: Area & { desiredNumberOfVisibleTiles?: number; maxColumns: number; numberOfParticipants: number }): Grid {
    let free: Candidate | undefined;
    /** The best of those whose rows don't all fit. */
    let enforced: Candidate | undefined;

    // With no participants the loop doesn't run, and the fallback returns a grid of 0 rows.
    for (let columns = 1; columns <= Math.min(maxColumns, tiles, desired); columns++) {
        // When more people are present than should be visible, rows are planned for the wanted
        // number only: 40 people with 25 wanted make 5 rows in 5 columns. As `columns` never
        // exceeds `desired`, there is at least one row.
        const minVisibleRows = tiles <= desired ? Math.ceil(tiles / columns) : Math.floor(desired / columns);
        const size = calculateThumbnailSizeForTileView({ ...area, columns, minVisibleRows });

        if (!size) {
            continue;
        }
        const { height, maxVisibleRows, minHeightEnforced, width } = size;
        // Empty cells of the last row don't count as covered area.
        const visible = Math.min(columns * maxVisibleRows, tiles);
        // Rounding lets areas that differ only by floating-point noise compare as equal, which the
        // tie rule in `isBetter` relies on.
        const covered = Math.round((height + TILE_GAP) * (width + TILE_GAP) * visible);
        const candidate = { area: covered, columns, height, visible, width };

        // On equal area the later candidate, with more columns, wins among these.
        if (minHeightEnforced) {
            enforced = covered >= (enforced?.area ?? 0) ? candidate : enforced;
        } else if (isBetter(candidate, free, tiles, desired)) {
            free = candidate;
        }
    }
    // The order matters: `free` wins even when `enforced` covers more. An area of 0 means that not
    // one whole row is visible, and such a candidate is skipped.
    const best = [free, enforced].find(candidate => candidate?.area);

    if (best) {
        return {
            columns: best.columns,
            height: best.height,
            rows: Math.ceil(tiles / best.columns),
            width: best.width
        };
    }
    const height = getThumbnailMinHeight(area.clientWidth);
    const ratio = area.disableTileEnlargement
        ? getTileDefaultAspectRatio(false, true, area.clientWidth)
        : TILE_PORTRAIT_ASPECT_RATIO;

    return { columns: 1, height, rows: tiles, width: height * ratio };
}

/** Of two grids that cover the same, the one that shows as many tiles as are wanted. */
function isBetter(candidate: Candidate, best: Candidate | undefined, tiles: number, desired: number): boolean {
    if (!best || candidate.area !== best.area) {
        return candidate.area > (best?.area ?? 0);
    }

    // On a tie the newer candidate wins in two cases: the best so far shows everybody although
    // fewer are wanted, or it leaves somebody out and the candidate shows no more than wanted.
    // Otherwise the earlier grid, with fewer columns, stays.
    return (best.visible > desired && best.visible >= tiles) || (best.visible < tiles && candidate.visible <= desired);
}

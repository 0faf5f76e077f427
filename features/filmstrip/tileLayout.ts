import type { SafeAreaInsets } from '../base/responsive-ui/types';
import {
    FILMSTRIP_MARGIN,
    SMALL_THUMBNAIL_SIZE,
    SQUARE_TILE_ASPECT_RATIO,
    THUMBNAIL_MARGIN,
    TILE_MARGIN
} from './constants';
import type { Size, TileViewDimensions } from './types';

/** The room that thumbnails and tiles share. */
export interface LayoutArea {
    clientHeight: number;
    clientWidth: number;
    insets?: SafeAreaInsets;
    /** Wider than tall. */
    wide: boolean;
}

export const NO_INSETS: SafeAreaInsets = { bottom: 0, left: 0, right: 0, top: 0 };

/** From one thumbnail to the next. */
export const THUMBNAIL_PITCH = SMALL_THUMBNAIL_SIZE + 2 * THUMBNAIL_MARGIN;

function countColumns(tiles: number, wide: boolean): number {
    if (!wide) {
        return tiles >= 3 ? 2 : 1;
    }
    if (tiles === 4) {
        return 2;
    }

    return Math.max(1, Math.min(tiles, tiles <= 6 ? 3 : 4));
}

/** Square tiles, as large as fits the width; with several rows at least two of them fit the height. */
export function fitTiles(tiles: number, { clientHeight, clientWidth, insets, wide }: LayoutArea): TileViewDimensions {
    const { bottom, left, right, top } = insets ?? NO_INSETS;
    const columns = countColumns(tiles, wide);
    const rows = Math.ceil(tiles / columns);
    const height = clientHeight - top - bottom;
    const width = clientWidth - 2 * TILE_MARGIN - left - right;
    const side = Math.max(0, Math.min(width / columns, rows > 1 ? height / 2 : height));
    // The margins of a tile are within it.
    const thumbnailSize = { height: Math.floor(side / SQUARE_TILE_ASPECT_RATIO), width: Math.floor(side) };

    return { columns, hasScroll: height < thumbnailSize.height * rows, thumbnailSize };
}

/** A smaller tile has no room for an avatar and a name. */
const MIN_SIDE = 104;

interface Grid {
    /** Not everybody fits the screen, even with nothing over it. */
    hasScroll?: boolean;
    rows: number;
    /** The side of a tile while nothing lies over the screen. */
    side: number;
}

/** What lies over the upper and lower end of the tiles. */
interface Covered {
    above: number;
    below: number;
}

/**
 * Where the first row begins, and the side of a tile. Tiles stand in the middle; what lies over the screen pushes them
 * aside as far as it would cover them, and makes them smaller where not all of the rows have room any more.
 */
export function placeTiles({ hasScroll, rows, side }: Grid, height: number, { above, below }: Covered) {
    const room = Math.floor((height - above - below) / (hasScroll ? 2 : Math.max(rows, 1)));
    const fitted = Math.min(side, Math.max(room, MIN_SIDE));
    const rest = height - fitted * rows;

    return { side: fitted, top: Math.max(above, Math.min(Math.floor(rest / 2), rest - below)) };
}

/** The box of the filmstrip: a row along the bottom, or a column along the right edge. */
export function fitFilmstrip({ clientHeight, clientWidth, insets, wide }: LayoutArea): Size {
    const { bottom, left, right, top } = insets ?? NO_INSETS;

    return wide
        ? { height: clientHeight - top - bottom, width: SMALL_THUMBNAIL_SIZE }
        : { height: SMALL_THUMBNAIL_SIZE, width: clientWidth - left - right - 2 * FILMSTRIP_MARGIN };
}

export const doThumbnailsOverflow = (thumbnails: number, area: LayoutArea): boolean => {
    const { height, width } = fitFilmstrip(area);

    return (area.wide ? height : width) < THUMBNAIL_PITCH * thumbnails;
};

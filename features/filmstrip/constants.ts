/** Side of a thumbnail in the filmstrip. */
export const SMALL_THUMBNAIL_SIZE = 80;
/** Around every thumbnail and tile. */
export const THUMBNAIL_MARGIN = 2;
/** Around the narrow filmstrip. */
export const FILMSTRIP_MARGIN = 6;
/** What the narrow filmstrip takes of the screen. */
export const FILMSTRIP_SIZE = SMALL_THUMBNAIL_SIZE + 2 * (THUMBNAIL_MARGIN + FILMSTRIP_MARGIN);
/** Left and right of the tile grid. */
export const TILE_MARGIN = 10;
export const SQUARE_TILE_ASPECT_RATIO = 1;
/** Of a thumbnail's avatar; tiles have one half as large again. */
export const AVATAR_SIZE = 50;
/** What the title bar and the toolbar take of the screen, each. */
export const BAR_HEIGHT = 56;

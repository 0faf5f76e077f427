/** Width to height. */
export const TILE_ASPECT_RATIO = 16 / 9;
export const TILE_PORTRAIT_ASPECT_RATIO = 1 / 1.3;

/** A client narrower than this has small tiles. */
export const ASPECT_RATIO_BREAKPOINT = 500;
export const TILE_MIN_HEIGHT_LARGE = 200;
export const TILE_MIN_HEIGHT_SMALL = 150;

export const ABSOLUTE_MAX_COLUMNS = 7;
export const DEFAULT_MAX_COLUMNS = 5;
export const TILE_VIEW_DEFAULT_NUMBER_OF_VISIBLE_TILES = 25;
/** On the stage. */
export const MAX_ACTIVE_PARTICIPANTS = 6;

/** Between two tiles, and around all of them. */
export const TILE_GAP = 4;
export const GRID_MARGIN = 14;
export const SCROLL_SIZE = 7;

export const DEFAULT_FILMSTRIP_WIDTH = 120;
/** A wider filmstrip shows a grid. */
export const FILMSTRIP_GRID_BREAKPOINT = 300;
export const HORIZONTAL_FILMSTRIP_MARGIN = 39;
export const STAGE_VIEW_THUMBNAIL_VERTICAL_BORDER = 4;
export const TILE_VERTICAL_CONTAINER_HORIZONTAL_MARGIN = 2;
export const TOP_FILMSTRIP_HEIGHT = 180;
export const VERTICAL_FILMSTRIP_VERTICAL_MARGIN = 26;
export const VERTICAL_VIEW_HORIZONTAL_MARGIN = 25;

export const FILMSTRIP_TYPE = { MAIN: 'main', SCREENSHARE: 'screenshare', STAGE: 'stage' } as const;
export const THUMBNAIL_TYPE = { HORIZONTAL: 'HORIZONTAL', TILE: 'TILE', VERTICAL: 'VERTICAL' } as const;
export const INDICATORS_TOOLTIP_POSITION = { HORIZONTAL: 'top', TILE: 'right', VERTICAL: 'left' } as const;

export const DISPLAY_VIDEO = 0;
export const DISPLAY_AVATAR = 1;

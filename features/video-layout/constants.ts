/**
 * Names the arrangements; as const keeps each value a literal type.
 */
export const LAYOUTS = {
    HORIZONTAL_FILMSTRIP_VIEW: 'horizontal-filmstrip-view',
    STAGE_FILMSTRIP_VIEW: 'stage-filmstrip-view',
    TILE_VIEW: 'tile-view',
    VERTICAL_FILMSTRIP_VIEW: 'vertical-filmstrip-view'
} as const;

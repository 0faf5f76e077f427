/** Taller than wide. */
export const ASPECT_RATIO_NARROW = Symbol('ASPECT_RATIO_NARROW');
/** Wider than tall. */
export const ASPECT_RATIO_WIDE = Symbol('ASPECT_RATIO_WIDE');

import type { Acceleration } from '../foundation/bridge/globals';

const STRONG = 3;

/** A phone that is shaken changes its acceleration on all axes at once. */
export const isShake = (before: Acceleration | undefined, now: Acceleration) =>
    before !== undefined && (['x', 'y', 'z'] as const).every(axis => Math.abs(before[axis] - now[axis]) > STRONG);

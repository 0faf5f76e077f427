import { CFG_LVL_TO_APP_QUALITY_LVL, VIDEO_QUALITY_LEVELS } from './constants';
import type { QualityByHeight } from './types';

const { HIGH, LOW, STANDARD, ULTRA } = VIDEO_QUALITY_LEVELS;

export const DEFAULT_QUALITY_BY_HEIGHT: QualityByHeight = new Map(
    [LOW, STANDARD, HIGH, ULTRA].map(height => [height, height])
);

/** The quality for a view of the given height: that of the greatest minimum that it reaches. */
export function getReceiverVideoQualityLevel(height: number, qualities: QualityByHeight): number {
    let quality: number = LOW;

    for (const [minimum, level] of qualities) {
        if (minimum > height) {
            break;
        }
        quality = level;
    }

    return quality;
}

/**
 * Reads a deployment's own table, such as {"500": "standard"}, over the built-in one. A level that it names loses its
 * built-in height. Gives nothing when the table can't be read.
 */
export function validateMinHeightForQualityLvl(configured: unknown): QualityByHeight | undefined {
    if (typeof configured !== 'object' || configured === null) {
        return undefined;
    }
    const result = new Map(DEFAULT_QUALITY_BY_HEIGHT);
    const entries = Object.entries(configured)
        .map(([minimum, name]) => ({ minimum: Number(minimum), level: CFG_LVL_TO_APP_QUALITY_LVL[name] }))
        .sort((a, b) => a.minimum - b.minimum);

    for (const { level, minimum } of entries) {
        if (!(minimum >= 0) || level === undefined) {
            return undefined;
        }
        result.delete(level);
        result.set(minimum, level);
    }

    return new Map([...result].sort(([a], [b]) => a - b));
}

/** Heights in pixels. */
export const VIDEO_QUALITY_LEVELS = { ULTRA: 2160, HIGH: 720, STANDARD: 360, LOW: 180, NONE: 0 } as const;

/** As a maximum height: no limit. */
export const VIDEO_QUALITY_UNLIMITED = -1;

export const MAX_VIDEO_QUALITY = VIDEO_QUALITY_LEVELS.ULTRA;

/** How deployments name the levels. */
export const CFG_LVL_TO_APP_QUALITY_LVL: Record<string, number> = {
    low: VIDEO_QUALITY_LEVELS.LOW,
    standard: VIDEO_QUALITY_LEVELS.STANDARD,
    high: VIDEO_QUALITY_LEVELS.HIGH,
    ultra: VIDEO_QUALITY_LEVELS.ULTRA
};

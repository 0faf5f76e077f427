import { VIDEO_QUALITY_LEVELS } from './constants';
import { getReceiverVideoQualityLevel } from './qualityLevels';
import type { QualityByHeight, VideoQualityState } from './types';

const { HIGH, LOW, STANDARD, ULTRA } = VIDEO_QUALITY_LEVELS;

export interface ShownVideos {
    isTileView: boolean;
    /** The client is so small that only pictures are left. */
    reducedUI: boolean;
    /** How many others are on the screen. */
    visibleCount: number;
    tileHeight?: number;
    largeVideoHeight?: number;
    thumbnailHeight?: number;
    stageHeight?: number;
    screenSharingHeight?: number;
}

type Ceilings = Partial<Omit<VideoQualityState, 'minHeightForQualityLvl' | 'preferredVideoQuality'>>;

/**
 * The best quality that each kind of view can use. With more than a few videos in full resolution (`maxFullResolution`;
 * -1 for any number) a phone gets hot, so all of them go down a level.
 */
export function chooseCeilings(shown: ShownVideos, qualities: QualityByHeight, maxFullResolution = 2): Ceilings {
    const { isTileView, largeVideoHeight, reducedUI, visibleCount } = shown;
    const levelFor = (height?: number) => (height ? getReceiverVideoQualityLevel(height, qualities) : LOW);
    const limit = (level: number, fullResolutionCount: number) =>
        maxFullResolution !== -1 && fullResolutionCount > maxFullResolution ? Math.min(level, STANDARD) : level;

    if (isTileView) {
        const level = shown.tileHeight === undefined ? STANDARD : levelFor(shown.tileHeight);

        return { maxReceiverVideoQualityForTileView: reducedUI ? LOW : limit(level, visibleCount) };
    }
    const largeVideo = largeVideoHeight
        ? ([LOW, STANDARD, HIGH].find(level => level >= largeVideoHeight) ?? ULTRA)
        : LOW;
    const besideLargeVideo = visibleCount + (largeVideo > STANDARD ? 1 : 0);

    return {
        maxReceiverVideoQualityForLargeVideo: reducedUI ? LOW : largeVideo,
        maxReceiverVideoQualityForScreenSharingFilmstrip: reducedUI ? LOW : levelFor(shown.screenSharingHeight),
        maxReceiverVideoQualityForStageFilmstrip: reducedUI ? LOW : levelFor(shown.stageHeight),
        maxReceiverVideoQualityForVerticalFilmstrip: reducedUI
            ? LOW
            : limit(levelFor(shown.thumbnailHeight), besideLargeVideo)
    };
}

import type { ReceiverConstraints } from 'lib-virel-meet';

import { VIDEO_QUALITY_LEVELS, VIDEO_QUALITY_UNLIMITED } from './constants';

interface Wanted {
    isTileView: boolean;
    lastN?: number;
    /** The large video, unless it shows the local user. */
    large?: { sourceName?: string; isScreen: boolean };
    /** The sources of everybody on the screen. */
    visible: string[];
    remoteScreenShares: readonly string[];
    /** The user's or the deployment's choice, over all the others. */
    preferred: number;
    ceilings: { largeVideo: number; thumbnails: number; tiles: number };
}

/** Which videos to ask the server for, and how large; nothing when none is to be seen. */
export function makeReceiverConstraints({
    ceilings,
    isTileView,
    large,
    lastN,
    preferred,
    remoteScreenShares,
    visible
}: Wanted): ReceiverConstraints | undefined {
    const largeSource = isTileView ? undefined : large?.sourceName;

    if (visible.length === 0 && !largeSource) {
        return undefined;
    }
    const maxHeight = Math.min(isTileView ? ceilings.tiles : ceilings.thumbnails, preferred);
    const constraints = Object.fromEntries(visible.map(sourceName => [sourceName, { maxHeight }]));

    if (largeSource) {
        // Text on a screen can't be read unless it comes as it is.
        const isUnlimited = large?.isScreen && preferred >= VIDEO_QUALITY_LEVELS.ULTRA;

        constraints[largeSource] = {
            maxHeight: isUnlimited ? VIDEO_QUALITY_UNLIMITED : Math.min(ceilings.largeVideo, preferred)
        };
    }

    return {
        constraints,
        defaultConstraints: { maxHeight: VIDEO_QUALITY_LEVELS.NONE },
        lastN,
        onStageSources: largeSource ? [largeSource] : [],
        selectedSources: isTileView ? [...remoteScreenShares] : []
    };
}

import { getFeatureFlag } from '../base/flags/functions';
import { getParticipantCount, getPinnedParticipant } from '../base/participants/functions';
import type { RootState } from '../base/redux/types';
import { isVideoPlaying } from '../shared-video/functions';
import type { Layout } from './types';

export const getVideoLayout = (state: RootState) => state['features/video-layout'];

/** The deployment has no tile view, whatever anybody asks for. */
export const isTileViewModeDisabled = (state: RootState): boolean =>
    Boolean(state['features/base/config'].tileView?.disabled);

/** What the user chose holds. Without a choice, a meeting of people who just talk is shown as tiles. */
export function shouldDisplayTileView(state: RootState): boolean {
    const { disableTileView, iAmRecorder } = state['features/base/config'];
    const { tileViewEnabled } = getVideoLayout(state);

    if (isTileViewModeDisabled(state)) {
        return false;
    }
    if (tileViewEnabled !== undefined) {
        return tileViewEnabled;
    }

    return (
        getFeatureFlag(state, 'tile-view.enabled', true) &&
        !disableTileView &&
        !iAmRecorder &&
        getParticipantCount(state) >= 3 &&
        !getPinnedParticipant(state) &&
        !isVideoPlaying(state)
    );
}

/** Names the arrangement of a wide screen. A phone has none: it has tiles or a large video. */
export const getCurrentLayout = (_state: RootState): Layout | undefined => undefined;

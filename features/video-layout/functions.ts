import { TILE_VIEW_ENABLED } from '../base/flags/constants';
import { getFeatureFlag } from '../base/flags/functions';
import { getParticipantCount, getPinnedParticipant } from '../base/participants/functions';
import { toState } from '../base/redux/functions';
import type { RootState, Stateful } from '../base/redux/types';
import { isVideoPlaying } from '../shared-video/functions';
import type { Layout } from './types';

export const getVideoLayout = (state: RootState) => state['features/video-layout'];

/** The deployment has no tile view, whatever anybody asks for. */
export const isTileViewModeDisabled = (stateful: Stateful): boolean =>
    Boolean(toState(stateful)['features/base/config'].tileView?.disabled);

/** What the user chose holds. Without a choice, a meeting of people who just talk is shown as tiles. */
export function shouldDisplayTileView(stateful: Stateful): boolean {
    const state = toState(stateful);
    const { disableTileView, iAmRecorder } = state['features/base/config'];
    const { tileViewEnabled } = getVideoLayout(state);

    if (isTileViewModeDisabled(state)) {
        return false;
    }
    if (tileViewEnabled !== undefined) {
        return tileViewEnabled;
    }

    return (
        getFeatureFlag(state, TILE_VIEW_ENABLED, true) &&
        !disableTileView &&
        !iAmRecorder &&
        getParticipantCount(state) >= 3 &&
        !getPinnedParticipant(state) &&
        !state['features/etherpad'].editing &&
        !isVideoPlaying(state)
    );
}

/** Names the arrangement of a wide screen. A phone has none: it has tiles or a large video. */
export const getCurrentLayout = (_stateful: Stateful): Layout | undefined => undefined;

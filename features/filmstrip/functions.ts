import { FILMSTRIP_ENABLED } from '../base/flags/constants';
import { getFeatureFlag } from '../base/flags/functions';
import {
    getLocalParticipant,
    getParticipantCountWithFake,
    getPinnedParticipant,
    getRemoteParticipantCountWithFake
} from '../base/participants/functions';
import { toState } from '../base/redux/functions';
import type { RootState, Stateful } from '../base/redux/types';
import { isWide } from '../base/responsive-ui/functions';
import { getHideSelfView } from '../base/settings/functions';
import { shouldDisplayTileView } from '../video-layout/functions';
import { doThumbnailsOverflow, type LayoutArea } from './tileLayout';

export const getFilmstrip = (state: RootState) => state['features/filmstrip'];

/** There is somebody to show in it. */
export const isFilmstripVisible = (stateful: Stateful): boolean =>
    getFeatureFlag(stateful, FILMSTRIP_ENABLED, true) && getParticipantCountWithFake(stateful) > 1;

/** Of two people, the other one is on the large view already. */
export function shouldRemoteVideosBeVisible(stateful: Stateful): boolean {
    const state = toState(stateful);

    if (state['features/invite'].calleeInfoVisible) {
        return false;
    }
    const count = getParticipantCountWithFake(state);

    return (
        count > 2 ||
        (count > 1 && Boolean(getPinnedParticipant(state)?.local)) ||
        Boolean(state['features/base/config'].disable1On1Mode)
    );
}

/** How many tiles or thumbnails there are when everybody is shown. The own shared screen has none. */
export function getTileViewParticipantCount(stateful: Stateful): number {
    const state = toState(stateful);
    const isSelfShown = getLocalParticipant(state) && !getHideSelfView(state);

    return getRemoteParticipantCountWithFake(state) + (isSelfShown ? 1 : 0);
}

export function getLayoutArea(stateful: Stateful): LayoutArea {
    const state = toState(stateful);
    const { clientHeight, clientWidth, safeAreaInsets } = state['features/base/responsive-ui'];

    return { clientHeight, clientWidth, insets: safeAreaInsets, wide: isWide(state) };
}

/** There are more tiles or thumbnails than fit the screen. */
export const isFilmstripScrollVisible = (stateful: Stateful): boolean =>
    shouldDisplayTileView(stateful)
        ? Boolean(getFilmstrip(toState(stateful)).tileViewDimensions.hasScroll)
        : doThumbnailsOverflow(getTileViewParticipantCount(stateful), getLayoutArea(stateful));

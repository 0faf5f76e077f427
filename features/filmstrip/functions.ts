import { getFeatureFlag } from '../base/flags/functions';
import {
    getLocalParticipant,
    getParticipantCountWithFake,
    getPinnedParticipant,
    getRemoteParticipantCountWithFake
} from '../base/participants/functions';
import type { RootState } from '../base/redux/types';
import { isWide } from '../base/responsive-ui/functions';
import { getHideSelfView } from '../base/settings/functions';
import { shouldDisplayTileView } from '../video-layout/functions';
import { doThumbnailsOverflow, type LayoutArea } from './tileLayout';

export const getFilmstrip = (state: RootState) => state['features/filmstrip'];

/** There is somebody to show in it. */
export const isFilmstripVisible = (state: RootState): boolean =>
    getFeatureFlag(state, 'filmstrip.enabled', true) && getParticipantCountWithFake(state) > 1;

/** Of two people, the other one is on the large view already. */
export function shouldRemoteVideosBeVisible(state: RootState): boolean {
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
export function getTileViewParticipantCount(state: RootState): number {
    const isSelfShown = getLocalParticipant(state) && !getHideSelfView(state);

    return getRemoteParticipantCountWithFake(state) + (isSelfShown ? 1 : 0);
}

export function getLayoutArea(state: RootState): LayoutArea {
    const { clientHeight, clientWidth, safeAreaInsets } = state['features/base/responsive-ui'];

    return { clientHeight, clientWidth, insets: safeAreaInsets, wide: isWide(state) };
}

/** There are more tiles or thumbnails than fit the screen. */
export const isFilmstripScrollVisible = (state: RootState): boolean =>
    shouldDisplayTileView(state)
        ? Boolean(getFilmstrip(state).tileViewDimensions.hasScroll)
        : doThumbnailsOverflow(getTileViewParticipantCount(state), getLayoutArea(state));

/**
 * The latest speakers for whom the filmstrip has room beside shared screens (with their owners) and shared videos,
 * ordered by name.
 */
export function getActiveSpeakersToBeDisplayed(state: RootState): Map<string, string> {
    const { fakeParticipants, sortedRemoteParticipants, sortedRemoteVirtualScreenshareParticipants, speakersList } =
        state['features/base/participants'];
    const taken = fakeParticipants.size + 2 * sortedRemoteVirtualScreenshareParticipants.size;
    const room = Math.max(1, state['features/filmstrip'].visibleRemoteParticipants.size - taken);

    return new Map(
        speakersList
            .slice(0, room)
            .map((id): [string, string] => [id, sortedRemoteParticipants.get(id) ?? ''])
            .sort(([, a], [, b]) => a.localeCompare(b))
    );
}

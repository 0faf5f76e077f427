import { getCurrentConference } from '../../base/conference/functions';
import { isAnyDialogOpen } from '../../base/dialog/functions';
import { getFeatureFlag } from '../../base/flags/functions';
import type { RootState } from '../../base/redux/types';
import { isLocalVideoTrackDesktop } from '../../base/tracks/functions';

/** A meeting with videos takes the whole screen, except while the user needs the system's bars. */
export const shouldUseFullScreen = (state: RootState): boolean =>
    Boolean(getCurrentConference(state)) &&
    !state['features/base/audio-only'].enabled &&
    !isAnyDialogOpen(state) &&
    !isLocalVideoTrackDesktop(state) &&
    Boolean(getFeatureFlag(state, 'fullscreen.enabled', true));

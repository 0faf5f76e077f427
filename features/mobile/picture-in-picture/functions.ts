import { getFeatureFlag } from '../../base/flags/functions';
import { MEDIA_TYPE } from '../../base/media/constants';
import { isMediaMuted } from '../../base/media/functions';
import type { RootState } from '../../base/redux/types';

/** A small window would lie over what the user shares, or over the phone's question what that shall be. */
export const isSmallWindowInTheWay = (state: RootState): boolean =>
    !isMediaMuted(state, MEDIA_TYPE.SCREENSHARE) && !getFeatureFlag(state, 'pip-while-screen-sharing.enabled', false);

/** Whether the meeting goes on in a small window when the user turns to another app. */
export const isSmallWindowAllowed = (state: RootState): boolean =>
    // A client that the host lets go of late must not speak for the next one.
    Boolean(state['features/base/app'].app) &&
    state['features/mobile/picture-in-picture'].isMeetingInFront &&
    !isSmallWindowInTheWay(state);

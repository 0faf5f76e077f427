import { getFeatureFlag } from '../base/flags/functions';
import { isMediaMuted, isSilent } from '../base/media/functions';
import type { MediaType } from '../base/media/types';
import { getParticipantCountWithFake } from '../base/participants/functions';
import type { RootState } from '../base/redux/types';
import { isLocalTrackMuted, isLocalVideoTrackDesktop } from '../base/tracks/functions';

/** Who is alone in a meeting always has the toolbox. */
export function isToolboxVisible(state: RootState): boolean {
    const { enabled, visible } = state['features/toolbox'];

    return (
        enabled &&
        getFeatureFlag(state, 'toolbox.enabled', true) &&
        (visible ||
            Boolean(state['features/base/config'].toolbarConfig?.alwaysVisible) ||
            getParticipantCountWithFake(state) === 1 ||
            getFeatureFlag(state, 'toolbox.alwaysVisible', false))
    );
}

export type MovableButton = 'chat' | 'togglecamera' | 'raisehand' | 'tileview' | 'screensharing';

/** From this width on, the toolbar has room for one button more. */
const MOVABLE_BUTTONS: [width: number, button: MovableButton][] = [
    [0, 'chat'],
    [380, 'togglecamera'],
    [440, 'raisehand'],
    [500, 'tileview'],
    [560, 'screensharing']
];

/** The buttons that stand in a toolbar of this width; the others are rows of the overflow sheet. */
export const getMovableButtons = (width: number): Set<MovableButton> =>
    new Set(MOVABLE_BUTTONS.filter(([from]) => width >= from).map(([, button]) => button));

/**
 * What a button shows of the microphone or the camera. One that was turned on is pending until it is open and the meeting
 * has taken it, which a lost line can put off for long: it can be turned off again before.
 */
export function getDeviceState(state: RootState, mediaType: MediaType): 'off' | 'on' | 'pending' {
    if (!isLocalTrackMuted(state['features/base/tracks'], mediaType)) {
        return 'on';
    }

    return isMediaMuted(state, mediaType) ? 'off' : 'pending';
}

export function isAudioMuteButtonDisabled(state: RootState): boolean {
    const { muted, unmuteBlocked } = state['features/base/media'].audio;

    return isSilent(state) || (muted && unmuteBlocked);
}

export function isVideoMuteButtonDisabled(state: RootState): boolean {
    const { muted, unmuteBlocked } = state['features/base/media'].video;
    // A driver who waits in the lobby is in car mode again afterwards.
    const { carMode } = state['features/video-layout'];

    return (Boolean(muted) && unmuteBlocked) || carMode || isLocalVideoTrackDesktop(state);
}

/** A running share can always be stopped. */
export function isDesktopShareButtonDisabled(state: RootState): boolean {
    const { muted, unmuteBlocked } = state['features/base/media'].video;

    return unmuteBlocked && Boolean(muted) && !isLocalVideoTrackDesktop(state);
}

import type { Action, RootState, Thunk } from '../redux/types';
import { MEDIA_TYPE, VIDEO_MUTISM_AUTHORITY } from './constants';
import { isUnmuteRefused } from './functions';
import type { CameraFacingMode, MediaType, VideoTransform } from './types';

export const setAudioMuted = (muted: boolean): Action => ({ type: 'SET_AUDIO_MUTED', muted });

type Rested = typeof MEDIA_TYPE.VIDEO | typeof MEDIA_TYPE.SCREENSHARE;

const muteFor =
    (mediaType: Rested, type: 'SET_VIDEO_MUTED' | 'SET_SCREENSHARE_MUTED') =>
    (muted: boolean, authority: number = VIDEO_MUTISM_AUTHORITY.USER, byUser = false): Thunk =>
    (dispatch, getState) => {
        const value = muteValue(getState(), mediaType, muted, authority);

        if (value !== undefined) {
            dispatch({ type, muted: value, authority });
        } else if (byUser) {
            dispatch({ type: 'LOCAL_PARTICIPANT_MODERATION_NOTIFICATION', mediaType });
        }
    };

/**
 * Mutes the camera for one reason, or takes that reason back. A user who asks for it is told when moderation refuses.
 */
export const setVideoMuted = muteFor(MEDIA_TYPE.VIDEO, 'SET_VIDEO_MUTED');

/** As `setVideoMuted`, for the shared screen. */
export const setScreenshareMuted = muteFor(MEDIA_TYPE.SCREENSHARE, 'SET_SCREENSHARE_MUTED');

/** What did not open, or was muted by somebody else, stays so until the user asks for it. */
export const keepMuted =
    (mediaType: MediaType): Thunk =>
    dispatch => {
        if (mediaType === MEDIA_TYPE.AUDIO) {
            dispatch(setAudioMuted(true));
        } else {
            dispatch(setVideoMuted(true));
        }
    };

/**
 * The reasons that remain; nothing when moderation forbids the change. Moderation never keeps a reason alive that has
 * gone, such as the app being in the background: the user's own takes its place, and the camera button works again once
 * the moderator allows it.
 */
function muteValue(state: RootState, mediaType: Rested, muted: boolean, authority: number): number | undefined {
    const current = state['features/base/media'][mediaType].muted;
    const { USER } = VIDEO_MUTISM_AUTHORITY;

    if (muted) {
        return current | authority;
    }
    const value = current & ~authority;

    if (!isUnmuteRefused(mediaType, state)) {
        return value;
    }

    return authority & USER || value === current ? undefined : value || USER;
}

/** The meeting forbids opening the microphone, or allows it again. */
export const setAudioUnmutePermissions = (blocked: boolean, skipNotification = false): Action => ({
    type: 'SET_AUDIO_UNMUTE_PERMISSIONS',
    blocked,
    skipNotification
});

export const setVideoUnmutePermissions = (blocked: boolean, skipNotification = false): Action => ({
    type: 'SET_VIDEO_UNMUTE_PERMISSIONS',
    blocked,
    skipNotification
});

export const setCameraFacingMode = (cameraFacingMode: CameraFacingMode): Action => ({
    type: 'SET_CAMERA_FACING_MODE',
    cameraFacingMode
});

export const toggleCameraFacingMode = (): Action => ({ type: 'TOGGLE_CAMERA_FACING_MODE' });

/** Keeps how the user zoomed and moved a video. */
export const storeVideoTransform = (streamId: string, transform: VideoTransform): Action => ({
    type: 'STORE_VIDEO_TRANSFORM',
    streamId,
    transform
});

import { getConferenceState, isMeetingOn, observeCurrentConference } from '../conference/functions';
import { isWayBack, isWayIn } from '../conference/outcome';
import { VirelConferenceErrors } from '../lib-virel-meet';
import { toggleCameraFacingMode } from '../media/actions';
import { CAMERA_FACING_MODE, MEDIA_TYPE, VIDEO_MUTISM_AUTHORITY, VIDEO_TYPE } from '../media/constants';
import { isMediaMuted } from '../media/functions';
import type { MediaType } from '../media/types';
import type { Middleware, Observer, Store } from '../redux/types';
import {
    createLocalTracks,
    destroyLocalTracks,
    notifyDeviceError,
    toggleScreensharing,
    trackMuteUnmuteFailed,
    trackRemoved
} from './actions';
import { getLocalTrack, getLocalVirelVideoTrack, getTrackState, setTrackMuted } from './functions';
import { logger } from './logger';

export const middleware: Middleware = store => next => action => {
    const { dispatch, getState } = store;

    switch (action.type) {
        case 'SET_AUDIO_MUTED':
        case 'SET_VIDEO_MUTED':
            setMuted(store, action.type === 'SET_AUDIO_MUTED' ? MEDIA_TYPE.AUDIO : MEDIA_TYPE.VIDEO, action);
            break;
        case 'SET_SCREENSHARE_MUTED':
            setMuted(store, MEDIA_TYPE.SCREENSHARE, action);
            break;
        case 'SET_CAMERA_FACING_MODE': {
            const camera = getLocalVirelVideoTrack(getState());

            if (camera && camera.getCameraFacingMode() !== action.cameraFacingMode) {
                dispatch(toggleCameraFacingMode());
            }
            break;
        }
        case 'TOGGLE_CAMERA_FACING_MODE':
            switchCamera(store);
            break;
    }

    return next(action);
};

/** From wish to fact: the library's track follows what the user asks for, and its report comes back by itself. */
function setMuted({ dispatch, getState }: Store, mediaType: MediaType, { muted }: { muted: boolean | number }) {
    const state = getState();
    const track = getLocalTrack(getTrackState(state), mediaType, true);

    if (mediaType === MEDIA_TYPE.SCREENSHARE) {
        // A screen is captured anew each time it is shared.
        if (!muted) {
            return;
        }
    } else if (!track && !muted) {
        // Whoever came in with it muted has it still closed. After a meeting nothing would close it again.
        if (isMeetingOn(state)) {
            dispatch(createLocalTracks({ devices: [mediaType] }));
        }

        return;
    }

    if (track?.virelTrack) {
        setTrackMuted(track.virelTrack, Boolean(muted)).catch(error => {
            // Muted again meanwhile, by the meeting or in the background: the next unmute tries anew. Where the meeting failed
            // and not the device, the user is told of that, and coming back tries anew.
            if (isMediaMuted(getState(), mediaType) !== Boolean(muted) || isOfMeeting(error)) {
                return;
            }
            dispatch(trackMuteUnmuteFailed(track, Boolean(muted)));
            if (!muted) {
                dispatch(notifyDeviceError(mediaType, error));
            }
        });
    }
}

const isOfMeeting = (error: Error) => Object.values<string>(VirelConferenceErrors).includes(error.name);

async function switchCamera({ dispatch, getState }: Store) {
    const virelTrack = getLocalVirelVideoTrack(getState());

    try {
        await virelTrack?.switchCamera();
    } catch (error) {
        logger.error('Failed to switch the camera', error);
    }
    if (virelTrack) {
        const mirror = virelTrack.getCameraFacingMode() === CAMERA_FACING_MODE.USER;

        dispatch({ type: 'TRACK_UPDATED', track: { virelTrack, mirror } });
    }
}

/**
 * The phone's own button ended the capture of the screen, audio-only mode did, or its track went with the meeting: then
 * sharing is over, and the camera no longer rests for it.
 */
export const phoneMiddleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        if (
            (action.type === 'TRACK_UPDATED' && action.track.muted) ||
            (action.type === 'TRACK_REMOVED' && !action.track.virelTrack.isMuted())
        ) {
            const { virelTrack } = action.track;
            const isScreen = virelTrack.isLocal() && virelTrack.getVideoType() === VIDEO_TYPE.DESKTOP;
            const isCameraResting = getState()['features/base/media'].video.muted & VIDEO_MUTISM_AUTHORITY.SCREEN_SHARE;

            if (isScreen && isCameraResting) {
                dispatch(toggleScreensharing(false));
            }
        }

        return next(action);
    };

export const observers: Observer[] = [
    observeCurrentConference((conference, { dispatch, getState }, previous) => {
        if (conference || !previous) {
            return;
        }
        const { outcome } = getConferenceState(getState());
        const remoteTracks = getTrackState(getState()).filter(({ local }) => !local);

        // Whoever is about to come in, or back, keeps the camera open.
        if (!isWayIn(outcome) && !isWayBack(outcome)) {
            dispatch(destroyLocalTracks());
        }
        for (const { virelTrack } of remoteTracks) {
            if (virelTrack) {
                dispatch(trackRemoved(virelTrack));
            }
        }
    })
];

/*
 * Holds the wishes for microphone, camera and screen, and how each video was zoomed and moved.
 * Each action runs through three reducers, one per medium, whose results are put together again.
 * The mute masks are worked out before they arrive here, so nothing in this code combines or
 * clears bits.
 */
import { assign, set } from '../redux/functions';
import type { Action } from '../redux/types';
import {
    AUDIO_INITIAL_MEDIA_STATE,
    CAMERA_FACING_MODE,
    SCREENSHARE_INITIAL_MEDIA_STATE,
    VIDEO_INITIAL_MEDIA_STATE
} from './constants';
import type { MediaState } from './types';

/**
 * At the start the microphone and the camera are wanted open, while the screen is muted for the
 * user's reason (4) until sharing is asked for.
 */
const initialState: MediaState = {
    audio: AUDIO_INITIAL_MEDIA_STATE,
    screenshare: SCREENSHARE_INITIAL_MEDIA_STATE,
    video: VIDEO_INITIAL_MEDIA_STATE
};

export const reducer = (state = initialState, action: Action): MediaState =>
    assign(state, {
        audio: audio(state.audio, action),
        screenshare: screenshare(state.screenshare, action),
        video: video(state.video, action)
    });

function audio(state: MediaState['audio'], action: Action): MediaState['audio'] {
    switch (action.type) {
        case 'SET_AUDIO_MUTED':
            // The microphone knows only on and off, without reasons, so a plain boolean is stored.
            return set(state, 'muted', Boolean(action.muted));
        case 'SET_AUDIO_UNMUTE_PERMISSIONS':
            return set(state, 'unmuteBlocked', action.blocked);
        default:
            return state;
    }
}

function screenshare(state: MediaState['screenshare'], action: Action): MediaState['screenshare'] {
    switch (action.type) {
        case 'SET_SCREENSHARE_MUTED':
            return set(state, 'muted', action.muted);
        // There is no permission of its own for the screen; the one for video blocks both.
        case 'SET_VIDEO_UNMUTE_PERMISSIONS':
            return set(state, 'unmuteBlocked', action.blocked);
        default:
            return state;
    }
}

function video(state: MediaState['video'], action: Action): MediaState['video'] {
    switch (action.type) {
        case 'CONFERENCE_FAILED':
        case 'CONFERENCE_LEFT':
            // Transforms are kept under stream ids, so they end with the conference, while mute
            // wishes and facing mode outlive it.
            return set(state, 'transforms', VIDEO_INITIAL_MEDIA_STATE.transforms);
        case 'SET_CAMERA_FACING_MODE':
            return set(state, 'facingMode', action.cameraFacingMode);
        case 'SET_VIDEO_MUTED':
            // The complete mask, not the one reason that changed: a background mute on top of the
            // user's arrives as 6 and replaces 4. The action's `authority` is not stored.
            return set(state, 'muted', action.muted);
        case 'SET_VIDEO_UNMUTE_PERMISSIONS':
            return set(state, 'unmuteBlocked', action.blocked);
        case 'STORE_VIDEO_TRANSFORM':
            // Copies the record, so earlier states keep theirs; a second transform for the same
            // stream replaces the first.
            return set(state, 'transforms', { ...state.transforms, [action.streamId]: action.transform });
        case 'TOGGLE_CAMERA_FACING_MODE': {
            const { ENVIRONMENT, USER } = CAMERA_FACING_MODE;

            return set(state, 'facingMode', state.facingMode === USER ? ENVIRONMENT : USER);
        }
        case 'TRACK_REMOVED': {
            const streamId = action.track.virelTrack.getStreamId();

            // Without a stream id there is no entry to look for, and the state stays the same
            // object.
            return streamId ? set(state, 'transforms', set(state.transforms, streamId, undefined)) : state;
        }
        default:
            return state;
    }
}

/*
 * Keeps whether audio is shared, the capture frame rate and the desktop audio track, set by one
 * action each. Other actions return the same state object, so nobody is told of a change.
 */
import { set } from '../base/redux/functions';
import type { Action } from '../base/redux/types';
import type { ScreenShareState } from './types';

export function reducer(state: ScreenShareState = {}, action: Action): ScreenShareState {
    switch (action.type) {
        case 'SET_SCREEN_AUDIO_SHARE_STATE':
            return set(state, 'isSharingAudio', action.isSharingAudio);
        case 'SET_SCREENSHARE_CAPTURE_FRAME_RATE':
            return set(state, 'captureFrameRate', action.captureFrameRate);
        case 'SET_SCREENSHARE_TRACKS':
            return set(state, 'desktopAudioTrack', action.desktopAudioTrack);
        default:
            return state;
    }
}

import type { VirelTrack } from 'lib-virel-meet';

import type {
    SET_SCREEN_AUDIO_SHARE_STATE,
    SET_SCREENSHARE_CAPTURE_FRAME_RATE,
    SET_SCREENSHARE_TRACKS
} from './actionTypes';

/** A phone shares its screen without its sound, so nothing here sets these. */
export interface ScreenShareState {
    isSharingAudio?: boolean;
    captureFrameRate?: number;
    desktopAudioTrack?: VirelTrack;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/screen-share': ScreenShareState;
    }
    interface Actions {
        [SET_SCREEN_AUDIO_SHARE_STATE]: { isSharingAudio: boolean };
        [SET_SCREENSHARE_CAPTURE_FRAME_RATE]: { captureFrameRate: number };
        [SET_SCREENSHARE_TRACKS]: { desktopAudioTrack?: VirelTrack };
    }
}

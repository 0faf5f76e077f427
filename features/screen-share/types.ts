import type { VirelTrack } from 'lib-virel-meet';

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
        SET_SCREEN_AUDIO_SHARE_STATE: { isSharingAudio: boolean };
        SET_SCREENSHARE_CAPTURE_FRAME_RATE: { captureFrameRate: number };
        SET_SCREENSHARE_TRACKS: { desktopAudioTrack?: VirelTrack };
    }
}

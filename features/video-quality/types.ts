/** Minimum height of a view to the quality it is given, in ascending order of height. */
export type QualityByHeight = Map<number, number>;

export interface VideoQualityState {
    maxReceiverVideoQualityForLargeVideo: number;
    maxReceiverVideoQualityForScreenSharingFilmstrip: number;
    maxReceiverVideoQualityForStageFilmstrip: number;
    maxReceiverVideoQualityForTileView: number;
    maxReceiverVideoQualityForVerticalFilmstrip: number;
    minHeightForQualityLvl: QualityByHeight;
    /** What the user or the deployment prefers; it caps all the others and what is sent. */
    preferredVideoQuality: number;
}

export interface PersistedVideoQualityState {
    /** Stored under this spelling on phones. */
    persistedPrefferedVideoQuality?: number;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/video-quality': VideoQualityState;
        'features/video-quality-persistent-storage': PersistedVideoQualityState;
    }
    interface Actions {
        SET_MAX_RECEIVER_VIDEO_QUALITY_FOR_LARGE_VIDEO: { maxReceiverVideoQuality: number };
        SET_MAX_RECEIVER_VIDEO_QUALITY_FOR_SCREEN_SHARING_FILMSTRIP: { maxReceiverVideoQuality: number };
        SET_MAX_RECEIVER_VIDEO_QUALITY_FOR_STAGE_FILMSTRIP: { maxReceiverVideoQuality: number };
        SET_MAX_RECEIVER_VIDEO_QUALITY_FOR_TILE_VIEW: { maxReceiverVideoQuality: number };
        SET_MAX_RECEIVER_VIDEO_QUALITY_FOR_VERTICAL_FILMSTRIP: { maxReceiverVideoQuality: number };
        SET_PREFERRED_VIDEO_QUALITY: { preferredVideoQuality: number; isChosen: boolean };
    }
}

import type { StreamingStatus, VirelTrack } from 'lib-virel-meet';

import type { MediaType, VideoType } from '../media/types';

export interface Track {
    /** Absent while a local track is still being created. */
    virelTrack?: VirelTrack;
    participantId?: string;
    local: boolean;
    mediaType: MediaType;
    videoType?: VideoType;
    muted: boolean;
    videoStarted?: boolean;
    isReceivingData?: boolean;
    /** The camera faces the user. */
    mirror?: boolean;
    streamingStatus?: StreamingStatus;
    /** Of a placeholder: the request that it stands for. The next meeting makes one of its own for the same device. */
    request?: symbol;
}

export type TracksState = Track[];

type TrackChange = Partial<Track> & { virelTrack: VirelTrack };

declare module '../redux/types' {
    interface RootState {
        'features/base/tracks': TracksState;
    }
    interface Actions {
        TRACK_WILL_CREATE: { track: Track };
        TRACK_ADDED: { track: Track };
        TRACK_CREATE_CANCELED: { trackType: MediaType };
        TRACK_CREATE_ERROR: { trackType: MediaType; permissionDenied?: boolean };
        TRACK_REMOVED: { track: TrackChange };
        TRACK_UPDATED: { track: TrackChange };
        TRACK_NO_DATA_FROM_SOURCE: { track: TrackChange };
        TRACK_MUTE_UNMUTE_FAILED: { track: Track; wasMuting: boolean };
    }
}

import type { VirelTrack } from 'lib-virel-meet';

import { VirelTrackErrors } from '../lib-virel-meet';
import { CAMERA_FACING_MODE, MEDIA_TYPE, VIDEO_TYPE } from '../media/constants';
import type { CameraFacingMode, MediaType } from '../media/types';
import { getVirtualScreenshareParticipantOwnerId, isScreenShareParticipant } from '../participants/functions';
import type { Participant } from '../participants/types';
import type { RootState } from '../redux/types';
import { logger } from './logger';
import { getOwnTracks, getTracksOf } from './trackList';
import type { Track, TracksState } from './types';

export { getDesktopTracks } from './trackList';

/** A screen is a kind of its own, so that it stands beside the camera. */
export const mediaTypeOf = (virelTrack: VirelTrack, videoType = virelTrack.getVideoType()): MediaType =>
    videoType === VIDEO_TYPE.DESKTOP ? MEDIA_TYPE.SCREENSHARE : virelTrack.getType();

export const getTrackState = (state: RootState): TracksState => state['features/base/tracks'];

/** This device's tracks; with `includePending` also those that are still being created. */
export const getLocalTracks = (tracks: TracksState, includePending = false): Track[] =>
    getOwnTracks(tracks).filter(track => includePending || track.virelTrack);

export const getLocalTrack = (tracks: TracksState, mediaType: MediaType, includePending = false): Track | undefined =>
    getLocalTracks(tracks, includePending).find(track => track.mediaType === mediaType);

export const getLocalAudioTrack = (tracks: TracksState) => getLocalTrack(tracks, MEDIA_TYPE.AUDIO);

export const getLocalVideoTrack = (tracks: TracksState) => getLocalTrack(tracks, MEDIA_TYPE.VIDEO);

export const getLocalDesktopTrack = (tracks: TracksState) => getLocalTrack(tracks, MEDIA_TYPE.SCREENSHARE);

export const getLocalVirelVideoTrack = (state: RootState) => getLocalVideoTrack(getTrackState(state))?.virelTrack;

export const getLocalVirelDesktopTrack = (state: RootState) => getLocalDesktopTrack(getTrackState(state))?.virelTrack;

export const getTrackByMediaTypeAndParticipant = (
    tracks: TracksState,
    mediaType: MediaType,
    participantId?: string
): Track | undefined =>
    getTracksOf(tracks, participantId).find(track => track.virelTrack && track.mediaType === mediaType);

export const getTrackSourceNameByMediaTypeAndParticipant = (
    tracks: TracksState,
    mediaType: MediaType,
    participantId?: string
): string | undefined =>
    getTrackByMediaTypeAndParticipant(tracks, mediaType, participantId)?.virelTrack?.getSourceName();

const getScreenShareTrack = (tracks: TracksState, participantId?: string): Track | undefined =>
    getTrackByMediaTypeAndParticipant(tracks, MEDIA_TYPE.SCREENSHARE, participantId);

export const getVirtualScreenshareParticipantTrack = (
    tracks: TracksState,
    virtualParticipantId: string
): Track | undefined => getScreenShareTrack(tracks, getVirtualScreenshareParticipantOwnerId(virtualParticipantId));

/** What to show of a participant: of a shared screen its owner's screen, of anybody else the camera. */
export function getVideoTrackByParticipant(state: RootState, participant?: Participant): Track | undefined {
    if (!participant) {
        return undefined;
    }

    return isScreenShareParticipant(participant)
        ? getVirtualScreenshareParticipantTrack(getTrackState(state), participant.id)
        : getTrackByMediaTypeAndParticipant(getTrackState(state), MEDIA_TYPE.VIDEO, participant.id);
}

export const isLocalTrackMuted = (tracks: TracksState, mediaType: MediaType): boolean =>
    getLocalTrack(tracks, mediaType)?.muted ?? true;

export const isRemoteTrackMuted = (tracks: TracksState, mediaType: MediaType, participantId?: string): boolean =>
    getTrackByMediaTypeAndParticipant(tracks, mediaType, participantId)?.muted ?? true;

/** Shared screens, shared video and the whiteboard count as muted: they have no media of their own. */
export function isParticipantMediaMuted(
    participant: Participant | undefined,
    mediaType: MediaType,
    state: RootState
): boolean {
    if (!participant) {
        return false;
    }
    if (participant.local) {
        return isLocalTrackMuted(getTrackState(state), mediaType);
    }

    return Boolean(participant.fakeParticipant) || isRemoteTrackMuted(getTrackState(state), mediaType, participant.id);
}

/** The user shares the screen. */
export const isLocalVideoTrackDesktop = (state: RootState): boolean =>
    getLocalDesktopTrack(getTrackState(state))?.muted === false;

export const getCameraFacingMode = (state: RootState): CameraFacingMode =>
    state['features/base/config'].cameraFacingMode ?? CAMERA_FACING_MODE.USER;

/** As the library has it, which may be ahead of the state. */
export const isScreenShared = (state: RootState): boolean => getLocalVirelDesktopTrack(state)?.isMuted() === false;

/**
 * Mutes or unmutes in the library, also when the track seems to be so already: a device that is just being opened counts
 * as muted, and would go live if nobody told it of the change of mind. A track that was let go needs neither.
 */
export async function setTrackMuted(virelTrack: VirelTrack, muted: boolean): Promise<void> {
    try {
        await (muted ? virelTrack.mute() : virelTrack.unmute());
    } catch (error) {
        if ((error as Error).name !== VirelTrackErrors.TRACK_IS_DISPOSED) {
            logger.error(`set track ${muted ? 'mute' : 'unmute'} failed`, error);
            throw error;
        }
    }
}

/*
 * Answers what tests ask about the client: whether test mode is on, what kind of video a
 * participant sends and whether it arrives. The video questions are answered from the state passed
 * in, while the global namespace is one shared object on globalThis.
 */
import { MEDIA_TYPE, VIDEO_TYPE } from '../base/media/constants';
import { isScreenShareParticipantById } from '../base/participants/functions';
import type { RootState } from '../base/redux/types';
import {
    getTrackByMediaTypeAndParticipant,
    getTrackState,
    getVirtualScreenshareParticipantTrack
} from '../base/tracks/functions';
import { isTrackStreamingStatusActive } from '../connection-indicator/functions';

export const isTestModeEnabled = (state: RootState): boolean =>
    Boolean(state['features/base/config'].testing?.testMode);

/**
 * A screen share's id gives the desktop type without a track lookup; another id without a video
 * track gives undefined.
 */
export function getRemoteVideoType(state: RootState, participantId: string): string | undefined {
    return isScreenShareParticipantById(state, participantId)
        ? VIDEO_TYPE.DESKTOP
        : getTrackByMediaTypeAndParticipant(getTrackState(state), MEDIA_TYPE.VIDEO, participantId)?.videoType;
}

/** The participant's video is on, and its pictures arrive. */
export function isRemoteVideoReceived(state: RootState, participantId?: string): boolean {
    // Screen shares have participants of their own, whose tracks need a separate lookup.
    const track = isScreenShareParticipantById(state, participantId)
        ? getVirtualScreenshareParticipantTrack(getTrackState(state), participantId!)
        : getTrackByMediaTypeAndParticipant(getTrackState(state), MEDIA_TYPE.VIDEO, participantId);

    return Boolean(track && !track.muted && isTrackStreamingStatusActive(track));
}

export const isLargeVideoReceived = (state: RootState): boolean =>
    isRemoteVideoReceived(state, state['features/large-video'].participantId);

/** Where tests of the running client find what is meant for them. */
export function getVirelMeetGlobalNS(): Record<string, unknown> {
    const scope = globalThis as { VirelMeet?: Record<string, unknown> };

    // Created on first use and then kept, so that entries set earlier survive later calls.
    scope.VirelMeet ??= {};

    return scope.VirelMeet;
}

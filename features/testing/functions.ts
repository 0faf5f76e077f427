import { MEDIA_TYPE, VIDEO_TYPE } from '../base/media/constants';
import { isScreenShareParticipantById } from '../base/participants/functions';
import { toState } from '../base/redux/functions';
import type { Stateful } from '../base/redux/types';
import {
    getTrackByMediaTypeAndParticipant,
    getTrackState,
    getVirtualScreenshareParticipantTrack
} from '../base/tracks/functions';
import { isTrackStreamingStatusActive } from '../connection-indicator/functions';

export const isTestModeEnabled = (stateful: Stateful): boolean =>
    Boolean(toState(stateful)['features/base/config'].testing?.testMode);

export function getRemoteVideoType(stateful: Stateful, participantId: string): string | undefined {
    const state = toState(stateful);

    return isScreenShareParticipantById(state, participantId)
        ? VIDEO_TYPE.DESKTOP
        : getTrackByMediaTypeAndParticipant(getTrackState(state), MEDIA_TYPE.VIDEO, participantId)?.videoType;
}

/** The participant's video is on, and its pictures arrive. */
export function isRemoteVideoReceived(stateful: Stateful, participantId?: string): boolean {
    const state = toState(stateful);
    const track = isScreenShareParticipantById(state, participantId)
        ? getVirtualScreenshareParticipantTrack(getTrackState(state), participantId!)
        : getTrackByMediaTypeAndParticipant(getTrackState(state), MEDIA_TYPE.VIDEO, participantId);

    return Boolean(track && !track.muted && isTrackStreamingStatusActive(track));
}

export const isLargeVideoReceived = (stateful: Stateful): boolean =>
    isRemoteVideoReceived(stateful, toState(stateful)['features/large-video'].participantId);

/** Where tests of the running client find what is meant for them. */
export function getVirelMeetGlobalNS(): Record<string, unknown> {
    const scope = globalThis as { VirelMeet?: Record<string, unknown> };

    scope.VirelMeet ??= {};

    return scope.VirelMeet;
}

/*
 * Passes entries about a call on to rtcstats and listens there for peer connection events. The
 * connection states of a meeting are collected in a history shared by the module, so that a
 * failure can be logged along with whether such a connection had ever worked. Listening begins
 * with the first init, and each further init empties the history.
 */
import { RTCStatsEvents, rtcstats } from '../base/lib-virel-meet';
import { PC_CON_STATE_CHANGE, PC_STATE_CONNECTED, PC_STATE_FAILED } from './constants';
import { logger } from './logger';

interface PeerConnectionEvent {
    type: string;
    body?: { isP2P: boolean; state: string | null };
}

let history: NonNullable<PeerConnectionEvent['body']>[] = [];
/**
 * Never set back: a second subscription would put each event into the history twice.
 */
let isListening = false;

/** Gives the deployment what it wants to know of a call, over the conference library. */
export const RtcstatsReporter = {
    /** A new meeting begins. */
    init() {
        history = [];
        if (!isListening) {
            isListening = true;
            // The arrow function keeps this, so init has to be called on the object itself.
            rtcstats.on(RTCStatsEvents.RTC_STATS_PC_EVENT, event => this.handleRTCStatsEvent(event));
        }
    },

    sendConferenceTimestamp: (timestamp: number) => rtcstats.sendStatsEntry('conferenceStartTimestamp', timestamp),

    sendDominantSpeakerData: (data: { dominantSpeakerEndpoint: string | null; previousSpeakers?: string[] }) =>
        rtcstats.sendStatsEntry('dominantSpeaker', data),

    sendE2ERTTData: (data: { remoteEndpointId: string; remoteRegion?: string; rtt: number }) =>
        rtcstats.sendStatsEntry('e2eRtt', data),

    sendFaceLandmarksData: (data: { duration: number; faceLandmarks: string; timestamp: number }) =>
        rtcstats.sendStatsEntry('faceLandmarks', data),

    sendIdentityData: (data: { customerId: string }) => rtcstats.sendIdentityEntry(data),

    sendLogs: (logs: unknown) => rtcstats.sendStatsEntry('logs', logs),

    sendVideoTypeData: (data: { ssrc: number; videoType: string }) => rtcstats.sendStatsEntry('setVideoType', data),

    handleRTCStatsEvent({ body, type }: PeerConnectionEvent) {
        // Other event types, and events without a body, leave the history alone.
        if (type !== PC_CON_STATE_CHANGE || !body) {
            return;
        }
        const { isP2P, state } = body;

        history.push(body);
        if (state === PC_STATE_FAILED) {
            // Only connections of the same kind count: if P2P was connected and the other kind
            // fails, the answer is false.
            const wasConnected = history.some(each => each.isP2P === isP2P && each.state === PC_STATE_CONNECTED);

            logger.info(`${isP2P ? 'P2P' : 'VVB'} PeerConnection failed, previously connected: ${wasConnected}`);
        }
    }
};

/*
 * Watches the actions that pass through the store and turns some of them into stats reports, as
 * long as rtcstats is enabled. Joining a conference starts the reporter and asks in the background
 * for the customer id; later actions send timestamps, speakers, round trip times and video types.
 * The actions themselves go on unchanged. The log collector is kept going by the exported observer
 * and is flushed from here.
 */
import type { VirelConference, VirelTrack } from 'lib-virel-meet';

import { sendGetCustomerIdRequest } from '../base/lib-virel-meet/functions';
import { VIDEO_TYPE } from '../base/media/constants';
import type { Action, Middleware, RootState } from '../base/redux/types';
import { isRTCStatsEnabled } from './functions';
import { logCollectorObserver } from './logCollector';
import { logger } from './logger';
import { RtcstatsReporter } from './RtcstatsReporter';

export const middleware: Middleware =
    ({ getState }) =>
    next =>
    action => {
        // The report is made before next(action), so it reads the state as it was before the
        // reducers saw this action.
        if (isRTCStatsEnabled(getState())) {
            report(getState(), action);
        }

        return next(action);
    };

export const observers = [logCollectorObserver];

function report(state: RootState, action: Action) {
    switch (action.type) {
        case 'CONFERENCE_JOINED':
            RtcstatsReporter.init();
            // Not awaited: the action goes on at once, and the identity follows when the answer
            // has come.
            identify(action.conference, state);
            break;
        case 'CONFERENCE_TIMESTAMP_CHANGED':
            RtcstatsReporter.sendConferenceTimestamp(action.conferenceTimestamp);
            break;
        case 'CONFERENCE_WILL_LEAVE':
            // Lines gathered since the last tick of the timer would otherwise wait for up to 30
            // seconds, when the conference may be gone.
            state['features/base/logging'].logCollector?.flush();
            break;
        case 'DOMINANT_SPEAKER_CHANGED': {
            const { id, previousSpeakers, silence } = action.participant;

            // During silence nobody is dominant, so null goes out in place of the id of the
            // participant.
            RtcstatsReporter.sendDominantSpeakerData({
                dominantSpeakerEndpoint: silence ? null : id,
                previousSpeakers
            });
            break;
        }
        case 'E2E_RTT_CHANGED': {
            const { participant, rtt } = action.e2eRtt;

            RtcstatsReporter.sendE2ERTTData({
                remoteEndpointId: participant.getId(),
                remoteRegion: participant.getProperty('region'),
                rtt
            });
            break;
        }
        case 'TRACK_ADDED':
            sendVideoType(action.track.virelTrack, action.track.virelTrack?.videoType);
            break;
        case 'TRACK_UPDATED': {
            const { muted, videoType, virelTrack } = action.track;

            // The kind is read from the track itself, since an update may carry no videoType. A
            // remote track, a shared screen or a track outside a conference says nothing about the
            // user's own camera.
            if (virelTrack.videoType === VIDEO_TYPE.CAMERA && virelTrack.conference && virelTrack.isLocal()) {
                RtcstatsReporter.sendFaceLandmarksData({
                    duration: 0,
                    faceLandmarks: muted ? 'camera-off' : 'camera-on',
                    timestamp: Date.now()
                });
            }
            sendVideoType(virelTrack, videoType);
            break;
        }
    }
}

/**
 * Tells the kind of remote video. Local tracks, audio tracks, tracks without an ssrc and updates
 * without a videoType end here quietly.
 */
function sendVideoType(virelTrack?: VirelTrack, videoType?: string) {
    if (virelTrack?.ssrc && videoType && !virelTrack.isLocal() && !virelTrack.isAudioTrack()) {
        RtcstatsReporter.sendVideoTypeData({ ssrc: virelTrack.ssrc, videoType });
    }
}

/** Meetings of the hosted service belong to a customer. */
async function identify(conference: VirelConference, state: RootState) {
    // Nobody awaits this promise, so a failed request has to be caught here or it would become an
    // unhandled rejection.
    try {
        const answer = await sendGetCustomerIdRequest(conference, state);

        if (answer?.customerId) {
            RtcstatsReporter.sendIdentityData({ customerId: answer.customerId });
        }
    } catch (error) {
        logger.error('Error while getting customer id:', error);
    }
}

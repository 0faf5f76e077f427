/*
 * Loads the conference library, hands it on as the default export and lifts its error, event and
 * constant groups out under flat names. The groups are read while the module loads, so the library
 * must carry them by then.
 */
import VirelMeetJS from 'lib-virel-meet';

/** The conference library under the names that the client uses. */
export default VirelMeetJS;

/**
 * Bound once at load: replacing these properties on the library later would not reach importers.
 */
export const { analytics, rtcstats } = VirelMeetJS;

export const VirelConferenceErrors = VirelMeetJS.errors.conference;
export const VirelConnectionErrors = VirelMeetJS.errors.connection;
export const VirelTrackErrors = VirelMeetJS.errors.track;

export const VirelConferenceEvents = VirelMeetJS.events.conference;
export const VirelConnectionEvents = VirelMeetJS.events.connection;
export const VirelConnectionQualityEvents = VirelMeetJS.events.connectionQuality;
export const VirelE2ePingEvents = VirelMeetJS.events.e2eping;
export const VirelTrackEvents = VirelMeetJS.events.track;
export const RTCStatsEvents = VirelMeetJS.events.rtcstats;

export const VirelRecordingConstants = VirelMeetJS.constants.recording;
export const VirelSIPVideoGWStatus = VirelMeetJS.constants.sipVideoGW;
export const VirelTrackStreamingStatus = VirelMeetJS.constants.trackStreamingStatus;

/*
 * Pairs event names with the values that listeners receive, and gives the same names as strings at
 * run time. The interfaces hold one argument tuple per event; `Names` turns an interface into the
 * shape of its string table, `Arguments` into a map from the full string to the tuple. A string
 * carries the prefix of its group, so events with the same key in two groups stay apart. To add an
 * event, put it in its interface and in the matching table: the compiler rejects one without the
 * other.
 */
import type {
    BreakoutRoomsUpdate,
    ConnectionDetails,
    ConnectionStats,
    Credentials,
    MediaType,
    Metadata,
    ModerationChange,
    SipGatewaySessionState,
    StreamingStatus,
    VirelParticipant,
    VirelRecordingSession,
    VirelTrack,
    VisitorsMessage
} from './types';

/** What each event hands to its listeners. The runtime tables below are checked against these. */
export interface ConferenceEvents {
    CONFERENCE_JOIN_IN_PROGRESS: [];
    CONFERENCE_JOINED: [];
    /** The name is one of `errors.conference`. */
    CONFERENCE_FAILED: [name: string, ...params: any[]];
    CONFERENCE_ERROR: [name: string, text?: string];
    CONFERENCE_LEFT: [];
    CONFERENCE_UNIQUE_ID_SET: [id: string];
    CONFERENCE_CREATED_TIMESTAMP: [milliseconds: number];
    /**
     * `ConnectionEvents` has the same key, there with an id as its value. The strings differ,
     * `conference.CONNECTION_ESTABLISHED` and `connection.CONNECTION_ESTABLISHED`, so each leads
     * to its own tuple.
     */
    CONNECTION_ESTABLISHED: [];
    CONNECTION_INTERRUPTED: [];
    CONNECTION_RESTORED: [];

    SUBJECT_CHANGED: [subject: string];
    LOCK_STATE_CHANGED: [locked: boolean];
    AUTH_STATUS_CHANGED: [enabled: boolean, login?: string];
    METADATA_UPDATED: [metadata: Metadata];
    PROPERTIES_CHANGED: [properties: Record<string, string | number>];

    USER_JOINED: [id: string, user: VirelParticipant];
    /**
     * The participant object comes along with the id, so a listener needs no lookup for somebody
     * who is already gone.
     */
    USER_LEFT: [id: string, user: VirelParticipant];
    USER_ROLE_CHANGED: [id: string, role: string];
    USER_STATUS_CHANGED: [id: string, status: string];
    DISPLAY_NAME_CHANGED: [id: string, name: string];
    BOT_TYPE_CHANGED: [id: string, botType: string];
    /**
     * The old value is a required place that may hold undefined, so a listener has to handle a
     * property without an earlier value.
     */
    PARTICIPANT_PROPERTY_CHANGED: [user: VirelParticipant, name: string, oldValue: string | undefined, value: string];
    PARTICIPANT_SOURCE_UPDATED: [user: VirelParticipant];
    /** Somebody removed this participant, or the user's own other device did: then `isReplaced` is true. */
    KICKED: [by?: VirelParticipant];
    /**
     * The kicker may be unknown but keeps its place: a tuple can't have a required element after
     * an optional one, hence `| undefined` and not `?`.
     */
    PARTICIPANT_KICKED: [kicker: VirelParticipant | undefined, kicked: VirelParticipant];
    DOMINANT_SPEAKER_CHANGED: [id: string, previousSpeakers: string[], silence: boolean];

    TRACK_ADDED: [track: VirelTrack];
    TRACK_REMOVED: [track: VirelTrack];
    /** The second value is the participant who muted the track, if somebody else did. */
    TRACK_MUTE_CHANGED: [track: VirelTrack, by?: VirelParticipant];
    TRACK_UNMUTE_REJECTED: [track: VirelTrack];
    /** Level from 0 to 1. */
    TRACK_AUDIO_LEVEL_CHANGED: [id: string, level: number];
    /**
     * It carries nothing, so a listener doesn't learn here which of audio and video is muted.
     */
    STARTED_MUTED: [];
    START_MUTED_POLICY_CHANGED: [policy: { audio: boolean; video: boolean }];
    /**
     * The flag runs against the name: true means that unmuting is blocked. Audio and video have an
     * event each, while the room's `unmuteBlocked` frame holds both kinds at once.
     */
    AUDIO_UNMUTE_PERMISSIONS_CHANGED: [blocked: boolean];
    VIDEO_UNMUTE_PERMISSIONS_CHANGED: [blocked: boolean];

    /** The time comes with earlier messages only. */
    MESSAGE_RECEIVED: [id: string, text: string, time?: number, displayName?: string, isVisitor?: boolean];
    PRIVATE_MESSAGE_RECEIVED: [id: string, text: string, time?: number];
    ENDPOINT_MESSAGE_RECEIVED: [user: VirelParticipant, data: any];
    /**
     * The sender is only an id here, where `ENDPOINT_MESSAGE_RECEIVED` hands over a participant
     * object.
     */
    NON_PARTICIPANT_MESSAGE_RECEIVED: [id: string, json: any];

    AV_MODERATION_CHANGED: [change: ModerationChange];
    /** An old approval was given before this join: nobody asks the user to speak now. */
    AV_MODERATION_APPROVED: [change: { mediaType: MediaType; isOld?: boolean }];
    AV_MODERATION_REJECTED: [change: { mediaType: MediaType }];
    AV_MODERATION_PARTICIPANT_APPROVED: [change: { participant: VirelParticipant; mediaType: MediaType }];
    AV_MODERATION_PARTICIPANT_REJECTED: [change: { participant: VirelParticipant; mediaType: MediaType }];

    MEMBERS_ONLY_CHANGED: [enabled: boolean];
    /**
     * People may wait without a name, so the second value has to be passed but can be undefined.
     */
    LOBBY_USER_JOINED: [id: string, name: string | undefined];
    LOBBY_USER_UPDATED: [id: string, changes: { name?: string; email?: string }];
    LOBBY_USER_LEFT: [id: string];

    /**
     * `BreakoutRooms` builds an update from the full list of rooms and not from what changed, so a
     * listener can replace its earlier picture with it.
     */
    BREAKOUT_ROOMS_UPDATED: [update: BreakoutRoomsUpdate];
    /** Identifier or address of the room to move to. */
    BREAKOUT_ROOMS_MOVE_TO_ROOM: [room: string];

    VISITORS_MESSAGE: [message: VisitorsMessage];
    VISITORS_REJECTION: [];

    RECORDER_STATE_CHANGED: [session: VirelRecordingSession];
    VIDEO_SIP_GW_AVAILABILITY_CHANGED: [status: string];
    VIDEO_SIP_GW_SESSION_STATE_CHANGED: [state: SipGatewaySessionState];
}

/**
 * These share the conference's `on` through `ConferenceEventMap` but keep their own prefix,
 * `connectionQuality`.
 */
export interface ConnectionQualityEvents {
    LOCAL_STATS_UPDATED: [stats: ConnectionStats];
    REMOTE_STATS_UPDATED: [id: string, stats: ConnectionStats];
}

export interface E2ePingEvents {
    E2E_RTT_CHANGED: [user: VirelParticipant, rtt: number];
}

export interface ConnectionEvents {
    CONNECTION_ESTABLISHED: [id: string];
    /** The name is one of `errors.connection`. */
    CONNECTION_FAILED: [name: string, message?: string, credentials?: Credentials, details?: ConnectionDetails];
    CONNECTION_DISCONNECTED: [message?: string];
}

export interface TrackEvents {
    /**
     * It lacks the second value of the conference's event with the same key: a listener on the
     * track isn't told who muted it.
     */
    TRACK_MUTE_CHANGED: [track: VirelTrack];
    TRACK_VIDEOTYPE_CHANGED: [videoType: string];
    TRACK_STREAMING_STATUS_CHANGED: [track: VirelTrack, status: StreamingStatus];
    /** No sound comes from the source, or it comes again: ask `isReceivingData`. */
    NO_DATA_FROM_SOURCE: [track: VirelTrack];
    /** A capture ended outside of the application: a device was unplugged, the screen share stopped by the system. */
    LOCAL_TRACK_STOPPED: [track: VirelTrack];
    /**
     * The level comes alone, while the conference's event with this key puts an id first. One
     * handler can't serve both: it would take the id for the level.
     */
    TRACK_AUDIO_LEVEL_CHANGED: [level: number];
}

export interface MediaDevicesEvents {
    DEVICE_LIST_CHANGED: [devices: MediaDeviceInfo[]];
}

export interface DetectionEvents {
    NO_AUDIO_INPUT: [];
}

export interface RTCStatsEvents {
    /**
     * The body may be absent; when it is there, it has both fields.
     */
    RTC_STATS_PC_EVENT: [event: { type: string; body?: { isP2P: boolean; state: string } }];
}

/**
 * Each value is a literal type and not just a string: for `E2ePingEvents` the result is `{
 * readonly E2E_RTT_CHANGED: 'e2eping.E2E_RTT_CHANGED' }`. A table with a missing key, an extra one
 * or a misspelled value therefore doesn't compile. `& string` is needed because a symbol key can't
 * stand in a template literal type.
 */
type Names<Prefix extends string, Events> = { readonly [Name in keyof Events & string]: `${Prefix}.${Name}` };
/**
 * Renames the keys by `as` and keeps the tuples: `TRACK_VIDEOTYPE_CHANGED` in `TrackEvents`
 * becomes `track.TRACK_VIDEOTYPE_CHANGED` with `[videoType: string]`. A handler that spreads the
 * tuple as its arguments then gets its parameter types from the string that is subscribed to.
 */
type Arguments<Prefix extends string, Events> = {
    [Name in keyof Events & string as `${Prefix}.${Name}`]: Events[Name];
};

/** Everything that `conference.on` knows. */
export type ConferenceEventMap = Arguments<'conference', ConferenceEvents> &
    Arguments<'connectionQuality', ConnectionQualityEvents> &
    Arguments<'e2eping', E2ePingEvents>;
export type ConnectionEventMap = Arguments<'connection', ConnectionEvents>;
export type TrackEventMap = Arguments<'track', TrackEvents>;
/**
 * `on` and `off` of the library's `rtcstats` take their event names and handler parameters from
 * this map.
 */
export type RTCStatsEventMap = Arguments<'rtcstats', RTCStatsEvents>;

/**
 * The annotation keeps the literal type of each value, so `events.conference.USER_JOINED` can look
 * up its own tuple in `ConferenceEventMap`; typed as plain strings the values would fit no key.
 * They are written out because interfaces are gone at run time and no table can be derived from
 * them there.
 */
const conference: Names<'conference', ConferenceEvents> = {
    AUDIO_UNMUTE_PERMISSIONS_CHANGED: 'conference.AUDIO_UNMUTE_PERMISSIONS_CHANGED',
    AUTH_STATUS_CHANGED: 'conference.AUTH_STATUS_CHANGED',
    AV_MODERATION_APPROVED: 'conference.AV_MODERATION_APPROVED',
    AV_MODERATION_CHANGED: 'conference.AV_MODERATION_CHANGED',
    AV_MODERATION_PARTICIPANT_APPROVED: 'conference.AV_MODERATION_PARTICIPANT_APPROVED',
    AV_MODERATION_PARTICIPANT_REJECTED: 'conference.AV_MODERATION_PARTICIPANT_REJECTED',
    AV_MODERATION_REJECTED: 'conference.AV_MODERATION_REJECTED',
    BOT_TYPE_CHANGED: 'conference.BOT_TYPE_CHANGED',
    BREAKOUT_ROOMS_MOVE_TO_ROOM: 'conference.BREAKOUT_ROOMS_MOVE_TO_ROOM',
    BREAKOUT_ROOMS_UPDATED: 'conference.BREAKOUT_ROOMS_UPDATED',
    CONFERENCE_CREATED_TIMESTAMP: 'conference.CONFERENCE_CREATED_TIMESTAMP',
    CONFERENCE_ERROR: 'conference.CONFERENCE_ERROR',
    CONFERENCE_FAILED: 'conference.CONFERENCE_FAILED',
    CONFERENCE_JOINED: 'conference.CONFERENCE_JOINED',
    CONFERENCE_JOIN_IN_PROGRESS: 'conference.CONFERENCE_JOIN_IN_PROGRESS',
    CONFERENCE_LEFT: 'conference.CONFERENCE_LEFT',
    CONFERENCE_UNIQUE_ID_SET: 'conference.CONFERENCE_UNIQUE_ID_SET',
    CONNECTION_ESTABLISHED: 'conference.CONNECTION_ESTABLISHED',
    CONNECTION_INTERRUPTED: 'conference.CONNECTION_INTERRUPTED',
    CONNECTION_RESTORED: 'conference.CONNECTION_RESTORED',
    DISPLAY_NAME_CHANGED: 'conference.DISPLAY_NAME_CHANGED',
    DOMINANT_SPEAKER_CHANGED: 'conference.DOMINANT_SPEAKER_CHANGED',
    ENDPOINT_MESSAGE_RECEIVED: 'conference.ENDPOINT_MESSAGE_RECEIVED',
    KICKED: 'conference.KICKED',
    LOBBY_USER_JOINED: 'conference.LOBBY_USER_JOINED',
    LOBBY_USER_LEFT: 'conference.LOBBY_USER_LEFT',
    LOBBY_USER_UPDATED: 'conference.LOBBY_USER_UPDATED',
    LOCK_STATE_CHANGED: 'conference.LOCK_STATE_CHANGED',
    MEMBERS_ONLY_CHANGED: 'conference.MEMBERS_ONLY_CHANGED',
    MESSAGE_RECEIVED: 'conference.MESSAGE_RECEIVED',
    METADATA_UPDATED: 'conference.METADATA_UPDATED',
    NON_PARTICIPANT_MESSAGE_RECEIVED: 'conference.NON_PARTICIPANT_MESSAGE_RECEIVED',
    PARTICIPANT_KICKED: 'conference.PARTICIPANT_KICKED',
    PARTICIPANT_PROPERTY_CHANGED: 'conference.PARTICIPANT_PROPERTY_CHANGED',
    PARTICIPANT_SOURCE_UPDATED: 'conference.PARTICIPANT_SOURCE_UPDATED',
    PRIVATE_MESSAGE_RECEIVED: 'conference.PRIVATE_MESSAGE_RECEIVED',
    PROPERTIES_CHANGED: 'conference.PROPERTIES_CHANGED',
    RECORDER_STATE_CHANGED: 'conference.RECORDER_STATE_CHANGED',
    STARTED_MUTED: 'conference.STARTED_MUTED',
    START_MUTED_POLICY_CHANGED: 'conference.START_MUTED_POLICY_CHANGED',
    SUBJECT_CHANGED: 'conference.SUBJECT_CHANGED',
    TRACK_ADDED: 'conference.TRACK_ADDED',
    TRACK_AUDIO_LEVEL_CHANGED: 'conference.TRACK_AUDIO_LEVEL_CHANGED',
    TRACK_MUTE_CHANGED: 'conference.TRACK_MUTE_CHANGED',
    TRACK_REMOVED: 'conference.TRACK_REMOVED',
    TRACK_UNMUTE_REJECTED: 'conference.TRACK_UNMUTE_REJECTED',
    USER_JOINED: 'conference.USER_JOINED',
    USER_LEFT: 'conference.USER_LEFT',
    USER_ROLE_CHANGED: 'conference.USER_ROLE_CHANGED',
    USER_STATUS_CHANGED: 'conference.USER_STATUS_CHANGED',
    VIDEO_SIP_GW_AVAILABILITY_CHANGED: 'conference.VIDEO_SIP_GW_AVAILABILITY_CHANGED',
    VIDEO_SIP_GW_SESSION_STATE_CHANGED: 'conference.VIDEO_SIP_GW_SESSION_STATE_CHANGED',
    VIDEO_UNMUTE_PERMISSIONS_CHANGED: 'conference.VIDEO_UNMUTE_PERMISSIONS_CHANGED',
    VISITORS_MESSAGE: 'conference.VISITORS_MESSAGE',
    VISITORS_REJECTION: 'conference.VISITORS_REJECTION'
};

const connection: Names<'connection', ConnectionEvents> = {
    CONNECTION_DISCONNECTED: 'connection.CONNECTION_DISCONNECTED',
    CONNECTION_ESTABLISHED: 'connection.CONNECTION_ESTABLISHED',
    CONNECTION_FAILED: 'connection.CONNECTION_FAILED'
};

const connectionQuality: Names<'connectionQuality', ConnectionQualityEvents> = {
    LOCAL_STATS_UPDATED: 'connectionQuality.LOCAL_STATS_UPDATED',
    REMOTE_STATS_UPDATED: 'connectionQuality.REMOTE_STATS_UPDATED'
};

const detection: Names<'detection', DetectionEvents> = { NO_AUDIO_INPUT: 'detection.NO_AUDIO_INPUT' };

const e2eping: Names<'e2eping', E2ePingEvents> = { E2E_RTT_CHANGED: 'e2eping.E2E_RTT_CHANGED' };

const mediaDevices: Names<'mediaDevices', MediaDevicesEvents> = {
    DEVICE_LIST_CHANGED: 'mediaDevices.DEVICE_LIST_CHANGED'
};

const rtcstats: Names<'rtcstats', RTCStatsEvents> = { RTC_STATS_PC_EVENT: 'rtcstats.RTC_STATS_PC_EVENT' };

const track: Names<'track', TrackEvents> = {
    LOCAL_TRACK_STOPPED: 'track.LOCAL_TRACK_STOPPED',
    NO_DATA_FROM_SOURCE: 'track.NO_DATA_FROM_SOURCE',
    TRACK_AUDIO_LEVEL_CHANGED: 'track.TRACK_AUDIO_LEVEL_CHANGED',
    TRACK_MUTE_CHANGED: 'track.TRACK_MUTE_CHANGED',
    TRACK_STREAMING_STATUS_CHANGED: 'track.TRACK_STREAMING_STATUS_CHANGED',
    TRACK_VIDEOTYPE_CHANGED: 'track.TRACK_VIDEOTYPE_CHANGED'
};

/**
 * The keys equal the prefixes in the strings. `as const` makes the groups readonly for the
 * compiler, as `Names` does for the entries; nothing is frozen at run time.
 */
export const events = {
    conference,
    connection,
    connectionQuality,
    detection,
    e2eping,
    mediaDevices,
    rtcstats,
    track
} as const;

/*
 * Turns what the room sends into changes of a conference and events for its listeners.
 * createHearing builds a table with one function for each room event, which updates the roster,
 * facts or tracks where needed and then emits. After a join, tellFirstFacts goes through the
 * snapshot and emits the same kinds of events, partly by calling that table, so listeners need no
 * second path for the state they join into. Both work on the conference they are given and keep no
 * state of their own.
 */
import { errors } from '../errors';
import { events } from '../events';
import type { RecordingRecord, RoomEvents, RoomSnapshot } from '../protocol';
import type { MediaType, VirelRecordingSession } from '../types';
import type { Conference } from './conference';
import { Participant } from './participant';

const on = events.conference;

/**
 * Mapped over RoomEvents, so an event added to the protocol without a function in the table below
 * doesn't compile.
 */
type Hearing = { [Name in keyof RoomEvents]: (event: RoomEvents[Name]) => void };

/** What each event of the room does to a conference, and what its listeners hear of it. */
export function createHearing(conference: Conference): Hearing {
    return {
        userJoined: ({ user }) => conference.roster.add(user),
        userLeft: left => conference.roster.remove(left),
        userChanged: change => {
            // A change without a role skips setRole but still goes to the roster.
            if (change.role) {
                conference.setRole(change.id, change.role);
            }
            conference.roster.change(change);
        },
        property: change => conference.roster.setProperty(change),
        // A single command is wrapped as a record with one key, the shape in which tellFirstFacts
        // passes the commands of the presence.
        command: ({ id, name, command }) => conference.commands.run({ [name]: command }, id),
        sources: ({ id, sources, by }) => {
            // Sources under the own id concern local tracks, and muteBySomebody acts on the muted
            // ones alone, so this path can't unmute a microphone or camera. For another id the
            // roster takes the sources as they are.
            if (id === conference.myUserId()) {
                conference.tracks.muteBySomebody(sources, by);
            } else {
                conference.roster.setSources(id, sources, by);
            }
        },
        kicked: ({ by, replaced }) => {
            // Who is described and KICKED is emitted before left() runs, so listeners hear the
            // reason ahead of whatever leaving does. If the user was replaced, they get their own
            // description with replaced set to true; otherwise they get whoever did it, or a
            // participant made up from the bare id if that one can't be found.
            const self = conference.describeSelf();
            self.replaced = Boolean(replaced);
            conference.emit(on.KICKED, replaced ? self : (conference.find(by) ?? somebodyElsewhere(conference, by)));
            conference.left();
        },
        destroyed: ({ error }) => conference.refuse(error),

        subject: ({ subject }) => conference.emit(on.SUBJECT_CHANGED, subject),
        locked: ({ locked }) => {
            // Stored before the emit, so a listener that looks at the facts finds the new value.
            conference.facts.locked = locked;
            conference.emit(on.LOCK_STATE_CHANGED, locked);
        },
        metadata: ({ metadata }) => {
            conference.facts.metadata = metadata;
            conference.emit(on.METADATA_UPDATED, metadata);
        },
        startMutedPolicy: ({ policy }) => conference.emit(on.START_MUTED_POLICY_CHANGED, policy),
        unmuteBlocked: ({ blocked }) => {
            // Both kinds are told each time, even if just one of them changed.
            conference.emit(on.AUDIO_UNMUTE_PERMISSIONS_CHANGED, blocked.audio);
            conference.emit(on.VIDEO_UNMUTE_PERMISSIONS_CHANGED, blocked.video);
        },
        dominant: ({ id, previous, silence }) => {
            // The speaker times move on first, so they already count for the new speaker when
            // listeners hear of the change.
            conference.speakerTimes.change(id);
            conference.emit(on.DOMINANT_SPEAKER_CHANGED, id, previous, silence);
        },

        // The undefined stands where the time goes; messages from the history fill it in
        // tellFirstFacts.
        chat: ({ from, name, text }) => conference.emit(on.MESSAGE_RECEIVED, from, text, undefined, name, false),
        privateChat: ({ from, text }) => conference.emit(on.PRIVATE_MESSAGE_RECEIVED, from, text),
        endpoint: ({ from, data }) => {
            // Without a sender in the roster there is no user to hand over, so the data is
            // dropped. The message event below passes such data on instead.
            const user = conference.roster.users.get(from);
            if (user) {
                conference.emit(on.ENDPOINT_MESSAGE_RECEIVED, user, data);
            }
        },
        message: ({ from, data }) => {
            // A sender may be absent or simply not in the roster. Both cases end in the
            // non-participant event, the second with the sender's id.
            const user = from === undefined ? undefined : conference.roster.users.get(from);
            if (user) {
                conference.emit(on.ENDPOINT_MESSAGE_RECEIVED, user, data);
            } else {
                conference.emit(on.NON_PARTICIPANT_MESSAGE_RECEIVED, from ?? '', data);
            }
        },
        signal: ({ from, data }) => conference.peers?.receive(from, data),
        stats: ({ from, stats }) => conference.emit(events.connectionQuality.REMOTE_STATS_UPDATED, from, stats),

        moderation: ({ type, enabled, by }) =>
            conference.emit(on.AV_MODERATION_CHANGED, { enabled, mediaType: type, actor: conference.find(by) }),
        approval: ({ type, approved }) =>
            conference.emit(approved ? on.AV_MODERATION_APPROVED : on.AV_MODERATION_REJECTED, { mediaType: type }),
        participantApproval: ({ type, approved, id }) => {
            // Listeners are promised a participant, so an approval for somebody who can't be found
            // is left out.
            const participant = conference.find(id);
            if (!participant) {
                return;
            }
            const event = approved ? on.AV_MODERATION_PARTICIPANT_APPROVED : on.AV_MODERATION_PARTICIPANT_REJECTED;
            conference.emit(event, { participant, mediaType: type });
        },

        membersOnly: ({ enabled }) => {
            // The lobby id exists just while the room is for members only, and is made of the own
            // user id: for "a1" it is "lobby-a1".
            conference.facts.lobbyId = enabled ? `lobby-${conference.myUserId()}` : undefined;
            conference.emit(on.MEMBERS_ONLY_CHANGED, enabled);
        },
        lobbyJoined: ({ id, name }) => conference.emit(on.LOBBY_USER_JOINED, id, name),
        lobbyUpdated: ({ id, name, email }) => conference.emit(on.LOBBY_USER_UPDATED, id, { name, email }),
        lobbyLeft: ({ id }) => conference.emit(on.LOBBY_USER_LEFT, id),
        lobbyMessage: ({ from, message }) => {
            // These handlers are called directly rather than through emit, and take the message
            // first and the sender second.
            for (const handler of conference.lobbyHandlers) {
                handler(message, from);
            }
        },
        admitted: () => conference.joinAgain(),
        denied: () => conference.refuse({ name: errors.conference.CONFERENCE_ACCESS_DENIED }),

        breakoutRooms: ({ rooms, roomCounter }) => conference.emit(on.BREAKOUT_ROOMS_UPDATED, { rooms, roomCounter }),
        moveTo: ({ to }) => conference.emit(on.BREAKOUT_ROOMS_MOVE_TO_ROOM, to),
        visitors: ({ count }) => conference.emit(on.PROPERTIES_CHANGED, { 'visitor-count': count }),
        visitorRequest: ({ from, nick, wants }) => conference.emit(on.VISITORS_MESSAGE, { from, nick, on: wants }),
        recording: record => conference.emit(on.RECORDER_STATE_CHANGED, describeRecording(record, conference)),
        gateway: ({ newState, displayName, failureReason }) =>
            conference.emit(on.VIDEO_SIP_GW_SESSION_STATE_CHANGED, { newState, displayName, failureReason }),
        refused: ({ error }) => conference.emit(on.CONFERENCE_ERROR, error.name, error.message)
    };
}

/** A moderator in another room of the meeting, of whom nothing else is known here. */
const somebodyElsewhere = ({ jid }: Conference, id = '') =>
    new Participant({ id, role: 'moderator', properties: {}, commands: {}, sources: {} }, jid);

/** After a join the listeners hear how things stand, as if it had happened just now. */
export function tellFirstFacts(conference: Conference, hear: Hearing, snapshot: RoomSnapshot): void {
    // The role, meeting id and creation time are told in any case. Much of the rest is told only
    // where it differs from an ordinary room, so a listener that hears nothing of a policy or a
    // block may take it as not set.
    const { breakoutRooms, dominant, metadata, moderation, startedMuted, startMutedPolicy, unmuteBlocked } = snapshot;
    conference.emit(on.USER_ROLE_CHANGED, conference.myUserId(), snapshot.role);
    conference.emit(on.CONFERENCE_UNIQUE_ID_SET, snapshot.meetingId);
    conference.emit(on.CONFERENCE_CREATED_TIMESTAMP, snapshot.createdAt);
    if (snapshot.subject) {
        conference.emit(on.SUBJECT_CHANGED, snapshot.subject);
    }
    if (startMutedPolicy.audio || startMutedPolicy.video) {
        conference.emit(on.START_MUTED_POLICY_CHANGED, startMutedPolicy);
    }
    if (startedMuted.audio || startedMuted.video) {
        conference.emit(on.STARTED_MUTED);
    }
    if (unmuteBlocked.audio) {
        conference.emit(on.AUDIO_UNMUTE_PERMISSIONS_CHANGED, true);
    }
    if (unmuteBlocked.video) {
        conference.emit(on.VIDEO_UNMUTE_PERMISSIONS_CHANGED, true);
    }
    if (snapshot.membersOnly) {
        conference.emit(on.MEMBERS_ONLY_CHANGED, true);
    }
    for (const waiting of snapshot.waiting) {
        conference.emit(on.LOBBY_USER_JOINED, waiting.id, waiting.name);
    }
    for (const type of Object.keys(moderation) as MediaType[]) {
        // The keys of moderation are the media types under moderation, and each value is who
        // turned it on. Going through the table turns that id into a participant, so the roster
        // has to be filled before this.
        hear.moderation({ type, enabled: true, by: moderation[type] });
    }
    for (const approval of snapshot.approvals) {
        // The own approval is marked isOld, which the live approval event doesn't do, so listeners
        // can tell it from one given just now. Those of others take the live path, which drops
        // anybody who can't be found.
        if (approval.id === conference.myUserId()) {
            conference.emit(on.AV_MODERATION_APPROVED, { mediaType: approval.type, isOld: true });
        } else {
            hear.participantApproval(approval);
        }
    }
    if (Object.keys(metadata).length) {
        conference.emit(on.METADATA_UPDATED, metadata);
    }
    // The own commands run under the own id, as if the user had just sent them.
    conference.commands.run(conference.presence.commands, conference.myUserId());
    for (const { from, name, text, time } of snapshot.history) {
        conference.emit(on.MESSAGE_RECEIVED, from, text, time, name, false);
    }
    if (snapshot.polls.length) {
        // Polls travel as a message without a sender, so listeners get them as a non-participant
        // message of type "old-polls".
        hear.message({ data: { type: 'old-polls', polls: snapshot.polls } });
    }
    for (const recording of snapshot.recordings) {
        hear.recording(recording);
    }
    if (snapshot.visitors) {
        // A count of 0 isn't told.
        hear.visitors({ count: snapshot.visitors });
    }
    for (const request of snapshot.promotions) {
        hear.visitorRequest(request);
    }
    if (breakoutRooms) {
        conference.emit(on.BREAKOUT_ROOMS_UPDATED, breakoutRooms);
    }
    if (dominant) {
        // Nobody is known to have spoken before, so the list of previous speakers is empty.
        conference.emit(on.DOMINANT_SPEAKER_CHANGED, dominant, [], false);
    }
}

/**
 * The people are looked up when a getter is called, not when the session is made. Somebody who can
 * no longer be found by then comes back as the bare id.
 */
function describeRecording(record: RecordingRecord, conference: Conference): VirelRecordingSession {
    return {
        getID: () => record.id,
        getMode: () => record.mode,
        getStatus: () => record.status,
        getError: () => record.error,
        getInitiator: () => conference.find(record.initiator) ?? record.initiator,
        getTerminator: () => conference.find(record.terminator) ?? record.terminator,
        getLiveStreamViewURL: () => record.viewUrl
    };
}

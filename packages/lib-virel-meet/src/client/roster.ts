/*
 * Keeps the other participants of a conference and turns what the room tells of them into changed
 * records, tracks and events. Tracks are worked out by comparing a person's sources with the
 * tracks already there, so a newcomer and a later change take the same path. Speaker times,
 * commands and peers are told from here as people come and go. One video filter serves everybody
 * and is applied again when sources change or an interruption ends.
 */
import { constants } from '../constants';
import { events } from '../events';
import type { ParticipantRecord, RoomEvents, SourceRecord } from '../protocol';
import type { ReceiverConstraints } from '../types';
import type { CommandListeners } from './commands';
import type { Conference } from './conference';
import { Participant } from './participant';
import type { Peers } from './peers';
import { makeSourceFilter } from './receivedSources';
import { RemoteTrack } from './remoteTrack';
import type { SpeakerTimes } from './speakerStats';

const on = events.conference;
const { ACTIVE, INACTIVE, INTERRUPTED } = constants.trackStreamingStatus;

/** The others in the room, with their tracks. */
export class Roster {
    readonly users = new Map<string, Participant>();
    /**
     * Without constraints every source passes.
     */
    private isReceived = makeSourceFilter({});

    constructor(
        private readonly conference: Conference,
        private readonly commands: CommandListeners,
        private readonly speakerTimes: SpeakerTimes,
        private readonly peers: Peers | undefined
    ) {}

    add(record: ParticipantRecord): void {
        const { conference } = this;
        const user = new Participant(record, conference.jid);
        // Stored before the first event, so that a listener can already look the newcomer up.
        this.users.set(record.id, user);
        if (!record.hidden) {
            this.speakerTimes.join(record.id, record.name);
        }
        conference.emit(on.USER_JOINED, record.id, user);
        for (const [name, value] of Object.entries(record.properties)) {
            // A newcomer's properties are told one by one as changes from undefined, so listeners
            // need no separate way for them.
            conference.emit(on.PARTICIPANT_PROPERTY_CHANGED, user, name, undefined, value);
        }
        this.commands.run(record.commands, record.id);
        this.syncTracks(user);
        // Comes after the tracks were made, because `attachMedia` can only fill a track that
        // exists.
        if (record.hasPeer) {
            this.peers?.connect(record.id);
        }
    }

    remove({ id, replaced, by }: RoomEvents['userLeft']): void {
        const user = this.users.get(id);
        // Somebody unknown or already gone causes no events.
        if (!user) {
            return;
        }
        // Set before the events, so that listeners get the right answer from `isReplaced`.
        user.replaced = Boolean(replaced);
        if (by) {
            this.conference.emit(on.PARTICIPANT_KICKED, this.conference.find(by), user);
        }
        for (const track of user.tracks.values()) {
            this.dropTrack(track);
        }
        this.users.delete(id);
        this.peers?.disconnect(id);
        this.speakerTimes.leave(id);
        // The id is no longer in `users` by now, so the event hands the participant along.
        this.conference.emit(on.USER_LEFT, id, user);
    }

    /**
     * A field that is undefined was not told and stays as it is.
     */
    change({ id, name, status, botType }: RoomEvents['userChanged']): void {
        const record = this.users.get(id)?.record;
        if (!record) {
            return;
        }
        if (name !== undefined) {
            // An empty name clears the stored one, while the event passes on the name as it came.
            record.name = name || undefined;
            this.speakerTimes.rename(id, record.name);
            this.conference.emit(on.DISPLAY_NAME_CHANGED, id, name);
        }
        if (status !== undefined) {
            record.status = status;
            this.conference.emit(on.USER_STATUS_CHANGED, id, status);
        }
        if (botType !== undefined) {
            record.botType = botType;
            this.conference.emit(on.BOT_TYPE_CHANGED, id, botType);
        }
    }

    setProperty({ id, name, value }: RoomEvents['property']): void {
        const user = this.users.get(id);
        if (!user) {
            return;
        }
        const before = user.record.properties[name];
        user.record.properties[name] = value;
        this.conference.emit(on.PARTICIPANT_PROPERTY_CHANGED, user, name, before, value);
    }

    setSources(id: string, sources: Record<string, SourceRecord>, by?: string): void {
        const user = this.users.get(id);
        if (!user) {
            return;
        }
        // The new sources replace the old ones altogether, so a source that is missing has ended.
        user.record.sources = sources;
        this.syncTracks(user, by);
        this.conference.emit(on.PARTICIPANT_SOURCE_UPDATED, user);
    }

    /**
     * Brings the tracks in line with the sources. With tracks a and b and sources b and c, a is
     * dropped, c is added, and b is told only if its muting changed.
     */
    private syncTracks(user: Participant, by?: string): void {
        const { conference } = this;
        const { sources } = user.record;
        for (const [name, track] of user.tracks) {
            if (sources[name]) {
                continue;
            }
            user.tracks.delete(name);
            this.dropTrack(track);
        }
        for (const [name, source] of Object.entries(sources)) {
            const known = user.tracks.get(name);
            if (!known) {
                const track = new RemoteTrack(conference, name, source);
                user.tracks.set(name, track);
                conference.emit(on.TRACK_ADDED, track);
            } else if (known.source.muted !== source.muted) {
                known.source = source;
                known.emit(events.track.TRACK_MUTE_CHANGED, known);
                // Names somebody only if it was another person's doing; whoever mutes themselves
                // is left out.
                conference.emit(on.TRACK_MUTE_CHANGED, known, by && by !== user._id ? conference.find(by) : undefined);
            }
        }
        // A new track starts as ACTIVE, so the filter has to be applied to it at once.
        this.applyConstraints(user.getTracks());
    }

    private dropTrack(track: RemoteTrack): void {
        // `dispose` awaits nothing, so the player has let go of the stream before listeners hear
        // of the removal.
        track.dispose();
        this.conference.emit(on.TRACK_REMOVED, track);
    }

    attachMedia(id: string, streamId: string, receiver: RTCRtpReceiver): void {
        const tracks = this.users.get(id)?.getTracks() ?? [];
        // The stream id ties incoming media to a source. Without a match the media is left alone.
        tracks.find(track => track.getStreamId() === streamId)?.attach(receiver);
    }

    setInterrupted(id: string, interrupted: boolean): void {
        const tracks = this.users.get(id)?.getTracks() ?? [];
        if (interrupted) {
            for (const track of tracks) {
                track.setStreamingStatus(INTERRUPTED);
            }
        } else {
            // The filter decides afresh, so a video that isn't wanted becomes INACTIVE and not
            // ACTIVE.
            this.applyConstraints(tracks);
        }
    }

    setConstraints(constraints: ReceiverConstraints): void {
        // Kept for tracks that come later; those already there are gone through right away.
        this.isReceived = makeSourceFilter(constraints);
        for (const user of this.users.values()) {
            this.applyConstraints(user.getTracks());
        }
    }

    private applyConstraints(tracks: RemoteTrack[]): void {
        for (const track of tracks.filter(each => each.isVideoTrack())) {
            track.setStreamingStatus(this.isReceived(track.getSourceName()) ? ACTIVE : INACTIVE);
        }
    }
}

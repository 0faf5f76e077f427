import { constants } from '../constants';
import { errors, VirelError } from '../errors';
import type {
    ChatRecord,
    Failure,
    Moderation,
    ParticipantRecord,
    Presence,
    RecordingRecord,
    RoomEvents,
    RoomSnapshot,
    SourceRecord
} from '../protocol';
import { parseSourceName } from '../sources';
import type { MediaType, Metadata, Role } from '../types';
import type { Brake } from './brake';
import type { BreakoutRooms } from './breakout';
import type { Line } from './line';
import type { Lobby } from './lobby';
import { Meeting } from './meeting';
import { updateTranscriber } from './played';
import { Polls } from './polls';
import { Speakers } from './speakers';

const KEPT_MESSAGES = 100;

/** How the deployment sets a room up. */
export interface RoomSettings {
    password?: string;
    lobby?: boolean;
    /** Only somebody who has logged in can open the meeting. */
    loginRequired?: boolean;
    displayNameRequired?: boolean;
    maxUsers?: number;
    /** New participants start muted from this number on. */
    startAudioMuted?: number;
    startVideoMuted?: number;
    audioUnmuteBlocked?: boolean;
    videoUnmuteBlocked?: boolean;
    /** Refuses every join with this error. */
    refusal?: Failure;
    /** Every recording fails with this error. */
    recordingError?: string;
    /** The name of somebody who is always there and speaks whenever the meeting is written down. */
    speaker?: string;
    /** False for a deployment without a channel for video constraints. */
    dataChannels?: boolean;
}

/** What rooms need from the service around them. */
export interface RoomHost {
    now(): number;
    newId(): string;
    /** Against guessing the passwords of meetings; one that nobody gets into is a new one each time. */
    readonly brake: Brake;
    /** Runs something after a while. */
    later(milliseconds: number, run: () => void): void;
    removeRoom(room: Room): void;
    openRoom(jid: string, settings: RoomSettings, meeting?: Meeting): Room;
}

export interface Occupant extends ParticipantRecord {
    /** Participants that the deployment plays have none. */
    line?: Line;
    /** The sources that are not muted, or were not when they were taken away: so they may come again. */
    open?: Set<string>;
}

export interface JoinRequest extends Presence {
    password?: string;
    replace?: boolean;
    hasPeer?: boolean;
}

export class Room {
    readonly occupants = new Map<string, Occupant>();
    readonly createdAt: number;
    readonly meetingId: string;
    readonly meeting: Meeting;
    readonly speakers = new Speakers();
    readonly polls = new Polls();
    readonly recordings = new Map<string, RecordingRecord>();
    readonly startMuted = { audio: false, video: false };
    moderation: Moderation = {};
    readonly approved = { audio: new Set<string>(), video: new Set<string>() };
    metadata: Metadata = {};
    subject = '';
    visitors = 0;
    /** Nicknames of visitors who ask to take part. */
    readonly promotions = new Map<string, string>();
    private history: ChatRecord[] = [];
    private arrivals = 0;

    constructor(
        readonly host: RoomHost,
        readonly jid: string,
        readonly settings: RoomSettings,
        meeting?: Meeting
    ) {
        this.createdAt = host.now();
        this.meetingId = host.newId();
        this.meeting = meeting ?? new Meeting(this);
    }

    get lobby(): Lobby {
        return this.meeting.lobby;
    }

    get breakout(): BreakoutRooms {
        return this.meeting.breakout;
    }

    get isBreakout(): boolean {
        return this.meeting.main !== this;
    }

    get people(): Occupant[] {
        return [...this.occupants.values()];
    }

    /** One text serves all receivers: telling a full room costs little more than telling one, and an empty one nothing. */
    tell<Name extends keyof RoomEvents>(
        on: Name,
        event: RoomEvents[Name],
        to: Iterable<Occupant> = this.occupants.values()
    ): void {
        let text: string | undefined;
        for (const { line } of to) {
            if (line) {
                text ??= JSON.stringify({ on, room: this.jid, ...event });
                line.send(text);
            }
        }
    }

    *others(id: string): Iterable<Occupant> {
        for (const occupant of this.occupants.values()) {
            if (occupant.id !== id) {
                yield occupant;
            }
        }
    }

    /** Whether somebody is here who has a client. */
    has(): boolean {
        return this.people.some(({ line }) => line);
    }

    get moderators(): Occupant[] {
        return this.people.filter(each => each.role === 'moderator');
    }

    get(id: string): Occupant {
        const occupant = this.occupants.get(id);
        if (!occupant) {
            throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'This participant is not here');
        }
        return occupant;
    }

    join(line: Line, request: JoinRequest): RoomSnapshot {
        const { isBack, isReplacing, open, role } = this.meeting.letIn(line, this, request);
        const occupant: Occupant = {
            id: line.id,
            line,
            role,
            name: request.name,
            hasPeer: request.hasPeer,
            arrival: ++this.arrivals,
            replacing: isReplacing,
            properties: request.properties,
            commands: request.commands,
            sources: {},
            open: this.isBreakout ? new Set() : open
        };
        const startedMuted = {
            audio: this.startsMuted(occupant, 'audio', isBack),
            video: this.startsMuted(occupant, 'video', isBack)
        };
        for (const [name, source] of Object.entries(request.sources)) {
            if (parseSourceName(name)?.owner === line.id) {
                this.setSource(occupant, name, { ...source, muted: source.muted || startedMuted[source.type] });
            }
        }
        this.enter(occupant);
        updateTranscriber(this);
        return this.snapshotFor(occupant, startedMuted);
    }

    /** Lets somebody in whom nothing holds back: after the checks, or a participant that the deployment plays. */
    enter(occupant: Occupant): void {
        this.occupants.set(occupant.id, occupant);
        if (!occupant.hidden) {
            this.speakers.add(occupant.id, occupant.name);
        }
        this.tell('userJoined', { user: describe(occupant) }, this.others(occupant.id));
        this.breakout.changed();
    }

    /** Who comes back from a breakout room is heard and seen as before. */
    private startsMuted(occupant: Occupant, type: MediaType, isBack: boolean): boolean {
        if (!this.mayUnmute(occupant, type)) {
            return !openOf(occupant, type).length;
        }
        const { startAudioMuted = Infinity, startVideoMuted = Infinity } = this.settings;
        const isPolicy = occupant.role !== 'moderator' && this.startMuted[type];
        const isLate = this.occupants.size >= (type === 'audio' ? startAudioMuted : startVideoMuted);
        return !isBack && (isPolicy || isLate);
    }

    private snapshotFor(occupant: Occupant, startedMuted: RoomSnapshot['startedMuted']): RoomSnapshot {
        const { settings } = this;
        return {
            role: occupant.role,
            meetingId: this.meetingId,
            createdAt: this.createdAt,
            participants: [...this.others(occupant.id)].map(describe),
            speakers: this.speakers.records(this.host.now()),
            dominant: this.speakers.dominant,
            subject: this.subject,
            locked: this.meeting.isLocked,
            membersOnly: this.lobby.enabled,
            lobbyId: this.lobby.idOf(occupant.id),
            waiting: occupant.role === 'moderator' ? this.lobby.list() : [],
            polls: this.polls.list(),
            startedMuted,
            startMutedPolicy: this.startMuted,
            unmuteBlocked: this.unmuteBlockedFor(occupant),
            moderation: this.moderation,
            approvals: this.listApprovals(occupant),
            metadata: this.metadata,
            history: this.history,
            recordings: [...this.recordings.values()],
            visitors: this.visitors,
            promotions: occupant.role === 'moderator' ? this.listPromotions() : [],
            dataChannels: settings.dataChannels !== false,
            breakoutRoom: this.isBreakout,
            breakoutRooms: this.breakout.list()
        };
    }

    /** Somebody leaves the meeting, or is sent away from it. */
    remove(id: string, by?: string): void {
        this.meeting.remove(id, by);
    }

    /** Takes somebody out of this room, and tells them when it isn't their own wish. */
    takeOut(id: string, how: { by?: string; replaced?: boolean } = {}): Occupant | undefined {
        const occupant = this.occupants.get(id);
        if (!occupant) {
            return undefined;
        }
        this.occupants.delete(id);
        this.speakers.remove(id, this.host.now());
        if (how.by || how.replaced) {
            this.tell('kicked', how, [occupant]);
        }
        this.tell('userLeft', { id, ...how });
        if (occupant.role === 'moderator') {
            this.lobby.moderatorLeft(id);
        }
        this.breakout.changed();
        updateTranscriber(this);
        return occupant;
    }

    setRole(occupant: Occupant, role: Role): void {
        occupant.role = role;
        this.meeting.roleChanged(occupant.id, role);
        this.tell('userChanged', { id: occupant.id, role });
        if (this.settings.audioUnmuteBlocked || this.settings.videoUnmuteBlocked) {
            this.tell('unmuteBlocked', { blocked: this.unmuteBlockedFor(occupant) }, [occupant]);
        }
        if (role === 'moderator') {
            for (const each of this.lobby.list()) {
                this.tell('lobbyJoined', each, [occupant]);
            }
            for (const each of this.listApprovals(occupant)) {
                this.tell('participantApproval', each, [occupant]);
            }
            for (const each of this.listPromotions()) {
                this.tell('visitorRequest', each, [occupant]);
            }
        }
        this.breakout.changed();
    }

    private listApprovals({ id: own, role }: Occupant): RoomSnapshot['approvals'] {
        return (['audio', 'video'] as const).flatMap(type =>
            [...this.approved[type]]
                .filter(id => (role === 'moderator') !== (id === own))
                .map(id => ({ type, id, approved: true }))
        );
    }

    private listPromotions(): RoomSnapshot['promotions'] {
        return [...this.promotions].map(([from, nick]) => ({ from, nick, wants: true }));
    }

    private unmuteBlockedFor({ role }: Occupant): RoomSnapshot['unmuteBlocked'] {
        const { audioUnmuteBlocked, videoUnmuteBlocked } = this.settings;
        const obeys = role !== 'moderator';
        return { audio: obeys && Boolean(audioUnmuteBlocked), video: obeys && Boolean(videoUnmuteBlocked) };
    }

    mayUnmute(occupant: Occupant, type: MediaType): boolean {
        if (occupant.role === 'moderator') {
            return true;
        }
        if (this.settings[type === 'audio' ? 'audioUnmuteBlocked' : 'videoUnmuteBlocked']) {
            return false;
        }
        return !this.moderation[type] || this.approved[type].has(occupant.id);
    }

    /** A source stays muted where the meeting wants it, unless it was open before; true when that was refused. */
    setSource(occupant: Occupant, name: string, source: SourceRecord): boolean {
        const refused = !source.muted && !occupant.open?.has(name) && !this.mayUnmute(occupant, source.type);
        const muted = source.muted || refused;
        occupant.sources = { ...occupant.sources, [name]: { ...source, muted } };
        if (muted) {
            occupant.open?.delete(name);
        } else {
            occupant.open?.add(name);
        }
        return refused;
    }

    muteSources(occupant: Occupant, type: MediaType, by: string): void {
        for (const name of openOf(occupant, type)) {
            occupant.open?.delete(name);
        }
        const ofType = Object.entries(occupant.sources).filter(([, source]) => source.type === type);
        for (const [name, source] of ofType) {
            this.setSource(occupant, name, { ...source, muted: true });
        }
        this.tell('sources', { id: occupant.id, sources: occupant.sources, by }, this.others(occupant.id));
        // Only these: the occupant may just be unmuting another one, which the room doesn't know yet.
        const muted = Object.fromEntries(ofType.map(([name]) => [name, occupant.sources[name]]));
        this.tell('sources', { id: occupant.id, sources: muted, by }, [occupant]);
    }

    say(from: Occupant, text: string): void {
        const record = { from: from.id, name: from.name, text, time: this.host.now() };
        this.history = [...this.history, record].slice(-KEPT_MESSAGES);
        this.tell('chat', record);
    }

    /** Ends the whole meeting. */
    destroy(error?: Failure): void {
        this.meeting.end(error);
    }

    setRecording(record: RecordingRecord): void {
        if (record.id && record.status !== constants.recording.status.OFF) {
            this.recordings.set(record.id, record);
        } else if (record.id) {
            this.recordings.delete(record.id);
        }
        this.tell('recording', record);
    }
}

function describe({ line: _line, open: _open, ...record }: Occupant): ParticipantRecord {
    return record;
}

function openOf({ open = new Set() }: Occupant, type: MediaType): string[] {
    return [...open].filter(name => parseSourceName(name)?.mediaType === type);
}

import { constants, destroyReasons } from '../constants';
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
import { BreakoutRooms } from './breakout';
import type { Line } from './line';
import { Lobby } from './lobby';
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
    /** Against guessing the passwords of rooms; a room that nobody gets into is a new one each time. */
    readonly brake: Brake;
    /** Runs something after a while. */
    later(milliseconds: number, run: () => void): void;
    removeRoom(room: Room): void;
    openRoom(jid: string, settings: RoomSettings, main?: Room): Room;
}

export interface Occupant extends ParticipantRecord {
    /** Participants that the deployment plays have none. */
    line?: Line;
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
    readonly speakers = new Speakers();
    readonly polls = new Polls();
    readonly lobby: Lobby;
    readonly breakout: BreakoutRooms;
    readonly recordings = new Map<string, RecordingRecord>();
    readonly startMuted = { audio: false, video: false };
    moderation: Moderation = {};
    readonly approved = { audio: new Set<string>(), video: new Set<string>() };
    metadata: Metadata = {};
    subject = '';
    password: string | undefined;
    visitors = 0;
    /** Nicknames of visitors who ask to take part. */
    readonly promotions = new Map<string, string>();
    private history: ChatRecord[] = [];

    constructor(
        readonly host: RoomHost,
        readonly jid: string,
        readonly settings: RoomSettings,
        main?: Room
    ) {
        this.createdAt = host.now();
        this.meetingId = host.newId();
        this.password = settings.password;
        this.lobby = new Lobby(this);
        this.breakout = main?.breakout ?? new BreakoutRooms(this);
    }

    get isBreakout(): boolean {
        return this.breakout.main !== this;
    }

    get people(): Occupant[] {
        return [...this.occupants.values()];
    }

    /** One text serves all receivers: telling a full room costs little more than telling one. */
    tell<Name extends keyof RoomEvents>(
        on: Name,
        event: RoomEvents[Name],
        to: Iterable<Occupant> = this.occupants.values()
    ): void {
        const text = JSON.stringify({ on, room: this.jid, ...event });
        for (const { line } of to) {
            line?.send(text);
        }
    }

    *others(id: string): Iterable<Occupant> {
        for (const occupant of this.occupants.values()) {
            if (occupant.id !== id) {
                yield occupant;
            }
        }
    }

    /** Whether somebody is here who has a client, and is so. */
    has(isSo: (occupant: Occupant) => boolean = () => true): boolean {
        for (const occupant of this.occupants.values()) {
            if (occupant.line && isSo(occupant)) {
                return true;
            }
        }
        return false;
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
        const earlier = this.findReplaced(line, request);
        this.refuse(line, request, earlier !== undefined);
        if (earlier?.role === 'moderator' || this.moderates(line)) {
            this.breakout.moderators.add(line.id);
        }
        if (earlier) {
            this.replace(earlier, line);
        }

        const role: Role = this.breakout.moderators.has(line.id) ? 'moderator' : 'participant';
        const occupant: Occupant = {
            id: line.id,
            line,
            role,
            name: request.name,
            hasPeer: request.hasPeer,
            replacing: earlier !== undefined,
            properties: request.properties,
            commands: request.commands,
            sources: {}
        };
        const startedMuted = this.startsMuted(occupant);
        for (const [name, source] of Object.entries(request.sources)) {
            if (parseSourceName(name)?.owner !== line.id) {
                continue;
            }
            occupant.sources[name] = { ...source, muted: source.muted || startedMuted[source.type] };
        }
        line.rooms.add(this);
        this.lobby.forget(line.id);
        this.breakout.admitted.add(line.id);
        this.breakout.hasBegun = true;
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

    private findReplaced(line: Line, request: JoinRequest): Occupant | undefined {
        const own = this.occupants.get(line.id);
        if (own) {
            return own;
        }
        const { user } = line.identity;
        return request.replace && user ? this.people.find(each => each.line?.identity.user === user) : undefined;
    }

    private refuse(line: Line, request: JoinRequest, replaces: boolean): void {
        const { settings } = this;
        const { conference } = errors;
        if (settings.refusal) {
            const { name, message, params = [] } = settings.refusal;
            throw new VirelError(name, message, ...params);
        }
        const isOpen = this.breakout.hasModerator();
        const moderates = this.moderates(line);
        const hasPassword = this.checkPassword(request.password);
        const isAdmitted = replaces || this.breakout.admitted.has(line.id);
        if (this.isBreakout && !isAdmitted) {
            throw new VirelError(conference.CONFERENCE_ACCESS_DENIED);
        }
        if (settings.displayNameRequired && !request.name) {
            throw new VirelError(conference.DISPLAY_NAME_REQUIRED, undefined, this.lobby.enabled);
        }
        if (this.lobby.enabled && !hasPassword && !moderates && !isAdmitted) {
            throw new VirelError(conference.MEMBERS_ONLY_ERROR, undefined, null, !isOpen);
        }
        if (!isOpen && !moderates) {
            throw new VirelError(conference.AUTHENTICATION_REQUIRED);
        }
        if (this.password && !hasPassword && !isAdmitted) {
            throw new VirelError(conference.PASSWORD_REQUIRED);
        }
        if (settings.maxUsers !== undefined && !replaces && this.occupants.size >= settings.maxUsers) {
            throw new VirelError(conference.CONFERENCE_MAX_USERS);
        }
    }

    private checkPassword(given: string | undefined): boolean {
        const { brake, now } = this.host;
        if (!this.password || !given || !brake.mayTry(this.jid, now())) {
            return false;
        }
        if (given === this.password) {
            return true;
        }
        brake.failed(this.jid, now());
        return false;
    }

    /** The first comer does, unless the deployment wants a login for that. */
    moderates(line: Line): boolean {
        const { loginRequired } = this.breakout.main.settings;
        const opens = !this.breakout.hasModerator() && (!loginRequired || Boolean(line.identity.user));
        return opens || Boolean(line.identity.moderator) || this.breakout.moderators.has(line.id);
    }

    /** A login may make a moderator of somebody who is here already. */
    upgrade(line: Line): void {
        const occupant = this.occupants.get(line.id);
        if (occupant && occupant.role !== 'moderator' && this.moderates(line)) {
            this.setRole(occupant, 'moderator');
        }
    }

    private startsMuted(occupant: Occupant): Record<MediaType, boolean> {
        const count = this.occupants.size + 1;
        const { startAudioMuted = Infinity, startVideoMuted = Infinity } = this.settings;
        const obeys = occupant.role !== 'moderator';
        return {
            audio: (obeys && this.startMuted.audio) || count > startAudioMuted || !this.mayUnmute(occupant, 'audio'),
            video: (obeys && this.startMuted.video) || count > startVideoMuted || !this.mayUnmute(occupant, 'video')
        };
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
            locked: Boolean(this.password),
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

    /** Takes somebody out. A meeting without anybody who is really there ends. */
    remove(id: string, by?: string): void {
        const occupant = this.occupants.get(id);
        if (!occupant) {
            return;
        }
        this.takeOut(occupant);
        if (by) {
            this.breakout.admitted.delete(id);
            this.breakout.moderators.delete(id);
            this.tell('kicked', { by }, [occupant]);
        }
        this.tell('userLeft', { id, by });
        if (occupant.role === 'moderator') {
            this.lobby.moderatorLeft(id);
        }
        this.breakout.changed();
        this.breakout.settle();
    }

    private replace(earlier: Occupant, line: Line): void {
        this.takeOut(earlier);
        if (earlier.line !== line) {
            this.tell('kicked', { replaced: true }, [earlier]);
        }
        this.tell('userLeft', { id: earlier.id, replaced: true });
    }

    private takeOut(occupant: Occupant): void {
        this.occupants.delete(occupant.id);
        occupant.line?.rooms.delete(this);
        this.speakers.remove(occupant.id, this.host.now());
    }

    setRole(occupant: Occupant, role: Role): void {
        occupant.role = role;
        if (role === 'moderator') {
            this.breakout.moderators.add(occupant.id);
        }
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

    muteSources(occupant: Occupant, type: MediaType, by: string): void {
        const muted: Record<string, SourceRecord> = {};
        for (const [name, source] of Object.entries(occupant.sources)) {
            if (source.type === type) {
                muted[name] = { ...source, muted: true };
            }
        }
        occupant.sources = { ...occupant.sources, ...muted };
        this.tell('sources', { id: occupant.id, sources: occupant.sources, by }, this.others(occupant.id));
        // Only these: the occupant may just be unmuting another one, which the room doesn't know yet.
        this.tell('sources', { id: occupant.id, sources: muted, by }, [occupant]);
    }

    say(from: Occupant, text: string): void {
        const record = { from: from.id, name: from.name, text, time: this.host.now() };
        this.history = [...this.history, record].slice(-KEPT_MESSAGES);
        this.tell('chat', record);
    }

    setLock(password: string): void {
        this.password = password || undefined;
        this.tell('locked', { locked: Boolean(password) });
    }

    /** Ends the room for everybody in it; with the main room end its breakout rooms. */
    destroy(error: Failure = { name: errors.conference.CONFERENCE_DESTROYED, params: [destroyReasons.ENDED] }): void {
        if (!this.isBreakout) {
            for (const room of this.breakout.sideRooms) {
                room.destroy(error);
            }
        }
        this.tell('destroyed', { error });
        this.lobby.close(error);
        for (const { line } of this.occupants.values()) {
            line?.rooms.delete(this);
        }
        this.occupants.clear();
        this.host.removeRoom(this);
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

function describe({ line: _line, ...record }: Occupant): ParticipantRecord {
    return record;
}

import { constants, NO_DATA_CHANNELS } from '../constants';
import { errors, VirelError } from '../errors';
import { events } from '../events';
import type {
    ParticipantRecord,
    Presence,
    RecordingRecord,
    RoomEvents,
    RoomFrame,
    RoomSnapshot,
    SourceRecord
} from '../protocol';
import { makeSourceName } from '../sources';
import type {
    CancellablePromise,
    Command,
    ConferenceOptions,
    MediaType,
    Metadata,
    ReceivedCommand,
    ReceiverConstraints,
    Role,
    SipGatewaySession,
    VirelBreakoutRooms,
    VirelConference,
    VirelMetadataHandler,
    VirelParticipant,
    VirelRecordingSession,
    VirelRoom,
    VirelTrack
} from '../types';
import { getBackends } from './backends';
import type { VirelConnection } from './connection';
import { LevelMeter } from './levelMeter';
import type { LocalTrack } from './localTrack';
import { getLogger } from './logger';
import { Participant } from './participant';
import { Peers } from './peers';
import { makeSourceFilter } from './receivedSources';
import { RemoteTrack } from './remoteTrack';
import { RoomCalls } from './roomCalls';
import { SpeakerTimes } from './speakerStats';
import { StatsReporter } from './stats';

const LEAVE_TIMEOUT_MS = 2000;
const on = events.conference;
const { ACTIVE, INACTIVE, INTERRUPTED } = constants.trackStreamingStatus;
const logger = getLogger('conference');

type CommandHandler = (command: ReceivedCommand, id: string) => void;
type LobbyHandler = (message: any, senderId: string) => void;
type State = 'outside' | 'joining' | 'joined';

export class Conference extends RoomCalls implements VirelConference {
    [key: symbol]: any;
    readonly options: { name: string; config: ConferenceOptions };
    private state: State = 'outside';
    /** Set from the first join until the leave is told. */
    private owesLeft = false;
    private leaving: Promise<void> | undefined;
    private afterJoin: (() => void)[] = [];
    private snapshot: RoomSnapshot | undefined;
    private role: Role = 'none';
    private readonly participants = new Map<string, Participant>();
    private readonly tracks = new Set<LocalTrack>();
    private readonly presence: Omit<Presence, 'sources'> = { properties: {}, commands: {} };
    private readonly commandHandlers = new Map<string, CommandHandler[]>();
    private readonly lobbyHandlers = new Set<LobbyHandler>();
    private readonly speakerTimes: SpeakerTimes;
    private readonly peers: Peers | undefined;
    private readonly meter = new LevelMeter(level => this.reportLevel(level));
    private readonly stats: StatsReporter | undefined;
    private lastJoin: { password?: string; replace?: boolean } = {};
    private lobbyId: string | undefined;
    private metadata: Metadata = {};
    private startMutedPolicy = { audio: false, video: false };
    private receiverConstraints: ReceiverConstraints | undefined;
    private isReceived = makeSourceFilter({});
    private senderConstraint: number | undefined;
    private readonly id: string;

    constructor(
        private readonly connection: VirelConnection,
        name: string,
        private readonly jid: string,
        config: ConferenceOptions
    ) {
        super();
        this.id = connection.id;
        this.options = { name, config };
        this.speakerTimes = new SpeakerTimes(this.id);
        const { createPeer } = getBackends();
        if (!createPeer) return;
        this.peers = new Peers(this.id, createPeer, {
            signal: (to, data) => this.tell('signal', { to, data }),
            media: (from, streamId, receiver) => this.attachMedia(from, streamId, receiver),
            interrupted: (id, interrupted) => this.setInterrupted(id, interrupted)
        });
        this.stats = new StatsReporter(this.id, this.peers, (stats, roundTrips) => {
            this.emit(events.connectionQuality.LOCAL_STATS_UPDATED, stats);
            const { connectionQuality, bitrate, packetLoss } = stats;
            this.tell('stats', { stats: { connectionQuality, bitrate, packetLoss } });
            for (const [id, rtt] of roundTrips) {
                const user = this.participants.get(id);
                if (user) this.emit(events.e2eping.E2E_RTT_CHANGED, user, rtt);
            }
        });
    }

    protected tell(what: string, fields?: Record<string, unknown>): void {
        this.connection.tell(what, this.jid, fields);
    }

    protected ask<T = void>(what: string, fields?: Record<string, unknown>): Promise<T> {
        return this.connection.ask<T>(what, this.jid, fields);
    }

    /** For what belongs to this participant: while joining, it follows the join. */
    private publish(run: () => void): void {
        if (this.state === 'joined') run();
        if (this.state === 'joining') this.afterJoin.push(run);
    }

    // ---- Joining and leaving

    /** A stable reference: callers compare `join` and `lock` by identity. */
    join = (password?: string, replaceParticipant?: boolean): void => {
        if (this.state !== 'outside') return;
        this.state = 'joining';
        this.owesLeft = true;
        this.leaving = undefined;
        this.afterJoin = [];
        this.lastJoin = { password, replace: replaceParticipant };
        const { name, properties, commands } = this.presence;
        const sources = Object.fromEntries([...this.tracks].map(track => [this.sourceNameOf(track), describe(track)]));
        this.ask<RoomSnapshot>('join', {
            password,
            replace: Boolean(replaceParticipant),
            hidden: Boolean(this.options.config.iAmRecorder),
            hasPeer: this.peers !== undefined,
            name,
            properties,
            commands,
            sources
        }).then(
            snapshot => {
                if (this.state === 'joining') this.enter(snapshot);
            },
            (error: VirelError) => {
                if (this.state !== 'joining') return;
                this.state = 'outside';
                this.emit(on.CONFERENCE_FAILED, error.name, ...(error.params ?? []));
            }
        );
    };

    private enter(snapshot: RoomSnapshot): void {
        this.snapshot = snapshot;
        this.role = snapshot.role;
        this.lobbyId = snapshot.lobbyId;
        this.metadata = snapshot.metadata;
        this.startMutedPolicy = snapshot.startMutedPolicy;
        this.speakerTimes.start(snapshot.speakers, snapshot.dominant);
        for (const track of this.tracks) {
            const { audio, video } = snapshot.startedMuted;
            if (track.isAudioTrack() ? audio : video) track.muteFromOutside();
        }
        this.emit(on.CONFERENCE_JOIN_IN_PROGRESS);
        for (const user of snapshot.participants) this.addParticipant(user);
        this.state = 'joined';
        for (const run of this.afterJoin) run();
        this.emit(on.CONFERENCE_JOINED);
        this.emit(on.CONNECTION_ESTABLISHED);
        this.tellFirstFacts(snapshot);
        this.stats?.start();
    }

    private tellFirstFacts(snapshot: RoomSnapshot): void {
        const { breakoutRooms, dominant, moderation, startedMuted, unmuteBlocked } = snapshot;
        this.emit(on.USER_ROLE_CHANGED, this.id, snapshot.role);
        this.emit(on.CONFERENCE_UNIQUE_ID_SET, snapshot.meetingId);
        this.emit(on.CONFERENCE_CREATED_TIMESTAMP, snapshot.createdAt);
        if (snapshot.subject) this.emit(on.SUBJECT_CHANGED, snapshot.subject);
        if (startedMuted.audio || startedMuted.video) this.emit(on.STARTED_MUTED);
        if (unmuteBlocked.audio) this.emit(on.AUDIO_UNMUTE_PERMISSIONS_CHANGED, true);
        if (unmuteBlocked.video) this.emit(on.VIDEO_UNMUTE_PERMISSIONS_CHANGED, true);
        if (snapshot.membersOnly) this.emit(on.MEMBERS_ONLY_CHANGED, true);
        for (const waiting of snapshot.waiting) this.emit(on.LOBBY_USER_JOINED, waiting.id, waiting.name);
        for (const type of Object.keys(moderation) as MediaType[]) {
            this.heard.moderation({ type, enabled: true, by: moderation[type] });
        }
        if (Object.keys(this.metadata).length) this.emit(on.METADATA_UPDATED, this.metadata);
        for (const [name, command] of Object.entries(this.presence.commands)) this.runCommand(name, command, this.id);
        for (const { from, name, text, time } of snapshot.history) {
            this.emit(on.MESSAGE_RECEIVED, from, text, time, name, false);
        }
        if (snapshot.polls.length) this.heard.message({ data: { type: 'old-polls', polls: snapshot.polls } });
        for (const recording of snapshot.recordings) this.heard.recording(recording);
        if (snapshot.visitors) this.heard.visitors({ count: snapshot.visitors });
        if (breakoutRooms) this.emit(on.BREAKOUT_ROOMS_UPDATED, breakoutRooms);
        if (dominant) this.emit(on.DOMINANT_SPEAKER_CHANGED, dominant, [], false);
    }

    leave(reason?: string): Promise<void> {
        this.leaving ??= this.takeLeave(reason);
        return this.leaving;
    }

    private async takeLeave(reason?: string): Promise<void> {
        let timer: ReturnType<typeof setTimeout> | undefined;
        const late = new Promise(resolve => {
            timer = setTimeout(resolve, LEAVE_TIMEOUT_MS);
        });
        await Promise.race([this.ask('leave', { reason }).catch(() => {}), late]);
        clearTimeout(timer);
        this.left();
    }

    private left(): void {
        this.state = 'outside';
        this.stats?.stop();
        this.meter.stop();
        this.peers?.close();
        for (const track of this.tracks) {
            this.peers?.remove(track);
            track.conference = undefined;
        }
        this.tracks.clear();
        this.participants.clear();
        if (!this.owesLeft) return;
        this.owesLeft = false;
        this.emit(on.CONFERENCE_LEFT);
    }

    authenticateAndUpgradeRole({ id, password }: { id: string; password: string }): CancellablePromise<void> {
        let isCancelled = false;
        const login = new Promise<void>((resolve, reject) => {
            this.connection.ask<string>('login', undefined, { jid: id, password }).then(
                user => {
                    if (isCancelled) return;
                    this.connection.login = user;
                    this.emit(on.AUTH_STATUS_CHANGED, true, user);
                    resolve();
                },
                error => {
                    if (!isCancelled) reject(Object.assign(error, { credentials: { jid: id, password } }));
                }
            );
        });
        return Object.assign(login, {
            cancel: () => {
                isCancelled = true;
            }
        });
    }

    lineInterrupted(): void {
        if (this.state === 'joined') this.emit(on.CONNECTION_INTERRUPTED);
    }

    lineRestored(): void {
        if (this.state === 'joined') this.emit(on.CONNECTION_RESTORED);
    }

    // ---- What the room tells

    receive(frame: RoomFrame): void {
        const isForOutside =
            frame.on.startsWith('lobby') || ['admitted', 'denied', 'destroyed', 'refused'].includes(frame.on);
        if (this.state !== 'joined' && !isForOutside) return;
        (this.heard[frame.on] as (event: RoomFrame) => void)(frame);
    }

    private readonly heard: { [Name in keyof RoomEvents]: (event: RoomEvents[Name]) => void } = {
        userJoined: ({ user }) => this.addParticipant(user),
        userLeft: ({ id, replaced, by }) => {
            const user = this.participants.get(id);
            if (!user) return;
            user.replaced = Boolean(replaced);
            if (by) this.emit(on.PARTICIPANT_KICKED, this.find(by), user);
            for (const track of user.tracks.values()) this.dropTrack(track);
            this.participants.delete(id);
            this.peers?.disconnect(id);
            this.speakerTimes.leave(id);
            this.emit(on.USER_LEFT, id, user);
        },
        userChanged: ({ id, role, name, status, botType }) => {
            const { record } = this.participants.get(id) ?? {};
            if (role) {
                if (record) record.role = role;
                else if (id === this.id) this.role = role;
                this.emit(on.USER_ROLE_CHANGED, id, role);
            }
            if (!record) return;
            if (name !== undefined) {
                record.name = name || undefined;
                this.speakerTimes.rename(id, record.name);
                this.emit(on.DISPLAY_NAME_CHANGED, id, name);
            }
            if (status !== undefined) {
                record.status = status;
                this.emit(on.USER_STATUS_CHANGED, id, status);
            }
            if (botType !== undefined) {
                record.botType = botType;
                this.emit(on.BOT_TYPE_CHANGED, id, botType);
            }
        },
        property: ({ id, name, value }) => {
            const user = this.participants.get(id);
            if (!user) return;
            const before = user.record.properties[name];
            user.record.properties[name] = value;
            this.emit(on.PARTICIPANT_PROPERTY_CHANGED, user, name, before, value);
        },
        command: ({ id, name, command }) => this.runCommand(name, command, id),
        sources: ({ id, sources, by }) => {
            if (id === this.id) this.muteBySomebody(sources, by);
            else this.updateSources(id, sources, by);
        },
        kicked: ({ by, replaced }) => {
            const self = this.describeSelf();
            self.replaced = Boolean(replaced);
            this.emit(on.KICKED, replaced ? self : this.find(by));
            this.left();
        },
        destroyed: ({ error }) => {
            this.state = 'outside';
            this.emit(on.CONFERENCE_FAILED, error.name, ...(error.params ?? []));
        },

        subject: ({ subject }) => this.emit(on.SUBJECT_CHANGED, subject),
        locked: ({ locked }) => {
            if (this.snapshot) this.snapshot.locked = locked;
            this.emit(on.LOCK_STATE_CHANGED, locked);
        },
        metadata: ({ metadata }) => {
            this.metadata = metadata;
            this.emit(on.METADATA_UPDATED, metadata);
        },
        startMutedPolicy: ({ policy }) => {
            this.startMutedPolicy = policy;
            this.emit(on.START_MUTED_POLICY_CHANGED, policy);
        },
        unmuteBlocked: ({ blocked }) => {
            this.emit(on.AUDIO_UNMUTE_PERMISSIONS_CHANGED, blocked.audio);
            this.emit(on.VIDEO_UNMUTE_PERMISSIONS_CHANGED, blocked.video);
        },
        dominant: ({ id, previous, silence }) => {
            this.speakerTimes.change(id);
            this.emit(on.DOMINANT_SPEAKER_CHANGED, id, previous, silence);
        },

        chat: ({ from, name, text }) => this.emit(on.MESSAGE_RECEIVED, from, text, undefined, name, false),
        privateChat: ({ from, text }) => this.emit(on.PRIVATE_MESSAGE_RECEIVED, from, text),
        endpoint: ({ from, data }) => {
            const user = this.participants.get(from);
            if (user) this.emit(on.ENDPOINT_MESSAGE_RECEIVED, user, data);
        },
        message: ({ from, data }) => {
            const user = from === undefined ? undefined : this.participants.get(from);
            if (user) this.emit(on.ENDPOINT_MESSAGE_RECEIVED, user, data);
            else this.emit(on.NON_PARTICIPANT_MESSAGE_RECEIVED, from ?? '', data);
        },
        signal: ({ from, data }) => this.peers?.receive(from, data),
        stats: ({ from, stats }) => this.emit(events.connectionQuality.REMOTE_STATS_UPDATED, from, stats),

        moderation: ({ type, enabled, by }) =>
            this.emit(on.AV_MODERATION_CHANGED, { enabled, mediaType: type, actor: this.find(by) }),
        approval: ({ type, approved }) =>
            this.emit(approved ? on.AV_MODERATION_APPROVED : on.AV_MODERATION_REJECTED, { mediaType: type }),
        participantApproval: ({ type, approved, id }) => {
            const participant = this.find(id);
            if (!participant) return;
            const event = approved ? on.AV_MODERATION_PARTICIPANT_APPROVED : on.AV_MODERATION_PARTICIPANT_REJECTED;
            this.emit(event, { participant, mediaType: type });
        },

        membersOnly: ({ enabled }) => {
            if (this.snapshot) this.snapshot.membersOnly = enabled;
            this.lobbyId = enabled ? `lobby-${this.id}` : undefined;
            this.emit(on.MEMBERS_ONLY_CHANGED, enabled);
        },
        lobbyJoined: ({ id, name }) => this.emit(on.LOBBY_USER_JOINED, id, name),
        lobbyUpdated: ({ id, name, email }) => this.emit(on.LOBBY_USER_UPDATED, id, { name, email }),
        lobbyLeft: ({ id }) => this.emit(on.LOBBY_USER_LEFT, id),
        lobbyMessage: ({ from, message }) => {
            for (const handler of this.lobbyHandlers) handler(message, from);
        },
        admitted: () => this.join(this.lastJoin.password, this.lastJoin.replace),
        denied: () => this.emit(on.CONFERENCE_FAILED, errors.conference.CONFERENCE_ACCESS_DENIED),

        breakoutRooms: ({ rooms, roomCounter }) => this.emit(on.BREAKOUT_ROOMS_UPDATED, { rooms, roomCounter }),
        moveTo: ({ to }) => this.emit(on.BREAKOUT_ROOMS_MOVE_TO_ROOM, to),
        visitors: ({ count }) => this.emit(on.PROPERTIES_CHANGED, { 'visitor-count': count }),
        visitorRequest: ({ from, nick, on: wants }) => this.emit(on.VISITORS_MESSAGE, { from, nick, on: wants }),
        visitorRejected: () => this.emit(on.VISITORS_REJECTION),
        recording: record => this.emit(on.RECORDER_STATE_CHANGED, this.describeRecording(record)),
        gateway: ({ newState, displayName, failureReason }) =>
            this.emit(on.VIDEO_SIP_GW_SESSION_STATE_CHANGED, { newState, displayName, failureReason }),
        refused: ({ error }) => this.emit(on.CONFERENCE_ERROR, error.name, error.message)
    };

    // ---- Participants and their sources

    private addParticipant(record: ParticipantRecord): void {
        const user = new Participant(record, this.jid);
        this.participants.set(record.id, user);
        if (!record.hidden) this.speakerTimes.join(record.id, record.name);
        this.emit(on.USER_JOINED, record.id, user);
        for (const [name, value] of Object.entries(record.properties)) {
            this.emit(on.PARTICIPANT_PROPERTY_CHANGED, user, name, undefined, value);
        }
        for (const [name, command] of Object.entries(record.commands)) this.runCommand(name, command, record.id);
        this.syncTracks(user);
        if (record.hasPeer) this.peers?.connect(record.id);
    }

    private updateSources(id: string, sources: Record<string, SourceRecord>, by?: string): void {
        const user = this.participants.get(id);
        if (!user) return;
        user.record.sources = sources;
        this.syncTracks(user, by);
        this.emit(on.PARTICIPANT_SOURCE_UPDATED, user);
    }

    private syncTracks(user: Participant, by?: string): void {
        const { sources } = user.record;
        for (const [name, track] of user.tracks) {
            if (sources[name]) continue;
            user.tracks.delete(name);
            this.dropTrack(track);
        }
        for (const [name, source] of Object.entries(sources)) {
            const known = user.tracks.get(name);
            if (!known) {
                const track = new RemoteTrack(this, name, source);
                user.tracks.set(name, track);
                this.emit(on.TRACK_ADDED, track);
            } else if (known.source.muted !== source.muted) {
                known.source = source;
                known.emit(events.track.TRACK_MUTE_CHANGED, known);
                this.emit(on.TRACK_MUTE_CHANGED, known, by && by !== user._id ? this.find(by) : undefined);
            }
        }
        this.applyConstraints(user.getTracks());
    }

    private dropTrack(track: RemoteTrack): void {
        track.dispose();
        this.emit(on.TRACK_REMOVED, track);
    }

    private attachMedia(from: string, streamId: string, receiver: RTCRtpReceiver): void {
        const tracks = this.participants.get(from)?.getTracks() ?? [];
        tracks.find(track => track.getStreamId() === streamId)?.attach(receiver);
    }

    private setInterrupted(id: string, interrupted: boolean): void {
        const tracks = this.participants.get(id)?.getTracks() ?? [];
        if (interrupted) for (const track of tracks) track.setStreamingStatus(INTERRUPTED);
        else this.applyConstraints(tracks);
    }

    private applyConstraints(tracks: RemoteTrack[]): void {
        for (const track of tracks) {
            if (track.isVideoTrack())
                track.setStreamingStatus(this.isReceived(track.getSourceName()) ? ACTIVE : INACTIVE);
        }
    }

    private muteBySomebody(sources: Record<string, SourceRecord>, by?: string): void {
        for (const track of this.tracks) {
            if (!sources[this.sourceNameOf(track)]?.muted) continue;
            if (track.muteFromOutside()) this.emit(on.TRACK_MUTE_CHANGED, track, this.find(by));
        }
    }

    private describeSelf(): Participant {
        const { name, properties, commands } = this.presence;
        const sources = [...this.tracks].map(track => [this.sourceNameOf(track), describe(track)]);
        const record = {
            id: this.id,
            role: this.role,
            name,
            properties,
            commands,
            sources: Object.fromEntries(sources)
        };
        return new Participant(record, this.jid);
    }

    /** Whoever acted: somebody else, or this participant. */
    private find(id: string | undefined): Participant | undefined {
        if (id === undefined) return undefined;
        return id === this.id ? this.describeSelf() : this.participants.get(id);
    }

    myUserId = (): string => this.id;
    getName = (): string => this.options.name;
    getConnection = (): VirelConnection => this.connection;
    getRole = (): Role => this.role;
    isModerator = (): boolean => this.role === 'moderator';
    isJoined = (): boolean => this.state === 'joined';
    isHidden = (): boolean => Boolean(this.options.config.iAmRecorder);
    isE2EESupported = (): boolean => false;
    isP2PActive = (): boolean => this.peers?.connections.length === 1;
    isStartAudioMuted = (): boolean => Boolean(this.snapshot?.startedMuted.audio);
    isStartVideoMuted = (): boolean => Boolean(this.snapshot?.startedMuted.video);
    isEndConferenceSupported = (): boolean => true;
    isAVModerationSupported = (): boolean => true;
    isLobbySupported = (): boolean => true;
    isSIPCallingSupported = (): boolean => true;
    isMembersOnly = (): boolean => Boolean(this.snapshot?.membersOnly);
    getMeetingUniqueId = (): string | undefined => this.snapshot?.meetingId;
    getParticipants = (): VirelParticipant[] => [...this.participants.values()];
    getParticipantById = (id: string): VirelParticipant | undefined => this.participants.get(id);
    getSpeakerStats = () => this.speakerTimes.get();
    getStartMutedPolicy = () => this.startMutedPolicy;

    get sessionId(): string | undefined {
        return this.snapshot?.meetingId;
    }

    /** The local participant counts. */
    getParticipantCount(countHidden = false): number {
        let count = 1;
        for (const user of this.participants.values()) if (countHidden || !user.isHidden()) count++;
        return count;
    }

    readonly room: VirelRoom = (conference => ({
        get locked() {
            return Boolean(conference.snapshot?.locked);
        },
        get roomjid() {
            return conference.jid;
        },
        get occupantJid() {
            return `${conference.jid}/${conference.id}`;
        },
        xmpp: {
            moderator: {
                logout: callback => {
                    const done = () => callback();
                    conference.connection.ask('logout', undefined).then(done, done);
                }
            }
        }
    }))(this as Conference);

    // ---- The local participant

    setDisplayName(name: string | undefined): void {
        if (name === this.presence.name) return;
        this.presence.name = name;
        this.speakerTimes.rename(this.id, name);
        this.publish(() => this.tell('setName', { name }));
    }

    setLocalParticipantProperty(name: string, value: unknown): void {
        const text = String(value);
        if (this.presence.properties[name] === text) return;
        this.presence.properties[name] = text;
        this.publish(() => this.tell('setProperty', { name, value: text }));
    }

    getLocalParticipantProperty = (name: string): string | undefined => this.presence.properties[name];

    addCommandListener(name: string, handler: CommandHandler): void {
        this.commandHandlers.set(name, [...(this.commandHandlers.get(name) ?? []), handler]);
    }

    removeCommandListener(name: string, handler?: CommandHandler): void {
        const others = (this.commandHandlers.get(name) ?? []).filter(each => handler && each !== handler);
        this.commandHandlers.set(name, others);
    }

    private runCommand(name: string, command: ReceivedCommand, id: string): void {
        for (const handler of this.commandHandlers.get(name) ?? []) {
            try {
                handler(command, id);
            } catch (error) {
                logger.error(`A listener of the command "${name}" failed`, error);
            }
        }
    }

    sendCommand(name: string, command: Command): void {
        this.presence.commands[name] = asText(command);
        this.publish(() => this.tell('command', { name, command, once: false }));
    }

    sendCommandOnce(name: string, command: Command): void {
        this.tell('command', { name, command, once: true });
    }

    removeCommand(name: string): void {
        delete this.presence.commands[name];
        this.publish(() => this.tell('removeCommand', { name }));
    }

    // ---- Local tracks

    sourceNameOf(track: LocalTrack): string {
        return makeSourceName(this.id, track.getType(), track.getVideoType());
    }

    getLocalTracks(type?: MediaType): LocalTrack[] {
        return [...this.tracks].filter(track => !type || track.getType() === type);
    }

    async addTrack(added: VirelTrack): Promise<void> {
        const track = added as LocalTrack;
        if (this.tracks.has(track)) return;
        if (track.isDisposed) throw new VirelError(errors.track.TRACK_IS_DISPOSED);
        const name = this.sourceNameOf(track);
        if ([...this.tracks].some(each => this.sourceNameOf(each) === name)) {
            throw new VirelError(errors.track.GENERAL, `There is already a track "${name}"`);
        }
        this.tracks.add(track);
        track.conference = this;
        if (track.isAudioTrack()) this.meter.start(track);
        if (this.state === 'joined') await this.announce(track);
        else this.publish(() => this.announce(track));
        if (this.tracks.has(track)) this.peers?.add(track);
    }

    private async announce(track: LocalTrack): Promise<void> {
        const source = { name: this.sourceNameOf(track), source: describe(track) };
        const { refused } = await this.ask<{ refused: boolean }>('addSource', source);
        if (!refused) return;
        track.muteFromOutside();
        this.emit(on.TRACK_UNMUTE_REJECTED, track);
    }

    async removeTrack(removed: VirelTrack): Promise<void> {
        const track = removed as LocalTrack;
        if (!this.tracks.delete(track)) return;
        track.conference = undefined;
        this.peers?.remove(track);
        if (track.isAudioTrack()) this.meter.stop();
        const name = this.sourceNameOf(track);
        if (this.state === 'joined') await this.ask('removeSource', { name });
        else this.publish(() => this.tell('removeSource', { name }));
    }

    async replaceTrack(oldTrack?: VirelTrack, newTrack?: VirelTrack): Promise<void> {
        if (oldTrack) await this.removeTrack(oldTrack);
        if (newTrack) await this.addTrack(newTrack);
    }

    async askToUnmute(track: LocalTrack): Promise<void> {
        if (this.state !== 'joined') return;
        try {
            await this.ask('setMuted', { name: this.sourceNameOf(track), muted: false });
        } catch (error) {
            if ((error as Error).name === errors.track.UNMUTE_REJECTED) this.emit(on.TRACK_UNMUTE_REJECTED, track);
            throw error;
        }
    }

    localMuteChanged(track: LocalTrack): void {
        this.publish(() => this.tell('setMuted', { name: this.sourceNameOf(track), muted: track.isMuted() }));
    }

    localMediaChanged(track: LocalTrack): void {
        this.peers?.update(track);
    }

    reportMute(track: LocalTrack): void {
        this.emit(on.TRACK_MUTE_CHANGED, track);
    }

    private reportLevel(level: number): void {
        this.emit(on.TRACK_AUDIO_LEVEL_CHANGED, this.id, level);
        if (this.state === 'joined') this.tell('level', { level });
    }

    // ---- Quality

    private needDataChannels(): void {
        if (this.snapshot?.dataChannels === false) throw new Error(NO_DATA_CHANNELS);
    }

    setAssumedBandwidthBps(_bps: number): void {
        this.needDataChannels();
    }

    setReceiverConstraints(constraints: ReceiverConstraints): void {
        this.needDataChannels();
        this.receiverConstraints = constraints;
        this.isReceived = makeSourceFilter(constraints);
        for (const user of this.participants.values()) this.applyConstraints(user.getTracks());
    }

    async setSenderVideoConstraint(height: number): Promise<void> {
        this.needDataChannels();
        this.senderConstraint = height;
        for (const track of this.getLocalTracks('video')) {
            if (track.getVideoType() === 'camera')
                await track.getTrack()?.applyConstraints({ height: { ideal: height } });
        }
    }

    getReceiverConstraints = (): ReceiverConstraints | undefined => this.receiverConstraints;
    getSenderVideoConstraint = (): number | undefined => this.senderConstraint;

    sendTones(tones: string, duration?: number, pause?: number): void {
        for (const [, connection] of this.peers?.connections ?? []) {
            const sender = connection.getSenders().find(({ dtmf }) => dtmf?.canInsertDTMF);
            sender?.dtmf?.insertDTMF(tones, duration, pause);
        }
    }

    // ---- Lobby, metadata, breakout rooms

    getMetadataHandler(): VirelMetadataHandler {
        return {
            isSupported: () => true,
            setMetadata: (key, value) => this.tell('setMetadata', { key, value: value ?? null }),
            getMetadata: () => this.metadata
        };
    }

    async joinLobby(displayName?: string, email?: string): Promise<void> {
        this.owesLeft = true;
        this.leaving = undefined;
        this.lobbyId = await this.ask<string>('knock', { name: displayName, email });
    }

    myLobbyUserId = (): string | undefined => this.lobbyId;

    addLobbyMessageListener(handler: LobbyHandler): void {
        this.lobbyHandlers.add(handler);
    }

    removeLobbyMessageListener(handler: LobbyHandler): void {
        this.lobbyHandlers.delete(handler);
    }

    getBreakoutRooms(): VirelBreakoutRooms {
        return {
            isSupported: () => true,
            isBreakoutRoom: () => Boolean(this.snapshot?.breakoutRoom),
            isFeatureSupported: feature => feature === 'rename',
            createBreakoutRoom: name => this.tell('createBreakout', { name }),
            removeBreakoutRoom: jid => this.tell('removeBreakout', { jid }),
            renameBreakoutRoom: (jid, name) => this.tell('renameBreakout', { jid, name }),
            sendParticipantToRoom: (participant, to) => this.tell('sendToRoom', { participant, to })
        };
    }

    // ---- Services of the deployment

    private describeRecording(record: RecordingRecord): VirelRecordingSession {
        return {
            getID: () => record.id,
            getMode: () => record.mode,
            getStatus: () => record.status,
            getError: () => record.error,
            getInitiator: () => this.find(record.initiator) ?? record.initiator,
            getTerminator: () => this.find(record.terminator) ?? record.terminator,
            getLiveStreamViewURL: () => record.viewUrl
        };
    }

    createVideoSIPGWSession(address: string, displayName: string): SipGatewaySession | Error {
        if (this.state !== 'joined') return new Error(constants.sipVideoGW.ERROR_NO_CONNECTION);
        if (this.getParticipants().some(user => user.getDisplayName() === displayName)) {
            return new Error(constants.sipVideoGW.ERROR_SESSION_EXISTS);
        }
        return {
            start: () => this.tell('inviteGateway', { address, name: displayName }),
            stop: () => {}
        };
    }
}

function describe(track: LocalTrack): SourceRecord {
    return {
        type: track.getType(),
        videoType: track.getVideoType(),
        muted: track.isMuted(),
        streamId: track.getStreamId()
    };
}

function asText({ value, attributes = {} }: Command): ReceivedCommand {
    const texts = Object.entries(attributes).filter(([, each]) => each !== undefined && each !== null);
    return {
        ...(value !== undefined && value !== null && { value: String(value) }),
        attributes: Object.fromEntries(texts.map(([name, each]) => [name, String(each)]))
    };
}

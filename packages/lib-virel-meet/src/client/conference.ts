import { constants, NO_DATA_CHANNELS } from '../constants';
import { errors, type VirelError } from '../errors';
import { events } from '../events';
import type { Presence, RecordingRecord, RoomEvents, RoomFrame, RoomSnapshot } from '../protocol';
import type {
    CancellablePromise,
    Command,
    ConferenceOptions,
    ConnectionStats,
    MediaType,
    Metadata,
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
import { asText, type CommandHandler, CommandListeners } from './commands';
import type { VirelConnection } from './connection';
import type { LocalTrack } from './localTrack';
import { OwnTracks } from './ownTracks';
import { Participant } from './participant';
import { Peers } from './peers';
import { RoomCalls } from './roomCalls';
import { Roster } from './roster';
import { SpeakerTimes } from './speakerStats';
import { StatsReporter } from './stats';

const LEAVE_TIMEOUT_MS = 2000;
const on = events.conference;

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
    private readonly roster: Roster;
    private readonly tracks: OwnTracks;
    private readonly presence: Omit<Presence, 'sources'> = { properties: {}, commands: {} };
    private readonly commands = new CommandListeners();
    private readonly lobbyHandlers = new Set<LobbyHandler>();
    private readonly speakerTimes: SpeakerTimes;
    private readonly peers: Peers | undefined;
    private readonly stats: StatsReporter | undefined;
    private lastJoin: { password?: string; replace?: boolean } = {};
    private lobbyId: string | undefined;
    private metadata: Metadata = {};
    private startMutedPolicy = { audio: false, video: false };
    private receiverConstraints: ReceiverConstraints | undefined;
    private senderConstraint: number | undefined;
    private readonly id: string;

    constructor(
        private readonly connection: VirelConnection,
        name: string,
        readonly jid: string,
        config: ConferenceOptions
    ) {
        super();
        this.id = connection.id;
        this.options = { name, config };
        this.speakerTimes = new SpeakerTimes(this.id);
        const { createPeer } = getBackends();
        this.peers =
            createPeer &&
            new Peers(this.id, createPeer, {
                signal: (to, data) => this.tell('signal', { to, data }),
                media: (from, streamId, receiver) => this.roster.attachMedia(from, streamId, receiver),
                interrupted: (id, interrupted) => this.roster.setInterrupted(id, interrupted)
            });
        this.stats = this.peers && new StatsReporter(this.id, this.peers, (...measured) => this.tellStats(...measured));
        this.roster = new Roster(this, this.commands, this.speakerTimes, this.peers);
        this.tracks = new OwnTracks(this, this.peers);
    }

    private tellStats(stats: ConnectionStats, roundTrips: Map<string, number>): void {
        this.emit(events.connectionQuality.LOCAL_STATS_UPDATED, stats);
        const { connectionQuality, bitrate, packetLoss } = stats;
        this.tell('stats', { stats: { connectionQuality, bitrate, packetLoss } });
        for (const [id, rtt] of roundTrips) {
            const user = this.roster.users.get(id);
            if (user) this.emit(events.e2eping.E2E_RTT_CHANGED, user, rtt);
        }
    }

    tell(what: string, fields?: Record<string, unknown>): void {
        this.connection.tell(what, this.jid, fields);
    }

    ask<T = void>(what: string, fields?: Record<string, unknown>): Promise<T> {
        return this.connection.ask<T>(what, this.jid, fields);
    }

    /** For what belongs to this participant: while joining, it follows the join. */
    publish(run: () => void): void {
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
        this.ask<RoomSnapshot>('join', {
            password,
            replace: Boolean(replaceParticipant),
            hidden: Boolean(this.options.config.iAmRecorder),
            hasPeer: this.peers !== undefined,
            name,
            properties,
            commands,
            sources: this.tracks.describe()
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
        this.tracks.muteAtStart(snapshot.startedMuted);
        this.emit(on.CONFERENCE_JOIN_IN_PROGRESS);
        for (const user of snapshot.participants) this.roster.add(user);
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
        this.commands.run(this.presence.commands, this.id);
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
        this.peers?.close();
        this.tracks.clear();
        this.roster.users.clear();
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
        userJoined: ({ user }) => this.roster.add(user),
        userLeft: left => this.roster.remove(left),
        userChanged: change => {
            const { id, role } = change;
            if (role) this.setRole(id, role);
            this.roster.change(change);
        },
        property: change => this.roster.setProperty(change),
        command: ({ id, name, command }) => this.commands.run({ [name]: command }, id),
        sources: ({ id, sources, by }) => {
            if (id === this.id) this.tracks.muteBySomebody(sources, by);
            else this.roster.setSources(id, sources, by);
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
            const user = this.roster.users.get(from);
            if (user) this.emit(on.ENDPOINT_MESSAGE_RECEIVED, user, data);
        },
        message: ({ from, data }) => {
            const user = from === undefined ? undefined : this.roster.users.get(from);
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
        visitorRequest: ({ from, nick, wants }) => this.emit(on.VISITORS_MESSAGE, { from, nick, on: wants }),
        visitorRejected: () => this.emit(on.VISITORS_REJECTION),
        recording: record => this.emit(on.RECORDER_STATE_CHANGED, this.describeRecording(record)),
        gateway: ({ newState, displayName, failureReason }) =>
            this.emit(on.VIDEO_SIP_GW_SESSION_STATE_CHANGED, { newState, displayName, failureReason }),
        refused: ({ error }) => this.emit(on.CONFERENCE_ERROR, error.name, error.message)
    };

    // ---- Who and what is here

    private setRole(id: string, role: Role): void {
        const user = this.roster.users.get(id);
        if (user) user.record.role = role;
        if (id === this.id) this.role = role;
        this.emit(on.USER_ROLE_CHANGED, id, role);
    }

    private describeSelf(): Participant {
        const record = { id: this.id, role: this.role, ...this.presence, sources: this.tracks.describe() };
        return new Participant(record, this.jid);
    }

    /** Whoever acted: somebody else, or this participant. */
    find(id: string | undefined): Participant | undefined {
        if (id === undefined) return undefined;
        return id === this.id ? this.describeSelf() : this.roster.users.get(id);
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
    getParticipants = (): VirelParticipant[] => [...this.roster.users.values()];
    getParticipantById = (id: string): VirelParticipant | undefined => this.roster.users.get(id);
    getSpeakerStats = () => this.speakerTimes.get();
    getStartMutedPolicy = () => this.startMutedPolicy;

    get sessionId(): string | undefined {
        return this.snapshot?.meetingId;
    }

    /** The local participant counts. */
    getParticipantCount(countHidden = false): number {
        let count = 1;
        for (const user of this.roster.users.values()) if (countHidden || !user.isHidden()) count++;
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
        this.commands.add(name, handler);
    }

    removeCommandListener(name: string, handler?: CommandHandler): void {
        this.commands.remove(name, handler);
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

    getLocalTracks = (type?: MediaType): LocalTrack[] => this.tracks.list(type);
    addTrack = (track: VirelTrack): Promise<void> => this.tracks.add(track);
    removeTrack = (track: VirelTrack): Promise<void> => this.tracks.remove(track);

    async replaceTrack(oldTrack?: VirelTrack, newTrack?: VirelTrack): Promise<void> {
        if (oldTrack) await this.removeTrack(oldTrack);
        if (newTrack) await this.addTrack(newTrack);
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
        this.roster.setConstraints(constraints);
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

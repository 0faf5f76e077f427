/*
 * Joins one room over a shared connection and holds what the local participant knows and publishes
 * there. Requests leave through `tell` and `ask`, which add the room's jid; frames come back
 * through `receive`, which hands them to the handler for their kind. The state decides what gets
 * through: changes to the local participant are stored first, then sent, queued until the join is
 * done, or left for the next join. The roster, own tracks, speaker times and peers are separate
 * objects that this class creates, fills on entering and clears on leaving.
 */
import { NO_DATA_CHANNELS } from '../constants';
import { errors, VirelError } from '../errors';
import { events } from '../events';
import { type Failure, MAX_RECORD, type Presence, type RoomFrame, type RoomSnapshot } from '../protocol';
import type { Requests } from '../room/service';
import type {
    CancellablePromise,
    Command,
    ConferenceOptions,
    ConnectionStats,
    MediaType,
    ReceiverConstraints,
    Role,
    VirelConference,
    VirelParticipant,
    VirelRoom,
    VirelTrack
} from '../types';
import { getBackends } from './backends';
import { asText, type CommandHandler, CommandListeners } from './commands';
import type { VirelConnection } from './connection';
import { createHearing, tellFirstFacts } from './hearing';
import type { LocalTrack } from './localTrack';
import { getLogger } from './logger';
import { OwnTracks } from './ownTracks';
import { Participant } from './participant';
import { Peers } from './peers';
import { RoomCalls } from './roomCalls';
import { Roster } from './roster';
import { SpeakerTimes } from './speakerStats';
import { StatsReporter } from './stats';

/**
 * The longest that `leave` waits for the service before it cleans up anyway.
 */
const LEAVE_TIMEOUT_MS = 2000;
const JOIN_TIMEOUT_MS = 30_000;
const on = events.conference;
const logger = getLogger('conference');

/**
 * Goes from 'outside' through 'joining' to 'joined', and back through 'leaving'. A refusal leads
 * from 'joining' straight to 'outside'. Waiting in the lobby still counts as 'outside'.
 */
type State = 'outside' | 'joining' | 'joined' | 'leaving';

export class Conference extends RoomCalls implements VirelConference {
    readonly options: { name: string; config: ConferenceOptions };
    private state: State = 'outside';
    /** Set from the first join until the leave is told. */
    private owesLeft = false;
    /**
     * Shared by repeated calls of `leave`, and reset by `join` and `joinLobby` so that the next
     * stay can be left again.
     */
    private leaving: Promise<void> | undefined;
    /**
     * What `publish` was given after the join request had gone out; `enter` runs it in order.
     */
    private afterJoin: (() => void)[] = [];
    readonly roster: Roster;
    readonly tracks: OwnTracks;
    /**
     * The participant's own facts, kept while outside as well, since `join` sends them along.
     */
    readonly presence: Omit<Presence, 'sources'> = { properties: {}, commands: {} };
    readonly commands = new CommandListeners();
    readonly speakerTimes: SpeakerTimes;
    readonly peers: Peers | undefined;
    private readonly stats: StatsReporter | undefined;
    private lastJoin: { password?: string; replace?: boolean } = {};
    private receiverConstraints: ReceiverConstraints | undefined;
    private senderConstraint: number | undefined;
    private readonly id: string;
    /**
     * Field initializers run before the constructor's own assignments, so `createHearing` gets a
     * conference that has no roster, tracks or peers yet.
     */
    private readonly hear = createHearing(this);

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
                // The callbacks read `this.roster` when they run, and it is assigned only further
                // down, so Peers must not call them while it is being constructed. The recipient's
                // arrival goes with the signal, or undefined when that user is no longer in the
                // roster.
                signal: (to, data) =>
                    this.tell('signal', { to, arrival: this.roster.users.get(to)?.record.arrival, data }),
                media: (from, streamId, receiver) => this.roster.attachMedia(from, streamId, receiver),
                interrupted: (id, interrupted) => this.roster.setInterrupted(id, interrupted)
            });
        this.stats = this.peers && new StatsReporter(this.id, this.peers, (...measured) => this.tellStats(...measured));
        this.roster = new Roster(this, this.commands, this.speakerTimes, this.peers);
        this.tracks = new OwnTracks(this, this.peers);
    }

    /**
     * The local event carries the full statistics, the room gets three figures of them. A round
     * trip to somebody who has left in the meantime is skipped.
     */
    private tellStats(stats: ConnectionStats, roundTrips: Map<string, number>): void {
        this.emit(events.connectionQuality.LOCAL_STATS_UPDATED, stats);
        const { connectionQuality, bitrate, packetLoss } = stats;
        this.tell('stats', { stats: { connectionQuality, bitrate, packetLoss } });
        for (const [id, rtt] of roundTrips) {
            const user = this.roster.users.get(id);
            if (user) {
                this.emit(events.e2eping.E2E_RTT_CHANGED, user, rtt);
            }
        }
    }

    /**
     * Doesn't look at the state: knocking and the 'leave' after a failed join are sent from
     * outside the room.
     */
    tell<Name extends keyof Requests>(what: Name, fields: Requests[Name]['fields']): void {
        this.connection.tell(what, this.jid, fields);
    }

    ask<Name extends keyof Requests>(what: Name, fields: Requests[Name]['fields']): Promise<Requests[Name]['answer']> {
        return this.connection.ask(what, this.jid, fields);
    }

    /** For what belongs to this participant: while joining, it follows the join. */
    publish(run: () => void): void {
        // Outside the room nothing is sent or queued: callers that have stored the change in
        // `presence` find it in the next join request.
        if (this.state === 'joined') {
            run();
        }
        if (this.state === 'joining') {
            this.afterJoin.push(run);
        }
    }

    // ---- Joining and leaving

    /** A stable reference: callers compare `join` and `lock` by identity. */
    join = (password?: string, replaceParticipant?: boolean): void => {
        if (this.state !== 'outside') {
            return;
        }
        this.state = 'joining';
        this.owesLeft = true;
        this.leaving = undefined;
        this.afterJoin = [];
        this.lastJoin = { password, replace: replaceParticipant };
        const late = setTimeout(() => this.giveUpJoining(), JOIN_TIMEOUT_MS);
        const { name, properties, commands } = this.presence;
        // The request is turned into text within this call, so later changes to `presence` are not
        // in it and need `afterJoin`. Without a connection `ask` rejects, and the failure is
        // emitted after `join` has returned.
        this.ask('join', {
            password,
            replace: Boolean(replaceParticipant),
            hasPeer: this.peers !== undefined,
            name,
            properties,
            commands,
            sources: this.tracks.describe()
        })
            .then(snapshot => {
                // A snapshot that comes after the timeout or after `leave` must not bring the
                // participant back in.
                if (this.state === 'joining') {
                    this.enter(snapshot);
                }
            })
            .catch(error => {
                // Also catches what `enter` throws. Before the state is 'joined' this gives the
                // join up; afterwards `giveUpJoining` returns at once and the error is only
                // logged.
                if (!(error instanceof VirelError)) {
                    logger.error('The meeting gave an unusable answer', error);
                    this.giveUpJoining();
                } else if (this.state === 'joining') {
                    this.refuse(error);
                }
            })
            .finally(() => clearTimeout(late));
    };

    private giveUpJoining(): void {
        if (this.state !== 'joining') {
            return;
        }
        // The service may still carry out the join later, so it is told to take this participant
        // out again.
        this.tell('leave', {});
        this.refuse({ name: errors.conference.CONNECTION_ERROR, params: ['The meeting does not answer'] });
    }

    /** For somebody whom the lobby lets in. */
    joinAgain(): void {
        this.join(this.lastJoin.password, this.lastJoin.replace);
    }

    async joinLobby(displayName?: string, email?: string): Promise<void> {
        // From here on leaving the lobby is reported with CONFERENCE_LEFT, although the state
        // stays 'outside'.
        this.owesLeft = true;
        this.leaving = undefined;
        this.facts.lobbyId = await this.ask('knock', { name: displayName, email });
    }

    /** The room doesn't let this participant in, or no longer exists. */
    refuse({ name, params = [] }: Failure): void {
        this.state = 'outside';
        this.emit(on.CONFERENCE_FAILED, name, ...params);
    }

    /**
     * The order matters to listeners: the roster is filled before CONFERENCE_JOINED, so they find
     * the participants who are already there. The state becomes 'joined' before the queue runs, so
     * a `publish` from then on goes out directly and isn't added to a queue that nobody reads
     * again.
     */
    private enter(snapshot: RoomSnapshot): void {
        this.speakerTimes.start(snapshot.speakers, snapshot.dominant);
        this.tracks.muteAtStart(snapshot.startedMuted);
        this.facts = snapshot;
        this.emit(on.CONFERENCE_JOIN_IN_PROGRESS);
        for (const user of snapshot.participants) {
            this.roster.add(user);
        }
        this.state = 'joined';
        for (const run of this.afterJoin) {
            run();
        }
        this.emit(on.CONFERENCE_JOINED);
        this.emit(on.CONNECTION_ESTABLISHED);
        tellFirstFacts(this, this.hear, snapshot);
        this.stats?.start();
    }

    leave(reason?: string): Promise<void> {
        this.leaving ??= this.takeLeave(reason);
        return this.leaving;
    }

    /**
     * Doesn't fail when the service does: a rejected request is swallowed, and silence ends after
     * two seconds. From the lobby the state stays 'outside', but the request is still sent.
     */
    private async takeLeave(reason?: string): Promise<void> {
        if (this.state !== 'outside') {
            this.state = 'leaving';
        }
        let timer: ReturnType<typeof setTimeout> | undefined;
        const late = new Promise(resolve => {
            timer = setTimeout(resolve, LEAVE_TIMEOUT_MS);
        });
        await Promise.race([this.ask('leave', { reason }).catch(() => {}), late]);
        clearTimeout(timer);
        this.left();
    }

    /**
     * Can run twice for one stay, for example when `takeLeave` finishes after it was called
     * directly; `owesLeft` keeps the event to one. The event comes last, so a listener sees an
     * empty roster and may call `join` right away.
     */
    left(): void {
        this.state = 'outside';
        this.stats?.stop();
        this.peers?.close();
        this.tracks.clear();
        this.roster.users.clear();
        if (!this.owesLeft) {
            return;
        }
        this.owesLeft = false;
        this.emit(on.CONFERENCE_LEFT);
    }

    /**
     * `cancel` doesn't stop the request, it only makes its answer ignored: the promise then stays
     * pending for good, and `connection.login` isn't updated. A failure carries the credentials
     * that were tried.
     */
    authenticateAndUpgradeRole({ id, password }: { id: string; password: string }): CancellablePromise<void> {
        let isCancelled = false;
        const login = new Promise<void>((resolve, reject) => {
            this.connection.ask('login', undefined, { jid: id, password }).then(
                user => {
                    if (isCancelled) {
                        return;
                    }
                    this.connection.login = user;
                    this.emit(on.AUTH_STATUS_CHANGED, true, user);
                    resolve();
                },
                error => {
                    if (!isCancelled) {
                        reject(Object.assign(error, { credentials: { jid: id, password } }));
                    }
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
        if (this.state === 'joined') {
            this.emit(on.CONNECTION_INTERRUPTED);
        }
    }

    lineRestored(): void {
        if (this.state === 'joined') {
            this.emit(on.CONNECTION_RESTORED);
        }
    }

    // ---- What the room tells

    receive(frame: RoomFrame): void {
        // Before the snapshot arrives, room frames are dropped. Lobby news, admission, denial,
        // refusal and the end of the room concern somebody outside, so they pass in any state.
        const isForOutside =
            frame.on.startsWith('lobby') || ['admitted', 'denied', 'destroyed', 'refused'].includes(frame.on);
        if (this.state !== 'joined' && !isForOutside) {
            return;
        }
        (this.hear[frame.on] as (event: RoomFrame) => void)(frame);
    }

    // ---- Who and what is here

    setRole(id: string, role: Role): void {
        const user = this.roster.users.get(id);
        if (user) {
            user.record.role = role;
        }
        if (id === this.id) {
            this.facts.role = role;
        }
        this.emit(on.USER_ROLE_CHANGED, id, role);
    }

    /**
     * Builds a new object on each call, so compare participants by id and not by identity.
     */
    describeSelf(): Participant {
        const record = { id: this.id, role: this.getRole(), ...this.presence, sources: this.tracks.describe() };
        return new Participant(record, this.jid);
    }

    /** Whoever acted: somebody else, or this participant. */
    find(id: string | undefined): Participant | undefined {
        if (id === undefined) {
            return undefined;
        }
        return id === this.id ? this.describeSelf() : this.roster.users.get(id);
    }

    /**
     * Arrow properties keep their `this` when a caller passes them on detached.
     */
    myUserId = (): string => this.id;
    getName = (): string => this.options.name;
    getConnection = (): VirelConnection => this.connection;
    isJoined = (): boolean => this.state === 'joined';
    isHidden = (): boolean => Boolean(this.options.config.iAmRecorder);
    isE2EESupported = (): boolean => false;
    /**
     * True with exactly one peer connection; none, two or no peer support give false.
     */
    isP2PActive = (): boolean => this.peers?.connections.length === 1;
    getParticipants = (): VirelParticipant[] => [...this.roster.users.values()];
    getParticipantById = (id: string): VirelParticipant | undefined => this.roster.users.get(id);
    getSpeakerStats = () => this.speakerTimes.get();

    /** The local participant counts. */
    getParticipantCount(countHidden = false): number {
        let count = 1;
        for (const user of this.roster.users.values()) {
            if (countHidden || !user.isHidden()) {
                count++;
            }
        }
        return count;
    }

    /**
     * The conference is passed in as an argument because `this` inside the getters is the room
     * object.
     */
    readonly room: VirelRoom = (conference => ({
        get locked() {
            return Boolean(conference.facts.locked);
        },
        get roomjid() {
            return conference.jid;
        },
        xmpp: {
            moderator: {
                logout: callback => {
                    // Called after success and failure alike and without arguments, so the caller
                    // can't tell the two apart.
                    const done = () => callback();
                    conference.connection.ask('logout', undefined, {}).then(done, done);
                }
            }
        }
    }))(this as Conference);

    // ---- The local participant

    setDisplayName(name: string | undefined): void {
        if (name === this.presence.name) {
            return;
        }
        this.presence.name = name;
        this.speakerTimes.rename(this.id, name);
        this.publish(() => this.tell('setName', { name }));
    }

    setLocalParticipantProperty(name: string, value: unknown): void {
        // Values are compared and sent as text: setting 5 after '5' sends nothing, and undefined
        // becomes "undefined".
        const text = String(value);
        if (this.presence.properties[name] === text) {
            return;
        }
        this.presence.properties[name] = text;
        this.publish(() => this.tell('setProperty', { name, value: text }));
    }

    getLocalParticipantProperty = (name: string): string | undefined => this.presence.properties[name];

    addCommandListener(name: string, handler: CommandHandler): void {
        this.commands.add(name, handler);
    }

    /**
     * The command is kept and repeated with the next join, unlike one from `sendCommandOnce`. The
     * limit applies to all kept commands together, as they travel together; when it is passed, the
     * earlier value under this name stays in force.
     */
    sendCommand(name: string, command: Command): void {
        const commands = { ...this.presence.commands, [name]: asText(command) };
        if (JSON.stringify(commands).length > MAX_RECORD) {
            logger.warn(`The others do not get "${name}", which is too long`);
            return;
        }
        this.presence.commands = commands;
        this.publish(() => this.tell('command', { name, command, once: false }));
    }

    /**
     * Bypasses `presence` and `publish`, so it isn't queued while joining or repeated later.
     */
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

    // ---- Quality

    private needDataChannels(): void {
        // Only an explicit false counts, so constraints can be set before the room has told
        // anything.
        if (this.facts.dataChannels === false) {
            throw new Error(NO_DATA_CHANNELS);
        }
    }

    setReceiverConstraints(constraints: ReceiverConstraints): void {
        this.needDataChannels();
        this.receiverConstraints = constraints;
        this.roster.setConstraints(constraints);
    }

    /**
     * Screen shares keep their height. Tracks are changed one after another, so a camera that
     * rejects the height ends the loop, while the wish stays stored. Missing data channels show up
     * as a rejection here, but as a throw in `setReceiverConstraints`.
     */
    async setSenderVideoConstraint(height: number): Promise<void> {
        this.needDataChannels();
        this.senderConstraint = height;
        for (const track of this.getLocalTracks('video')) {
            if (track.getVideoType() === 'camera') {
                await track.getTrack()?.applyConstraints({ height: { ideal: height } });
            }
        }
    }

    getReceiverConstraints = (): ReceiverConstraints | undefined => this.receiverConstraints;
    getSenderVideoConstraint = (): number | undefined => this.senderConstraint;
}

import type { constants } from './constants';
import type { ConferenceEventMap, ConnectionEventMap, TrackEventMap } from './events';

export type MediaType = 'audio' | 'video';
export type VideoType = 'camera' | 'desktop';
export type Device = 'audio' | 'video' | 'desktop';
export type Role = 'moderator' | 'participant' | 'none';
type ValueOf<T> = T[keyof T];
export type StreamingStatus = ValueOf<typeof constants.trackStreamingStatus>;
export type RecordingMode = ValueOf<typeof constants.recording.mode>;
export type RecordingStatus = ValueOf<typeof constants.recording.status>;

interface Emitter<Events extends Record<string, any[]>> {
    on<Name extends keyof Events>(event: Name, handler: (...args: Events[Name]) => void): void;
    off<Name extends keyof Events>(event: Name, handler: (...args: Events[Name]) => void): void;
}

export interface Credentials {
    jid?: string;
    password?: string;
}

export interface ConnectionDetails {
    shard_changed?: boolean;
    [key: string]: unknown;
}

export interface Hosts {
    domain?: string;
    /** Where rooms live; "conference." before the domain when absent. */
    muc?: string;
    authdomain?: string;
    [key: string]: unknown;
}

export interface ConnectionOptions {
    hosts?: Hosts;
    /** The address of the meeting service; `websocket` wins. Both may be http(s) or ws(s). */
    websocket?: string;
    bosh?: string;
    token?: string;
}

export interface VirelConnection extends Emitter<ConnectionEventMap> {
    connect(login?: { id?: string; password?: string }): void;
    /** Leaves what was joined first. Settles when the line is closed, and never rejects. */
    disconnect(): Promise<void>;
    /** This connection's own address; nothing before it is established. */
    getJid(): string | undefined;
    /** A room with a domain (a breakout room) is a text object or a record that carries `domain`. */
    initVirelConference(room: RoomName, options?: ConferenceOptions): VirelConference;
}

export type RoomName = string | { domain?: string; toString(): string };

/** The deployment's configuration; the library reads these members of it. */
export interface ConferenceOptions {
    /** A recorder doesn't count itself. Rooms here show it like anybody else: nobody listens unseen. */
    iAmRecorder?: boolean;
    /** The others are heard elsewhere, such as from the phone of a meeting room. */
    startSilent?: boolean;
    [key: string]: any;
}

export interface SourceInfo {
    muted: boolean;
    videoType?: VideoType;
}

export interface VirelParticipant {
    readonly _id: string;
    readonly name: string | undefined;
    getId(): string;
    /** The address in this room: the room's address, "/" and the id. */
    getJid(): string;
    getDisplayName(): string | undefined;
    getRole(): Role;
    isModerator(): boolean;
    getStatus(): string | undefined;
    getBotType(): string | undefined;
    getProperty(name: string): string | undefined;
    /** Media kind to source name to what is known of the source. */
    getSources(): Map<MediaType, Map<string, SourceInfo>>;
    getTracks(): VirelTrack[];
    getFeatures(): Promise<Set<string>>;
    isHidden(): boolean;
    isHiddenFromRecorder(): boolean;
    isReplacing(): boolean;
    isReplaced(): boolean;
}

export interface VirelTrack extends Emitter<TrackEventMap> {
    readonly conference: VirelConference | undefined;
    readonly ssrc: number | undefined;
    readonly videoType: VideoType | undefined;
    getType(): MediaType;
    getVideoType(): VideoType | undefined;
    isLocal(): boolean;
    isAudioTrack(): boolean;
    isVideoTrack(): boolean;
    isMuted(): boolean;
    /** These resolve when the change is done; the room may refuse an unmute. A disposed track rejects. */
    mute(): Promise<void>;
    unmute(): Promise<void>;
    /** Lets the device go. A track that is in a conference leaves it. */
    dispose(): Promise<void>;
    getParticipantId(): string | undefined;
    getSourceName(): string | undefined;
    getStreamId(): string | undefined;
    /** One object for the track's whole life, so a view sets it once; nothing where there is no real media. */
    getOriginalStream(): MediaStream | undefined;
    getTrack(): MediaStreamTrack | undefined;
    getTrackStreamingStatus(): StreamingStatus;
    isReceivingData(): boolean;
    getCameraFacingMode(): string | undefined;
    switchCamera(): Promise<void>;
    /** Volume of a remote track: 1 is as sent, up to 10. */
    setVolume(factor: number): void;
    toString(): string;
}

export interface CreateTracksOptions {
    devices?: Device[];
    cameraDeviceId?: string;
    micDeviceId?: string;
    facingMode?: string;
    constraints?: { video?: MediaTrackConstraints; audio?: MediaTrackConstraints };
    resolution?: number | string;
}

export type CommandAttributes = Record<string, unknown>;
export interface Command {
    value?: unknown;
    attributes?: CommandAttributes;
}
/** Everything in a received command is text; what was not set is absent. */
export interface ReceivedCommand {
    value?: string;
    attributes: Record<string, string>;
}

export interface ReceiverConstraints {
    constraints?: Record<string, { maxHeight: number }>;
    defaultConstraints?: { maxHeight: number };
    lastN?: number;
    onStageSources?: string[];
    selectedSources?: string[];
}

export type Metadata = Record<string, any>;

export interface SpeakerStats {
    isLocalStats(): boolean;
    hasLeft(): boolean;
    getUserId(): string;
    getDisplayName(): string | undefined;
    setDisplayName(name: string): void;
    isDominantSpeaker(): boolean;
    /** Milliseconds. */
    getTotalDominantSpeakerTime(): number;
}

export interface ConnectionStats {
    /** Percent. */
    connectionQuality?: number;
    /** Kilobits per second. */
    bitrate?: { download: number; upload: number };
    /** Percent. */
    packetLoss?: { download: number; upload: number };
    /**
     * In a remote participant's record and in what callers derive: by stream. In the local record:
     * by participant, then by stream.
     */
    resolution?: Record<string, any>;
    framerate?: Record<string, any>;
    codec?: Record<string, any>;
    [key: string]: unknown;
}

export interface ModerationChange {
    enabled: boolean;
    mediaType: MediaType;
    actor?: VirelParticipant;
}

export interface BreakoutRoomOccupant {
    jid: string;
    role: Role;
    displayName?: string;
}

export interface BreakoutRoomInfo {
    id: string;
    jid: string;
    name?: string;
    isMainRoom?: boolean;
    participants: Record<string, BreakoutRoomOccupant>;
}

export interface BreakoutRoomsUpdate {
    /** By room id, in the order of creation, the main room first. */
    rooms: Record<string, BreakoutRoomInfo>;
    roomCounter: number;
}

export interface VirelBreakoutRooms {
    isSupported(): boolean;
    isBreakoutRoom(): boolean;
    isFeatureSupported(feature: string): boolean;
    createBreakoutRoom(name: string): void;
    removeBreakoutRoom(jid: string): void;
    renameBreakoutRoom(jid: string, name: string): void;
    sendParticipantToRoom(participantJid: string, roomJid: string): void;
}

export interface VisitorsMessage {
    from: string;
    nick?: string;
    /** Whether the visitor asks to take part, or takes the request back. */
    on: boolean;
}

export interface VirelRecordingSession {
    getID(): string | undefined;
    getMode(): RecordingMode;
    getStatus(): RecordingStatus | undefined;
    getError(): string | undefined;
    getInitiator(): string | VirelParticipant | undefined;
    getTerminator(): string | VirelParticipant | undefined;
    getLiveStreamViewURL(): string | undefined;
}

export interface SipGatewaySessionState {
    newState: string;
    displayName: string;
    failureReason?: string;
}

export interface SipGatewaySession {
    start(): void;
    stop(): void;
}

/** A running login. Once cancelled it doesn't settle any more. */
export interface CancellablePromise<T> extends Promise<T> {
    cancel(): void;
}

export interface VirelConference extends Emitter<ConferenceEventMap> {
    // Before joining. Names, properties and commands given now go out with the join.
    myUserId(): string;
    getName(): string;
    readonly options: { name: string; config: ConferenceOptions };
    getConnection(): VirelConnection;
    addCommandListener(name: string, handler: (command: ReceivedCommand, id: string) => void): void;
    /** Stays in force: people who join later get its last value. The sender hears it too. */
    sendCommand(name: string, command: Command): void;
    /** Told to those who are here now, the sender included. */
    sendCommandOnce(name: string, command: Command): void;
    removeCommand(name: string): void;
    setDisplayName(name: string | undefined): void;
    setLocalParticipantProperty(name: string, value: unknown): void;
    getLocalParticipantProperty(name: string): string | undefined;
    getLocalTracks(type?: MediaType): VirelTrack[];
    addTrack(track: VirelTrack): Promise<void>;
    removeTrack(track: VirelTrack): Promise<void>;

    /** The same object may join again after a refusal. */
    join(password?: string, replaceParticipant?: boolean): void;
    /** May be called in any state and more than once; always ends with CONFERENCE_LEFT. */
    leave(reason?: string): Promise<void>;
    /** Ends the meeting for everybody. */
    end(): void;
    isEndConferenceSupported(): boolean;
    isJoined(): boolean;
    /** Logs in on the running connection, so that a refused conference may join. */
    authenticateAndUpgradeRole(login: { id: string; password: string }): CancellablePromise<void>;

    readonly room: VirelRoom;
    readonly sessionId: string | undefined;
    getMeetingUniqueId(): string | undefined;
    getRole(): Role;
    isModerator(): boolean;
    isHidden(): boolean;
    isE2EESupported(): boolean;
    isP2PActive(): boolean;
    isStartAudioMuted(): boolean;
    isStartVideoMuted(): boolean;
    getParticipantCount(countHidden?: boolean): number;
    getParticipants(): VirelParticipant[];
    getParticipantById(id: string): VirelParticipant | undefined;
    getSpeakerStats(): Record<string, SpeakerStats>;
    getMetadataHandler(): VirelMetadataHandler;

    lock(password: string): Promise<void>;
    setSubject(subject: string): void;
    setStartMutedPolicy(policy: { audio: boolean; video: boolean }): void;
    grantOwner(id: string): void;
    kickParticipant(id: string, reason?: string): void;
    muteParticipant(id: string, mediaType?: MediaType): void;

    /** These two throw `NO_DATA_CHANNELS` where the deployment has none. */
    setReceiverConstraints(constraints: ReceiverConstraints): void;
    setSenderVideoConstraint(height: number): Promise<void>;
    getReceiverConstraints(): ReceiverConstraints | undefined;
    getSenderVideoConstraint(): number | undefined;

    /** To everybody; the sender hears it too. */
    sendTextMessage(text: string): void;
    sendPrivateTextMessage(id: string, text: string): void;
    /** To one, or with an empty id to all others; never to the sender. */
    sendEndpointMessage(id: string, data: unknown): void;
    /** Without an id to everybody, the sender included (as a message of no participant). */
    sendMessage(data: unknown, id?: string): void;

    isAVModerationSupported(): boolean;
    enableAVModeration(mediaType: MediaType): void;
    disableAVModeration(mediaType: MediaType): void;
    avModerationApprove(mediaType: MediaType, id: string): void;
    avModerationReject(mediaType: MediaType, id: string): void;

    isLobbySupported(): boolean;
    enableLobby(): Promise<void>;
    disableLobby(): void;
    joinLobby(displayName?: string, email?: string): Promise<void>;
    lobbyApproveAccess(id: string | string[]): void;
    lobbyDenyAccess(id: string): void;
    myLobbyUserId(): string | undefined;
    sendLobbyMessage(message: unknown, id?: string): void;
    addLobbyMessageListener(handler: (message: any, senderId: string) => void): void;

    getBreakoutRooms(): VirelBreakoutRooms;

    startRecording(options: { mode: RecordingMode; appData?: string; streamId?: string }): void;
    stopRecording(sessionId: string): void;
    isSIPCallingSupported(): boolean;
    dial(number: string): Promise<void>;
    createVideoSIPGWSession(address: string, displayName: string): SipGatewaySession | Error;
}

export interface VirelRoom {
    readonly locked: boolean;
    /** The room's address. */
    readonly roomjid: string;
    readonly xmpp: { readonly moderator: { logout(callback: (url?: string) => void): void } };
}

export interface VirelMetadataHandler {
    isSupported(): boolean;
    setMetadata(key: string, value: unknown): void;
    getMetadata(): Metadata;
}

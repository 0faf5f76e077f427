import type {
    BreakoutRoomsUpdate,
    Credentials,
    MediaType,
    Metadata,
    ReceivedCommand,
    RecordingMode,
    RecordingStatus,
    Role,
    SipGatewaySessionState,
    VideoType
} from './types';

/*
 * Both sides send JSON texts. A client's frame names what it asks for in `do` and, when it wants an answer, a
 * number in `re`. A frame of the service names its kind in `on` and, for a room's events, the room.
 */

export interface Failure {
    name: string;
    message?: string;
    params?: unknown[];
}

export interface SourceRecord {
    type: MediaType;
    videoType?: VideoType;
    muted: boolean;
    streamId?: string;
}

/** What a participant tells of itself when joining, and what the others learn. */
export interface Presence {
    name?: string;
    properties: Record<string, string>;
    commands: Record<string, ReceivedCommand>;
    sources: Record<string, SourceRecord>;
}

export interface ParticipantRecord extends Presence {
    id: string;
    role: Role;
    status?: string;
    botType?: string;
    hidden?: boolean;
    replacing?: boolean;
    /** Whether its client can exchange media with others directly. */
    hasPeer?: boolean;
    /** Another one each time that they come into the room: what was meant for their last stay is of no use in the next. */
    arrival?: number;
}

export interface ChatRecord {
    from: string;
    name?: string;
    text: string;
    time: number;
}

export interface SpeakerRecord {
    id: string;
    name?: string;
    /** Milliseconds as dominant speaker so far. */
    total: number;
    left: boolean;
}

export interface RecordingRecord {
    id?: string;
    mode: RecordingMode;
    status?: RecordingStatus;
    error?: string;
    initiator?: string;
    terminator?: string;
    viewUrl?: string;
}

export interface LobbyRecord {
    id: string;
    name?: string;
    email?: string;
}

/** Whom moderation names as its cause, by media kind; a kind that isn't there is not moderated. */
export type Moderation = Partial<Record<MediaType, string>>;

type PerMedia = Record<MediaType, boolean>;

/** The answer to a join: the room as it is now. */
export interface RoomSnapshot {
    role: Role;
    meetingId: string;
    createdAt: number;
    participants: ParticipantRecord[];
    speakers: SpeakerRecord[];
    dominant?: string;
    subject: string;
    locked: boolean;
    membersOnly: boolean;
    lobbyId?: string;
    waiting: LobbyRecord[];
    /** As the clients' polls know them. */
    polls: unknown[];
    startedMuted: PerMedia;
    startMutedPolicy: PerMedia;
    unmuteBlocked: PerMedia;
    moderation: Moderation;
    /** Who may unmute nevertheless: a moderator hears of all, everybody else of themselves. */
    approvals: RoomEvents['participantApproval'][];
    metadata: Metadata;
    history: ChatRecord[];
    recordings: RecordingRecord[];
    visitors: number;
    /** Visitors who ask to take part, for a moderator. */
    promotions: RoomEvents['visitorRequest'][];
    dataChannels: boolean;
    breakoutRoom: boolean;
    breakoutRooms?: BreakoutRoomsUpdate;
}

/** What a room tells those who are in it. */
export interface RoomEvents {
    userJoined: { user: ParticipantRecord };
    userLeft: { id: string; replaced?: boolean; by?: string };
    userChanged: { id: string; role?: Role; name?: string; status?: string; botType?: string };
    property: { id: string; name: string; value: string };
    command: { id: string; name: string; command: ReceivedCommand };
    sources: { id: string; sources: Record<string, SourceRecord>; by?: string };
    kicked: { by?: string; replaced?: boolean };
    destroyed: { error: Failure };

    subject: { subject: string };
    locked: { locked: boolean };
    metadata: { metadata: Metadata };
    startMutedPolicy: { policy: PerMedia };
    unmuteBlocked: { blocked: PerMedia };
    dominant: { id: string; previous: string[]; silence: boolean };

    chat: ChatRecord;
    privateChat: { from: string; text: string };
    endpoint: { from: string; data: unknown };
    message: { from?: string; data: unknown };
    signal: { from: string; data: any };
    stats: { from: string; stats: Record<string, unknown> };

    moderation: { type: MediaType; enabled: boolean; by?: string };
    approval: { type: MediaType; approved: boolean };
    participantApproval: { type: MediaType; approved: boolean; id: string };

    membersOnly: { enabled: boolean };
    lobbyJoined: LobbyRecord;
    lobbyUpdated: LobbyRecord;
    lobbyLeft: { id: string };
    lobbyMessage: { from: string; message: unknown };
    admitted: {};
    denied: {};

    breakoutRooms: BreakoutRoomsUpdate;
    moveTo: { to: string };
    visitors: { count: number };
    visitorRequest: { from: string; nick: string; wants: boolean };
    recording: RecordingRecord;
    gateway: SipGatewaySessionState;
    /** Something this participant asked for was refused. */
    refused: { error: Failure };
}

export type RoomFrame = {
    [Name in keyof RoomEvents]: { on: Name; room: string } & RoomEvents[Name];
}[keyof RoomEvents];

export type LineFrame =
    | { on: 'welcome'; id: string; jid: string; key: string; login?: string }
    /** The line goes on; `received` tells how many frames had arrived. */
    | { on: 'resumed'; received: number }
    /** This line isn't accepted. */
    | { on: 'rejected'; error: Failure; credentials?: Credentials }
    | { on: 'answer'; re: number; value?: any; error?: Failure }
    | { on: 'trouble'; error: Failure };

export type ServiceFrame = LineFrame | RoomFrame;

export interface Hello extends Credentials {
    do: 'hello';
    token?: string;
    resume?: { key: string; received: number };
}

/** The close code of a socket whose client goes on by another one. */
export const WILL_RETURN = 4000;

/** In characters. A service hangs up on whoever sends more, so nobody should. */
export const MAX_FRAME = 500_000;

/** In characters, of each kind of thing that a participant tells of itself. A room lets nobody in who brings more. */
export const MAX_RECORD = 50_000;

const KEPT_FRAMES = 2000;
/** In characters. A service holds this much for each client, and sends it at once when a line comes back. */
const KEPT_LENGTH = 3_000_000;

/** The latest frames sent on a line, so that a broken line can go on where it was. */
export class FrameLog {
    private readonly kept: string[] = [];
    private length = 0;
    count = 0;

    add(text: string): void {
        this.count++;
        this.kept.push(text);
        this.length += text.length;
        while (this.kept.length > KEPT_FRAMES || this.length > KEPT_LENGTH) {
            this.length -= this.kept.shift()!.length;
        }
    }

    /** Nothing when frames are asked for that are no longer here. */
    after(received: number): string[] | undefined {
        const start = this.kept.length - (this.count - received);
        return start >= 0 && received <= this.count ? this.kept.slice(start) : undefined;
    }
}

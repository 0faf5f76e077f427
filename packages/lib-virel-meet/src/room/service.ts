/*
 * Turns the JSON texts of clients into calls on rooms and sends the results back as texts. On a
 * new way `greet` takes the texts until a hello succeeds, which opens a line or takes up an
 * earlier one by its key. After that `receive` counts and reads a text, and `perform` handles what
 * concerns the line itself, then entering and leaving, and passes the rest to the room requests
 * for an occupant. Rooms are shared by address and lines by key, and both must be dropped here
 * when they end. Errors thrown on the way become failure frames through `describe`.
 */
import { errors, VirelError } from '../errors';
import type { Failure, Hello, LineFrame, RoomSnapshot } from '../protocol';
import { Brake } from './brake';
import { type Fields, type Given, readFields } from './check';
import { type Identity, Line } from './line';
import type { Meeting } from './meeting';
import { playParticipant } from './played';
import { perform, type RoomRequests, readCommand, readSources, readTexts } from './requests';
import { Room, type RoomHost, type RoomSettings } from './room';

/** The reason that a client gives for leaving one room of a meeting for another. */
const SWITCH_ROOM = 'switch_room';

const HELLO = { token: 'text?', jid: 'text?', password: 'text?', resume: 'record?' } as const;

/** What can be asked from outside of a room. */
const fields = {
    login: { jid: 'text', password: 'text' },
    join: {
        password: 'text?',
        replace: 'flag?',
        hasPeer: 'flag?',
        name: 'name?',
        properties: 'record?',
        commands: 'record?',
        sources: 'record?'
    },
    knock: { name: 'name?', email: 'name?' },
    leave: { reason: 'text?' },
    logout: {},
    /** Asks for nothing but an answer. */
    ping: {},
    bye: {}
} as const satisfies Record<string, Fields>;

interface Answers {
    login: string | undefined;
    join: RoomSnapshot;
    knock: string;
}

/**
 * Derived from `fields`, so a new entry there is typed at once. It still needs its own branch in
 * `RoomService.perform`, or it falls through to the requests for occupants.
 */
type OuterRequests = {
    [Name in keyof typeof fields]: {
        fields: Given<(typeof fields)[Name]>;
        answer: Name extends keyof Answers ? Answers[Name] : undefined;
    };
};

/** Everything that a client may ask the service for, with its fields and its answer. */
export type Requests = OuterRequests & RoomRequests;

export interface RoomServiceOptions {
    now?: () => number;
    newId?: () => string;
    /** Runs something after a while; without it, at once. */
    later?: (milliseconds: number, run: () => void) => void;
    /** How a room starts, by its name. */
    settingsFor?: (name: string) => RoomSettings;
    /** Says who somebody is; a thrown `VirelError` refuses the connection. Anybody may come when absent. */
    identify?: (credentials: { token?: string; jid?: string; password?: string; address?: string }) => Identity;
    /** Told of faults in the service itself; the one who caused it hears a general error. */
    onFault?: (error: unknown) => void;
}

/** One client at the service: texts in, texts out. */
export interface Caller {
    receive(text: string): void;
    /** The way to the client broke; what happens meanwhile is kept for it. */
    lost(): void;
    /** It won't come back. Nothing happens when it already has, on another way. */
    close(): void;
}

/**
 * The first eight characters of a UUID are the hex digits before its first dash, 32 random bits.
 */
function randomId(): string {
    return globalThis.crypto.randomUUID().slice(0, 8);
}

/**
 * Every room of a deployment, with all its rules, and no input or output of its own: a host gives it the texts
 * that clients send and takes the texts for them.
 */
export class RoomService {
    private readonly rooms = new Map<string, Room>();
    /**
     * By the key that a client shows to resume. A line stays here while its way is broken, until
     * `hangUp`.
     */
    private readonly lines = new Map<string, Line>();
    private readonly host: RoomHost;

    constructor(private readonly options: RoomServiceOptions = {}) {
        // Without `later` the delay is ignored and the callback has run before the call returns.
        const { now = Date.now, newId = randomId, later = (_milliseconds, run) => run() } = options;
        this.host = {
            brake: new Brake(),
            now,
            newId,
            later,
            removeRoom: room => {
                // Another meeting may have begun at this address.
                if (this.rooms.get(room.jid) === room) {
                    this.rooms.delete(room.jid);
                }
            },
            // Puts the room at its address without looking for one that is there already, so
            // callers such as `enter` look first. `this.host` is read only when the function runs,
            // by which time it is set.
            openRoom: (jid, settings, meeting) => {
                const room = new Room(this.host, jid, settings, meeting);
                this.rooms.set(jid, room);
                if (settings.speaker) {
                    playParticipant(room, { name: settings.speaker });
                }
                return room;
            }
        };
    }

    /** Whoever guesses passwords is slowed down with everybody at the same network address. */
    connect(send: (text: string) => void, address?: string): Caller {
        // Stays unset after a refused hello, so the client may try another on the same way.
        let line: Line | undefined;
        // A new function for each way, even when a host passes the same `send` twice. Comparing it
        // with the line's output tells the current way from one that was replaced.
        const output = (text: string) => send(text);
        return {
            receive: text => {
                if (!line) {
                    line = this.greet(text, output, address);
                } else if (line.lastOutput === output) {
                    // What still comes on a way that was given up comes once more on the next one.
                    this.receive(line, text);
                }
            },
            // Only the way in use may clear the output; a late loss of an old way must not cut off
            // the new one. The line stays in `lines`, ready to be resumed.
            lost: () => {
                if (line?.output === output) {
                    line.output = undefined;
                }
            },
            close: () => {
                // `lost` may have cleared `output` already, so the last one is compared.
                if (line?.lastOutput === output) {
                    this.hangUp(line);
                }
            }
        };
    }

    /** The rooms that are open now, for switches and tests. */
    getRooms(): Room[] {
        return [...this.rooms.values()];
    }

    /**
     * Takes the full address or the part before "@". When two domains share that part, the first
     * match in the map is given.
     */
    getRoom(name: string): Room | undefined {
        return this.getRooms().find(({ jid }) => jid === name || jid.split('@')[0] === name);
    }

    private greet(text: string, output: (text: string) => void, address?: string): Line | undefined {
        const answer = (frame: LineFrame) => output(JSON.stringify(frame));
        let hello: Hello | undefined;
        try {
            const { do: what, ...frame } = parse(text);
            if (what !== 'hello') {
                throw new VirelError(errors.connection.OTHER_ERROR, 'Say hello first');
            }
            hello = readFields(frame, HELLO) as Hello;
            // A resume goes first: token, jid and password in the same hello are then not looked
            // at.
            return hello.resume ? this.resume(hello.resume, output) : this.open(hello, output, address);
        } catch (error) {
            // Undefined when the text failed before its fields were read; `JSON.stringify` then
            // leaves the member out.
            const credentials = hello && { jid: hello.jid, password: hello.password };
            answer({ on: 'rejected', error: this.describe(error), credentials });
            return undefined;
        }
    }

    private open(hello: Hello, output: (text: string) => void, address?: string): Line {
        // Comes before anything is stored, so a refused client leaves no line behind.
        const identity = this.identify(hello, address);
        const id = this.host.newId();
        // Without a user the id stands on both sides: id "1f0c22ab" gives an address that begins
        // and ends with "1f0c22ab".
        const jid = `${identity.user ?? id}@quorvane.local/${id}`;
        const line = new Line(id, jid, this.host.newId() + this.host.newId(), identity, address);
        this.lines.set(line.key, line);
        output(JSON.stringify({ on: 'welcome', id, jid, key: line.key, login: identity.user } satisfies LineFrame));
        line.connect(output);
        return line;
    }

    private identify({ jid, password, token }: Partial<Hello>, address: string | undefined): Identity {
        return this.options.identify?.({ jid, password, token, address }) ?? {};
    }

    private resume({ key, received }: NonNullable<Hello['resume']>, output: (text: string) => void): Line {
        const line = this.lines.get(key);
        const missed = line?.sent.after(received);
        // An empty list is truthy, so a client that missed nothing still resumes. An unknown key
        // gets the same refusal as texts that can't be supplied any more.
        if (!line || !missed) {
            throw new VirelError(errors.connection.CONNECTION_DROPPED_ERROR, 'item-not-found');
        }
        // The order matters: first the count of the client's texts that arrived here, then what it
        // missed, and only then is the line connected, so that newer texts follow older ones.
        output(JSON.stringify({ on: 'resumed', received: line.received } satisfies LineFrame));
        for (const text of missed) {
            output(text);
        }
        line.connect(output);
        return line;
    }

    private hangUp(line: Line): void {
        line.output = undefined;
        this.lines.delete(line.key);
        // `meetings` builds a new array, so rooms may be removed during the loop.
        for (const meeting of this.meetings) {
            meeting.remove(line.id);
        }
    }

    /**
     * Breakout rooms are passed over, since they belong to the meeting of a main room, which would
     * otherwise come up twice.
     */
    private get meetings(): Meeting[] {
        return this.getRooms().flatMap(room => (room.isBreakout ? [] : room.meeting));
    }

    private receive(line: Line, text: string): void {
        // Counted before parsing, so a broken text counts too. `resume` reports this number, and
        // the client's own count has to match it.
        line.received++;
        let re: number | undefined;
        let roomJid: string | undefined;
        try {
            const frame = parse(text);
            // Read ahead of the room and on its own: when the room field is bad, `re` is already
            // set and the error still reaches the request that caused it.
            ({ re } = readFields(frame, { re: 'number?' }));
            ({ room: roomJid } = readFields(frame, { room: 'text?' }));
            const value = this.perform(line, String(frame.do), roomJid, frame);
            // Compared with undefined, since 0 is a number like others and must get its answer.
            if (re !== undefined) {
                line.answer({ on: 'answer', re, value });
            }
        } catch (thrown) {
            const error = this.describe(thrown);
            if (re !== undefined) {
                line.answer({ on: 'answer', re, error });
            } else if (roomJid) {
                line.send(JSON.stringify({ on: 'refused', room: roomJid, error }));
            } else {
                line.answer({ on: 'trouble', error });
            }
        }
    }

    private perform(line: Line, what: string, jid: string | undefined, frame: Record<string, unknown>): unknown {
        if (what === 'bye') {
            return this.hangUp(line);
        }
        if (what === 'ping') {
            return undefined;
        }
        if (what === 'login') {
            // Assigned only once `identify` has returned, so a refused login leaves the former
            // identity in place.
            line.identity = this.identify(readFields(frame, fields.login), line.address);
            for (const meeting of this.meetings) {
                meeting.upgrade(line);
            }
            return line.identity.user;
        }
        if (what === 'logout') {
            line.identity = {};
            return undefined;
        }
        if (!jid) {
            throw new VirelError(errors.connection.OTHER_ERROR, `"${what}" needs a room`);
        }
        if (what === 'join') {
            return this.join(line, jid, frame);
        }
        const room = this.rooms.get(jid);
        if (what === 'leave') {
            const { reason } = readFields(frame, fields.leave);
            // Leaving a room that is gone already is no error.
            return room?.meeting.leave(line, room, reason === SWITCH_ROOM);
        }
        if (what === 'knock') {
            const { name, email } = readFields(frame, fields.knock);
            return this.enter(line, jid, opened => opened.lobby.knock(line, name, email));
        }
        // Somebody who waits in the lobby is no occupant yet and would be refused below. Occupants
        // who send the same request pass on to the room requests.
        if (what === 'lobbyMessage' && room?.lobby.isWaiting(line.id)) {
            const { message, to } = readFields(frame, { message: 'any', to: 'text?' });
            return room.lobby.send(`lobby-${line.id}`, message, to);
        }
        // `existing` throws when there is no room, which is what makes `room!` below hold.
        const self = this.existing(room).occupants.get(line.id);
        if (!self) {
            throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'You are not in this meeting');
        }
        return perform(what, room!, self, frame);
    }

    private existing(room: Room | undefined): Room {
        if (!room) {
            throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'There is no such meeting');
        }
        return room;
    }

    private join(line: Line, jid: string, frame: Record<string, unknown>) {
        const { properties, commands, sources, ...plain } = readFields(frame, fields.join);
        // Commands are read before `enter`, so a malformed one is refused before a room opens or
        // another meeting is given up. A null command is read as an empty one.
        const texts = Object.entries(commands ?? {}).map(([each, command]) => [each, readCommand(command ?? {})]);
        return this.enter(line, jid, room =>
            room.join(line, {
                ...plain,
                properties: readTexts(properties),
                commands: Object.fromEntries(texts),
                sources: readSources(sources ?? {})
            })
        );
    }

    /** Opens the room when nobody is there yet, and closes it again when nobody could come in. */
    private enter<T>(line: Line, jid: string, come: (room: Room) => T): T {
        const [node, domain] = jid.split('@');
        if (!node || !domain) {
            throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'This is not a room address');
        }
        // A breakout room can be entered only while it is open. Without this check a late client
        // would open a new main room at its address.
        if (!this.rooms.has(jid) && domain.startsWith('breakout.')) {
            throw new VirelError(errors.conference.CONNECTION_ERROR, undefined, 'This breakout room is closed');
        }
        const room = this.rooms.get(jid) ?? this.host.openRoom(jid, this.options.settingsFor?.(node) ?? {});
        // Runs before `come`, so other meetings are given up even when this room then refuses.
        // Rooms of the same meeting are spared, as when moving to a breakout room.
        for (const meeting of this.meetings) {
            if (meeting !== room.meeting) {
                meeting.giveUp(line);
            }
        }
        try {
            return come(room);
        } finally {
            // Runs after a refusal too. `come` must do its work synchronously, or the room would
            // be checked before anybody is in it.
            room.meeting.closeIfEmpty();
        }
    }

    private describe(error: unknown): Failure {
        if (error instanceof VirelError) {
            return { name: error.name, message: error.message, params: error.params };
        }
        this.options.onFault?.(error);
        return { name: errors.connection.OTHER_ERROR, message: 'The service failed' };
    }
}

function parse(text: string): Record<string, unknown> {
    let frame: unknown;
    try {
        frame = JSON.parse(text);
    } catch {
        // Broken JSON gets the same refusal as JSON that isn't an object, such as `5`, `null` or
        // `[]`.
        frame = undefined;
    }
    if (typeof frame !== 'object' || frame === null || Array.isArray(frame)) {
        throw new VirelError(errors.connection.OTHER_ERROR, 'This is not a frame');
    }
    return frame as Record<string, unknown>;
}

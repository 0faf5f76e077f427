/*
 * Keeps one session with the meeting service alive across wires that break. A wire is opened and
 * greeted, and 'welcome' starts the session. When the wire is lost, a new one resumes the session
 * with its key, and both sides tell how many frames they received, so the missing ones can be sent
 * again. Requests get a number under which their answer finds the waiting promise; other frames go
 * to the conference of their room. After `end` the connection stays silent.
 */
import { errors, VirelError } from '../errors';
import { type ConnectionEventMap, events } from '../events';
import { type Failure, FrameLog, MAX_FRAME, type RoomFrame, type ServiceFrame } from '../protocol';
import type { Requests } from '../room/service';
import type {
    ConferenceOptions,
    ConnectionOptions,
    RoomName,
    VirelConnection as VirelConnectionContract
} from '../types';
import { getBackends, type Wire } from './backends';
import { Conference } from './conference';
import { Emitter } from './emitter';
import { getLogger } from './logger';

/**
 * Milliseconds before each counted attempt, picked by `attempts`. The nine waits add up to 26.7
 * seconds; a tenth finds no delay, and the connection fails.
 */
const RETRY_DELAYS = [200, 500, 1000, 2000, 3000, 5000, 5000, 5000, 5000];
/** How long a service may take to open the line and greet. */
const GREETING_TIMEOUT = 20_000;
/** A network can die without a word, so the service is asked to say something. A full line may take long to answer. */
const PING_INTERVAL = 3000;
/**
 * Three ping intervals, so a single late answer doesn't break the line.
 */
const SILENCE_TIMEOUT = 9000;
const { CONNECTION_DISCONNECTED, CONNECTION_ESTABLISHED, CONNECTION_FAILED } = events.connection;

const logger = getLogger('connection');
/**
 * Connections between `connect` and `end`, so that `networkChanged` reaches them.
 */
const alive = new Set<VirelConnection>();

/** The phone knows first: nobody waits for an answer without a network, nor for the next attempt when it is back. */
export function networkChanged(isOnline: boolean): void {
    for (const connection of alive) {
        if (isOnline) {
            connection.retryNow();
        } else {
            connection.breakOff();
        }
    }
}

interface Question {
    resolve(value: any): void;
    reject(error: Error): void;
}

/**
 * 'connecting' has no session yet and fails on the first loss; 'interrupted' has one and tries to
 * resume it.
 */
type State = 'new' | 'connecting' | 'open' | 'interrupted' | 'closed';

export class VirelConnection extends Emitter<ConnectionEventMap> implements VirelConnectionContract {
    id = '';
    login: string | undefined;
    private state: State = 'new';
    private jid: string | undefined;
    private key = '';
    private wire: Wire | undefined;
    /**
     * Frames that were told to the service, kept because a broken line may have swallowed them.
     */
    private readonly sent = new FrameLog();
    /**
     * Counts the frames of this session without the greetings. The service relies on it when
     * resuming, so a frame counted wrongly would be lost or come twice.
     */
    private received = 0;
    private attempts = 0;
    private retryTimer: ReturnType<typeof setTimeout> | undefined;
    private greetingTimer: ReturnType<typeof setTimeout> | undefined;
    private pingTimer: ReturnType<typeof setInterval> | undefined;
    private lastHeard = 0;
    private openedAt = 0;
    private readonly questions = new Map<number, Question>();
    private lastQuestion = 0;
    private readonly conferences = new Map<string, Conference>();
    private credentials: { id?: string; password?: string } = {};

    constructor(private readonly options: ConnectionOptions) {
        super();
    }

    /**
     * An interrupted line counts as open: what is said meanwhile is logged and follows once the
     * session is resumed.
     */
    get isOpen(): boolean {
        return this.state === 'open' || this.state === 'interrupted';
    }

    getJid(): string | undefined {
        return this.jid;
    }

    connect(login: { id?: string; password?: string } = {}): void {
        this.credentials = login;
        this.state = 'connecting';
        alive.add(this);
        this.openWire();
    }

    private openWire(): void {
        const { hosts, websocket, bosh } = this.options;
        const url = websocket ?? bosh ?? `wss://${hosts?.domain}/meeting/socket`;
        // Covers opening and greeting together; only 'welcome' or 'resumed' stops it, through
        // `keepAsking`.
        this.greetingTimer = setTimeout(() => this.giveWireUp(), GREETING_TIMEOUT);
        try {
            this.wire = getBackends().transport.open(url, {
                opened: () => this.greet(),
                received: text => this.read(text),
                closed: () => this.lost()
            });
        } catch (error) {
            logger.warn('The address of the service is not usable', error);
            // On a later turn, so that CONNECTION_FAILED isn't emitted while `connect` is still
            // running.
            setTimeout(() => this.fail(errors.connection.SERVER_ERROR, 'The meeting service has no valid address'), 0);
        }
    }

    private giveWireUp(): void {
        this.wire?.close(true);
        // A wire that was closed from this side doesn't call `closed`, so the loss has to be
        // handled here.
        this.lost();
    }

    breakOff(): void {
        // In the other states a greeting or retry timer is already at work.
        if (this.state === 'open') {
            this.giveWireUp();
        }
    }

    private keepAsking(): void {
        clearTimeout(this.greetingTimer);
        let lastTick = Date.now();
        this.openedAt = lastTick;
        this.pingTimer = setInterval(() => {
            const now = Date.now();
            // A phone runs no timers while the app is in the background: nobody has asked since.
            if (now - lastTick > 2 * PING_INTERVAL) {
                this.lastHeard = now;
            }
            lastTick = now;
            if (now - this.lastHeard > SILENCE_TIMEOUT) {
                this.breakOff();
            } else {
                // The answer itself is not needed: any frame that arrives sets `lastHeard`. The
                // rejection on `end` is ignored.
                this.ask('ping', undefined, {}).catch(() => undefined);
            }
        }, PING_INTERVAL);
    }

    private greet(): void {
        const { id: jid, password } = this.credentials;
        // Goes straight to the wire and not into `sent`, because a greeting belongs to one wire
        // and must not be repeated on the next.
        const hello =
            this.state === 'interrupted'
                ? { do: 'hello', resume: { key: this.key, received: this.received } }
                : { do: 'hello', token: this.options.token, jid, password };
        this.wire?.send(JSON.stringify(hello));
    }

    private read(text: string): void {
        // A wire that is being closed may still bring something.
        if (this.state === 'closed') {
            return;
        }
        // Covers the handlers as well as the parsing, so one failing frame is logged and the line
        // goes on.
        try {
            this.receive(JSON.parse(text));
        } catch (error) {
            logger.error('The service sent something unusable', error);
        }
    }

    /**
     * The three greetings return early and are not counted: after 'welcome', an answer and a room
     * frame, `received` is 2.
     */
    private receive(frame: ServiceFrame): void {
        this.lastHeard = Date.now();
        switch (frame.on) {
            case 'welcome':
                ({ id: this.id, jid: this.jid, key: this.key, login: this.login } = frame);
                this.state = 'open';
                this.keepAsking();
                this.emit(CONNECTION_ESTABLISHED, this.id);
                return;
            case 'resumed':
                this.state = 'open';
                this.attempts = 0;
                this.keepAsking();
                // Old frames go first, before the conferences tell their listeners, so whatever
                // those send in reaction keeps its place behind them.
                for (const text of this.sent.after(frame.received) ?? []) {
                    this.wire?.send(text);
                }
                for (const conference of this.conferences.values()) {
                    conference.lineRestored();
                }
                return;
            case 'rejected':
                this.fail(frame.error.name, frame.error.message, frame.credentials);
                return;
        }
        // Counted before it is handled, so a frame whose handler throws isn't asked for again.
        this.received++;
        if (frame.on === 'answer') {
            this.settle(frame);
        } else if (frame.on === 'trouble') {
            logger.error('The service did not understand', frame.error);
        } else {
            this.conferences.get(frame.room)?.receive(frame as RoomFrame);
        }
    }

    /**
     * The question is removed first, so it settles once; an answer to an unknown number is
     * ignored.
     */
    private settle({ re, value, error }: { re: number; value?: unknown; error?: Failure }): void {
        const question = this.questions.get(re);
        this.questions.delete(re);
        if (error) {
            question?.reject(new VirelError(error.name, error.message, ...(error.params ?? [])));
        } else {
            question?.resolve(value);
        }
    }

    /** Says something to the service; while the line is broken, as soon as it is back. */
    tell<Name extends keyof Requests>(
        what: Name,
        room: string | undefined,
        fields: Requests[Name]['fields'],
        re?: number
    ): void {
        if (!this.isOpen) {
            return;
        }
        // `fields` comes first, so it can't override the kind, room or number. Undefined ones
        // vanish from the text.
        const text = JSON.stringify({ ...fields, do: what, room, re });
        if (text.length > MAX_FRAME) {
            // An oversized frame is not logged, since it would be sent again on each resume. A
            // question is rejected, and a room hears a refusal as if from the service.
            const error = { name: errors.conference.NOT_ALLOWED_ERROR, message: 'This is too much to send at once' };
            if (re !== undefined) {
                this.settle({ re, error });
            } else if (room) {
                this.conferences.get(room)?.receive({ on: 'refused', room, error });
            }
            return;
        }
        // Logged even when the line is open, because it may break before the frame arrives.
        this.sent.add(text);
        if (this.state === 'open') {
            this.wire?.send(text);
        }
    }

    ask<Name extends keyof Requests>(
        what: Name,
        room: string | undefined,
        fields: Requests[Name]['fields']
    ): Promise<Requests[Name]['answer']> {
        if (!this.isOpen) {
            return Promise.reject(new VirelError(errors.conference.CONNECTION_ERROR, 'There is no connection'));
        }
        const re = ++this.lastQuestion;
        return new Promise((resolve, reject) => {
            // Must be registered before `tell`, which settles it within the same call when the
            // text is too long.
            this.questions.set(re, { resolve, reject });
            this.tell(what, room, fields, re);
        });
    }

    /**
     * A first connection that fails is not retried. A line that was open for more than 3 seconds
     * is reopened at once without counting; one that was shorter, or a failed resume, waits for
     * the next delay: 200 ms, then 500 ms and so on until a resume succeeds.
     */
    private lost(): void {
        this.clearTimers();
        if (this.state === 'connecting') {
            this.fail(errors.connection.SERVER_ERROR, 'The meeting service cannot be reached');
            return;
        }
        if (!this.isOpen) {
            return;
        }
        if (this.state === 'open') {
            this.state = 'interrupted';
            for (const conference of this.conferences.values()) {
                conference.lineInterrupted();
            }
            // At once, since timers may rest; but not where the service closes each line that it has opened.
            if (Date.now() - this.openedAt > PING_INTERVAL) {
                this.openWire();
                return;
            }
        }
        const delay = RETRY_DELAYS[this.attempts];
        if (delay === undefined) {
            this.fail(errors.connection.CONNECTION_DROPPED_ERROR, 'The connection was lost');
            return;
        }
        this.retryTimer = setTimeout(() => {
            // Only these count, so that nobody is given up in the background.
            this.attempts++;
            this.retryNow();
        }, delay);
    }

    /**
     * Clears the timers and closes the old wire first, so a waiting retry can't open a second one
     * beside it.
     */
    retryNow(): void {
        if (this.state === 'connecting' || this.state === 'interrupted') {
            this.clearTimers();
            this.wire?.close(true);
            this.openWire();
        }
    }

    private clearTimers(): void {
        clearTimeout(this.greetingTimer);
        clearTimeout(this.retryTimer);
        clearInterval(this.pingTimer);
        this.retryTimer = undefined;
    }

    private fail(name: string, message?: string, credentials?: { jid?: string; password?: string }): void {
        // Several paths can end here for the same loss; only the first one is reported.
        if (this.state === 'closed') {
            return;
        }
        this.end();
        this.emit(CONNECTION_FAILED, name, message, credentials);
    }

    /**
     * Rejects the open questions, so no caller waits forever for an answer that can't come. The
     * state changes first, so whoever asks again is turned away.
     */
    private end(): void {
        this.state = 'closed';
        alive.delete(this);
        this.clearTimers();
        this.wire?.close();
        for (const { reject } of this.questions.values()) {
            reject(new VirelError(errors.conference.CONNECTION_ERROR, 'The connection ended'));
        }
        this.questions.clear();
    }

    async disconnect(): Promise<void> {
        // Conferences leave while the line still works, each for two seconds at most.
        await Promise.all([...this.conferences.values()].map(conference => conference.leave()));
        // The connection may have failed during that wait and has then been reported already.
        if (this.state === 'closed' || this.state === 'new') {
            return;
        }
        // Has to come before `end`, after which `tell` sends nothing.
        this.tell('bye', undefined, {});
        this.end();
        this.emit(CONNECTION_DISCONNECTED);
    }

    initVirelConference(room: RoomName, options: ConferenceOptions = {}): Conference {
        const domain = typeof room === 'string' ? undefined : room.domain;
        const { muc, domain: host = 'localhost' } = this.options.hosts ?? {};
        const jid = `${String(room)}@${domain ?? muc ?? `conference.${host}`}`;
        const conference = new Conference(this, String(room), jid, options);
        // Frames are delivered by jid, so a second conference for the same room takes the place of
        // the first.
        this.conferences.set(jid, conference);
        return conference;
    }
}

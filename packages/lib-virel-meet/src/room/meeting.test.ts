/*
 * Plays random but repeatable meetings against a `RoomService` on a fake clock and compares the
 * service with a small model of who belongs where. In a step either time passes or one person
 * acts; requests go out through `ask`, and the model in `places`, `waiting`, `password` and
 * `hasLobby` is then changed as the service should have changed itself. `check` ends the step by
 * describing both sides in the same words. The answers must arrive while `receive` runs, because
 * the model reads them at once. A failure is thrown again with its seed and the steps that led to
 * it.
 */
import { expect, test } from 'vitest';

import { type Caller, RoomService, type RoomSettings } from './index';

/**
 * The seeds run from here upwards, 1 to 100. To replay one failure, put the reported seed here and
 * set `MEETINGS` to 1.
 */
const SEED = 1;
const MEETINGS = 100;
const STEPS = 80;
const MAIN = 'daily@conference.test';
/**
 * Must equal `WAY_MS` in meeting.ts. Otherwise model and service drop somebody on the way at
 * different moments, and `check` fails after a wait.
 */
const WAY_MS = 30_000;

/** The same numbers for the same seed, on every machine. */
function makeRandom(seed: number) {
    let state = seed;
    return () => {
        // `| 0` keeps the state a 32-bit integer, so that the sum wraps round instead of growing.
        state = (state + 0x6d2b79f5) | 0;
        let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
        mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
        // `>>> 0` makes the number unsigned, so the result is at least 0 and below 1. `pick`
        // relies on that to stay inside its list.
        return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
    };
}

/**
 * The object itself is the key in `places` and `waiting`, so it outlives a connection, while
 * `caller`, `id` and `heard` are replaced by `hangUp`.
 */
interface Person {
    name: string;
    isHonest: boolean;
    caller: Caller;
    id: string;
    heard: any[];
}

/** Where somebody who belongs to the meeting is; on the way there is no room, and an end to it. */
interface Place {
    room?: string;
    /**
     * Infinity while they are in a room, so that `wait` never expires them there.
     */
    until: number;
    /**
     * False after being let in from the lobby: such a person doesn't count towards `maxUsers` yet
     * and has to enter the main room first.
     */
    hasBeenIn: boolean;
}

/** What only moderators may do, and what follows from it. */
type Command = [what: string, fields: object, done: () => void];

/** Plays one address for a while, and keeps its own account of who belongs to the meeting there. */
class Play {
    readonly steps: string[] = [];
    private readonly random: () => number;
    private now = 0;
    private lastId = 0;
    /**
     * What the service wants to run later. Only `wait` runs it, so no real time passes.
     */
    private timers: { at: number; run: () => void }[] = [];
    private readonly settings: RoomSettings;
    private readonly service: RoomService;
    private readonly people: Person[];
    private readonly places = new Map<Person, Place>();
    private readonly waiting = new Set<Person>();
    private password: string | undefined;
    private hasLobby = false;

    constructor(seed: number) {
        this.random = makeRandom(seed);
        // The empty settings stand twice, so two of five meetings start without any restriction.
        // `random` has to be set before this.
        this.settings = this.pick([{}, {}, { lobby: true }, { password: 'door' }, { maxUsers: 3 }]);
        this.service = new RoomService({
            now: () => this.now,
            newId: () => `id${++this.lastId}`,
            later: (milliseconds, run) => this.timers.push({ at: this.now + milliseconds, run }),
            settingsFor: name => (name === 'daily' ? this.settings : {}),
            onFault: error => {
                throw error;
            }
        });
        this.people = ['Anna', 'Ben', 'Mallory', 'Trudy'].map((name, at) => this.connect(name, at < 2));
    }

    private pick<T>(list: readonly T[]): T {
        // With five entries and 0.5 drawn, this takes index 2.
        return list[Math.floor(this.random() * list.length)];
    }

    private connect(name: string, isHonest: boolean): Person {
        const heard: any[] = [];
        const caller = this.service.connect(text => heard.push(JSON.parse(text)), `address of ${name}`);
        caller.receive('{"do":"hello"}');
        // The first text heard has to be the reply to the greeting, since the id is read from it
        // right away.
        return { name, isHonest, caller, id: heard[0].id, heard };
    }

    /** Asks for something; true unless it was refused. */
    private ask(person: Person, what: string, room: string, fields: object = {}): boolean {
        // Noted before the request is sent, so that a request which throws is still the last step
        // in the report.
        this.steps.push(`${person.name}: ${what} ${room.split('@')[0]} ${JSON.stringify(fields)}`);
        person.caller.receive(JSON.stringify({ ...fields, do: what, room, re: 1 }));
        // Every request carries the same `re`, so the newest answer is taken as the one to this
        // request.
        return !person.heard.findLast(({ on }) => on === 'answer').error;
    }

    private get rooms(): string[] {
        return this.service.getRooms().map(({ jid }) => jid);
    }

    private get sideRooms(): string[] {
        return this.rooms.filter(jid => jid.includes('@breakout.'));
    }

    /**
     * Sees only people in a room. A moderator who is on the way between two rooms doesn't count
     * here.
     */
    private moderates({ id }: Person): boolean {
        return this.service
            .getRooms()
            .some(({ people }) => people.some(each => each.id === id && each.role === 'moderator'));
    }

    // ---- What people do

    private join(person: Person, room: string, password?: string): void {
        const place = this.places.get(person);
        // Nobody belongs to the meeting, so this join would begin a new one, and locks set during
        // the last one are forgotten.
        if (!this.places.size) {
            this.password = this.settings.password;
            this.hasLobby = Boolean(this.settings.lobby);
        }
        // The first comer passes a lobby but not a password.
        const isOpen = !this.password && (!this.hasLobby || !this.places.size);
        const hasLeave = Boolean(place) || isOpen || (this.password !== undefined && password === this.password);
        // Whoever is between two rooms keeps their seat. With `maxUsers` 3, two people inside and
        // one on the way make 3, so a stranger is refused, while the one on the way returns
        // through `hasBeenIn`.
        const taken = [...this.places.values()].filter(({ hasBeenIn }) => hasBeenIn).length;
        const mayCome = place?.hasBeenIn || (room === MAIN && hasLeave && taken < (this.settings.maxUsers ?? Infinity));

        expect(this.ask(person, 'join', room, { password }), `${person.name} comes in`).toBe(Boolean(mayCome));
        if (mayCome) {
            // A newcomer may moderate only an empty meeting. Whoever was let in is exempt, because
            // they may have been promoted on the way when the last moderator left.
            if (!place && this.places.size && this.moderates(person)) {
                expect.fail(`${person.name} is taken for the first`);
            }
            this.places.set(person, { room, until: Infinity, hasBeenIn: true });
            this.waiting.delete(person);
        }
    }

    private knock(person: Person): void {
        const moderators = this.people.filter(each => this.moderates(each));
        // Read before the request: a second knock has to be heard as an update, not as another
        // arrival.
        const isKnown = this.waiting.has(person);
        // Marks where each moderator's news ends now, so that an earlier knock can't satisfy the
        // expectation below.
        const before = moderators.map(({ heard }) => heard.length);
        this.ask(person, 'knock', MAIN, { name: person.name });
        if (!this.places.size || !this.hasLobby || this.places.has(person)) {
            return;
        }
        this.waiting.add(person);
        for (const [at, { heard, name }] of moderators.entries()) {
            const news = heard.slice(before[at]).map(({ on }) => on);
            expect(news, `${name} hears who knocks`).toContain(isKnown ? 'lobbyUpdated' : 'lobbyJoined');
        }
    }

    private leave(person: Person, room: string, reason?: string): void {
        const place = this.places.get(person);
        this.ask(person, 'leave', room, { reason });
        this.waiting.delete(person);
        // Only somebody who really is in this room can be on the way from it. The same request
        // from a person already on the way ends their membership, and one that names a room where
        // they aren't changes nothing.
        if (place?.room === room && reason) {
            this.places.set(person, { until: this.now + WAY_MS, hasBeenIn: true });
        } else if (place && (!place.room || place.room === room)) {
            this.places.delete(person);
        }
    }

    private hangUp(person: Person): void {
        this.steps.push(`${person.name}: hangs up`);
        person.caller.close();
        this.places.delete(person);
        this.waiting.delete(person);
        // The new connection has a new id, which makes them a stranger to the service, while the
        // model goes on with the same object.
        Object.assign(person, this.connect(person.name, person.isHonest));
    }

    private visitOther(person: Person): void {
        this.ask(person, 'join', 'other@conference.test');
        this.ask(person, 'leave', 'other@conference.test');
        // Going to another meeting gives up the way into this one, but not a place in one of its
        // rooms.
        if (!this.places.get(person)?.room) {
            this.places.delete(person);
        }
    }

    /**
     * Whoever misbehaves never gives the right password, so the model needs no count of wrong
     * tries.
     */
    private guess(person: Person): void {
        for (let at = 0; at < 11; at++) {
            this.join(person, MAIN, 'wrong');
        }
    }

    private letIn(people: Iterable<Person>): void {
        for (const person of people) {
            this.waiting.delete(person);
            this.places.set(person, { until: this.now + WAY_MS, hasBeenIn: false });
        }
    }

    /** Whatever only moderators may do, by anybody. */
    private command(person: Person): void {
        const from = this.places.get(person)?.room ?? MAIN;
        const other = this.pick(this.people.filter(each => each !== person));
        const password = this.pick(['', 'secret']);
        const enabled = this.random() < 0.7;
        const everybody = this.people.map(({ id }) => `lobby-${id}`);
        // Each entry carries its effect on the model, which is applied only if the command was
        // allowed. Admitting everybody is weighted by those who wait: with two waiting and no side
        // rooms it fills 8 of 14 entries, or of 15 when `end` is among them.
        const [what, fields, done] = this.pick<Command>([
            [
                'lock',
                { password },
                () => {
                    this.password = password || undefined;
                }
            ],
            [
                'setLobby',
                { enabled },
                () => {
                    this.hasLobby = enabled;
                    // Without a lobby those who wait may come in, unless a password still holds
                    // them back; then they are only forgotten.
                    if (!enabled && !this.password) {
                        this.letIn([...this.waiting]);
                    }
                    if (!enabled) {
                        this.waiting.clear();
                    }
                }
            ],
            ...Array<Command>(this.waiting.size * 4).fill([
                'admit',
                { ids: everybody },
                () => this.letIn([...this.waiting])
            ]),
            ['admit', { ids: [`lobby-${other.id}`] }, () => this.letIn(this.waiting.has(other) ? [other] : [])],
            ['deny', { id: `lobby-${other.id}` }, () => this.waiting.delete(other)],
            ['createBreakout', { name: 'Quiet' }, () => {}],
            ...this.sideRooms.map((jid): Command => ['removeBreakout', { jid }, () => {}]),
            [
                'kick',
                { id: other.id },
                () => {
                    this.places.delete(other);
                    this.waiting.delete(other);
                }
            ],
            ...(this.random() < 0.1 ? [['end', {}, () => this.places.clear()] as Command] : [])
        ]);
        // Has to be read before the request, since after a successful `end` nobody moderates any
        // more.
        const may = this.moderates(person);
        expect(this.ask(person, what, from, fields), `${person.name} may ${what}`).toBe(may);
        if (may) {
            done();
        }
    }

    private wait(): void {
        // The last choice is longer than `WAY_MS`, so a single wait can end somebody's way.
        const until = this.now + this.pick([1000, 10_000, 10_000, 31_000]);
        this.steps.push(`${(until - this.now) / 1000} s pass`);
        for (;;) {
            // Looked up anew each time, because a timer may add others that are due within the
            // same wait. The earliest goes first.
            const [next] = this.timers.filter(({ at }) => at <= until).toSorted((a, b) => a.at - b.at);
            if (!next) {
                break;
            }
            this.timers.splice(this.timers.indexOf(next), 1);
            // The clock stands at the timer's own moment while it runs, so whatever it schedules
            // is counted from there.
            this.now = next.at;
            next.run();
        }
        this.now = until;
        for (const [person, place] of this.places) {
            // Includes the exact moment, as the timers above do: leaving at 0 and waiting three
            // times 10 s ends the way at 30 s.
            if (place.until <= until) {
                this.places.delete(person);
            }
        }
    }

    /** As the client that we ship does. */
    private behave(person: Person): void {
        const place = this.places.get(person);
        if (place && !place.room) {
            this.join(person, place.hasBeenIn ? this.pick([MAIN, ...this.sideRooms]) : MAIN);
        } else if (!place) {
            // The password is read before `join` resets it for a new meeting. With the setting
            // "door" the very first try therefore gives none and is refused, and the next one gets
            // in.
            this.join(person, MAIN, this.password);
            if (!this.places.has(person) && this.hasLobby) {
                this.knock(person);
            }
        } else {
            this.pick([
                ...Array(4).fill(() => this.leave(person, place.room!, 'switch_room')),
                ...Array(8).fill(() => this.command(person)),
                () => this.leave(person, place.room!),
                () => this.hangUp(person)
            ])();
        }
    }

    private misbehave(person: Person): void {
        const room = this.pick([MAIN, ...this.sideRooms]);
        this.pick([
            ...Array(6).fill(() => this.join(person, room)),
            ...Array(4).fill(() => this.knock(person)),
            ...Array(4).fill(() => this.leave(person, room, 'switch_room')),
            ...Array(4).fill(() => this.command(person)),
            () => this.leave(person, room),
            () => this.visitOther(person),
            () => this.hangUp(person),
            () => this.guess(person)
        ])();
    }

    step(): void {
        // Everybody stands here twice, so time passes in one step of nine.
        const person = this.pick([...this.people, ...this.people, undefined]);
        if (!person) {
            this.wait();
        } else if (person.isHonest) {
            this.behave(person);
        } else {
            this.misbehave(person);
        }
        // When the last one who belongs has gone the meeting is over, also for those at the door.
        if (!this.places.size) {
            this.waiting.clear();
        }
        this.check();
    }

    private check(): void {
        const rooms = this.service.getRooms();
        // Keeps every room found, so somebody who is in two at once shows up as a difference.
        const roomsOf = ({ id }: Person) => rooms.filter(({ people }) => people.some(each => each.id === id));
        const waiting = this.service.getRoom('daily')?.lobby.list() ?? [];
        const describe = (isOpen: boolean, where: (person: Person) => unknown[], atTheDoor: { name?: string }[]) =>
            [
                isOpen ? 'open' : 'over',
                ...this.people.map(person => `${person.name}: ${where(person).join(' and ') || 'outside'}`),
                `at the door: ${atTheDoor.map(({ name }) => name).sort()}`
            ].join(', ');

        const is = describe(this.rooms.includes(MAIN), person => roomsOf(person).map(({ jid }) => jid), waiting);
        // Somebody on the way has no room and reads as "outside", yet still keeps the meeting
        // "open".
        const should = describe(this.places.size > 0, person => [this.places.get(person)?.room], [...this.waiting]);
        if (is !== should) {
            expect.fail(`It is\n${is}\nand should be\n${should}`);
        }
        const places = [...this.places.values()];
        // Asked only when everybody is in a room, because the moderator may be the one on the way.
        if (places.length && places.every(({ room }) => room) && !this.people.some(each => this.moderates(each))) {
            expect.fail('Nobody moderates');
        }
    }
}

test('whatever people and changed clients do, everybody is where they belong, and no meeting is lost', () => {
    for (let seed = SEED; seed < SEED + MEETINGS; seed++) {
        const play = new Play(seed);
        try {
            for (let at = 0; at < STEPS; at++) {
                play.step();
            }
        } catch (error) {
            throw new Error(`With the seed ${seed}: ${(error as Error).message}\n${play.steps.join('\n')}`);
        }
    }
});

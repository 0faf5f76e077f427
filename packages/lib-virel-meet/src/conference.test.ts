/*
 * Runs the client library and the room service in one process, joined by a transport in memory,
 * and checks what people are told. Hooks make a new service and transport per test; connect() and
 * enter() bring people in, record() turns their events into text, and settled() is awaited before
 * a log is compared. Later groups go below the public interface: they hand JSON frames to the
 * service directly, or put in a transport of their own to break, silence or answer a line at a
 * chosen moment.
 */
import { afterEach, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import type { WireHandlers } from './client/backends';
import type { ConferenceEventMap, VirelConference, VirelConnection, VirelTrack } from './index';
import VirelMeetJS, { errors, events, setBackends } from './index';
import { createMemoryTransport, type MemoryTransport, RoomService, type RoomSettings } from './room';

const { conference: on } = events;
const { conference: refusals } = errors;

let service: RoomService;
let transport: MemoryTransport;
/**
 * The service asks for an entry by room name through settingsFor, so a test has to fill it in
 * before the first person enters that room. A room without an entry gets empty settings.
 */
let settings: Record<string, RoomSettings>;
/** How far the service's clock is ahead. */
let now: number;

beforeEach(() => {
    settings = {};
    now = 0;
    service = new RoomService({
        // Moves the service's clock alone. A test that has to outlast a waiting time raises the
        // offset instead of waiting or faking timers.
        now: () => Date.now() + now,
        settingsFor: name => settings[name] ?? {},
        // The token doubles as the login: 'owner' gives a moderator, another text gives a user of
        // that name, and without a token or jid the user stays undefined, which is somebody who is
        // not logged in.
        identify: ({ jid, token }) => ({ user: jid ?? token, moderator: token === 'owner' }),
        // Throws instead of noting the fault, so that an error inside the service can't pass
        // unseen behind a test that looks at other things.
        onFault: error => {
            throw error;
        }
    });
    transport = createMemoryTransport(service);
    setBackends({ transport, mediaDevices: undefined, createPeer: undefined });
});

// Lets what is still under way arrive before the next test replaces the service and the transport.
afterEach(() => transport.settled());

async function connect(token?: string): Promise<VirelConnection> {
    const connection = new VirelMeetJS.VirelConnection({ hosts: { domain: 'test' }, token });
    connection.connect();
    // connect() returns before the service has greeted. After this wait the connection has its id,
    // which conferences made from it use before they join.
    await transport.settled();
    return connection;
}

/** Writes down what a conference tells, as short texts. */
function record(conference: VirelConference, log: string[] = []): string[] {
    const names = Object.entries(on) as [string, keyof ConferenceEventMap][];
    for (const [name, event] of names) {
        conference.on(event, (...args: any[]) => {
            // An argument is written as its display name if it has one, else as its own text; a
            // plain object becomes [object Object]. Undefined becomes an empty text in join(),
            // which is why some expected lines hold two spaces in a row.
            const texts = args.map(arg => arg?.getDisplayName?.() ?? arg?.toString?.() ?? arg);
            log.push([name, ...texts].join(' '));
        });
    }
    return log;
}

/**
 * Brings a person with the default audio and video track to the room and listens from before the
 * join. It also returns when the room refuses them, so a test that needs them inside has to look
 * at isJoined() or at the log.
 */
async function enter(name: string, room = 'daily', password?: string) {
    const connection = await connect();
    const conference = connection.initVirelConference(room);
    const log = record(conference);
    const tracks = await VirelMeetJS.createLocalTracks();
    for (const track of tracks) {
        // Added before the join, the tracks come along with it, so others hear of them right after
        // the arrival.
        await conference.addTrack(track);
    }
    conference.setDisplayName(name);
    conference.join(password);
    await transport.settled();
    return { connection, conference, log, tracks, id: conference.myUserId() };
}

/** Puts short names in place of the ids. */
function plain(lines: string[], ...people: { id: string; name: string }[]): string[] {
    const named = people.reduce((text, { id, name }) => text.replaceAll(id, name), lines.join('\n'));
    // The creation time is a number of 13 digits at the end of a line and differs from run to run.
    // Splitting an empty text gives one empty text, so a log without lines comes out as [''] and
    // not as [].
    return named.replace(/ \d{13}$/gm, ' TIME').split('\n');
}

test('joining and hanging up tell everything in order', async () => {
    const anna = await enter('Anna');
    // Anna's own arrival is of no interest; from here on her log holds what Ben causes.
    anna.log.length = 0;

    const connection = await connect();
    const conference = connection.initVirelConference('daily');
    const log = record(conference);
    expect(conference.myUserId()).toMatch(/^\w+$/);
    conference.addCommandListener('email', ({ value }, id) =>
        log.push(`email ${value} ${id === conference.myUserId()}`)
    );
    // Sent before the join, the command has to wait for it. The listener gets it once, after
    // CONFERENCE_JOINED, as the last line of the expected log shows.
    conference.sendCommand('email', { value: 'ben@test' });
    conference.setDisplayName('Ben');
    conference.join();
    // join() tells nothing while it is being called, so listeners added right after it would still
    // hear everything.
    expect(log).toEqual([]);
    await transport.settled();

    const short = (lines: string[]) =>
        plain(lines, { id: anna.id, name: 'ANNA' }, { id: conference.myUserId(), name: 'BEN' });
    expect(short(log)).toEqual([
        'CONFERENCE_JOIN_IN_PROGRESS',
        'USER_JOINED ANNA Anna',
        'TRACK_ADDED RemoteTrack[ANNA-a0, audio]',
        'TRACK_ADDED RemoteTrack[ANNA-v0, video]',
        'CONFERENCE_JOINED',
        'CONNECTION_ESTABLISHED',
        'USER_ROLE_CHANGED BEN participant',
        `CONFERENCE_UNIQUE_ID_SET ${conference.getMeetingUniqueId()}`,
        'CONFERENCE_CREATED_TIMESTAMP TIME',
        'email ben@test true'
    ]);
    // Ben brought no tracks, and a command goes to its listeners, not to the events that record()
    // follows. His arrival is thus the one line Anna gets.
    expect(short(anna.log)).toEqual(['USER_JOINED BEN Ben']);

    log.length = 0;
    // Two calls at once and the disconnect after them must together give a single CONFERENCE_LEFT.
    await Promise.all([conference.leave(), conference.leave()]);
    await connection.disconnect();
    await transport.settled();
    expect(log).toEqual(['CONFERENCE_LEFT']);
    expect(short(anna.log).at(-1)).toBe('USER_LEFT BEN Ben');
});

/**
 * Each row holds a description, the room's settings, who comes, and a text that the outcome must
 * contain. The field after says how many guests enter first: with room for two, one guest leaves
 * the last place and two leave none. The lobby rows need a guest ahead, since the first one opens
 * the room. The texts with two commas are the arguments of the failure joined together, with an
 * empty one in the middle and then whether a host is still awaited.
 */
const refusalCases: [string, RoomSettings, Parameters<typeof refusalOf>[1], string][] = [
    ['a missing password', { password: 'x' }, {}, refusals.PASSWORD_REQUIRED],
    ['a wrong password', { password: 'x' }, { password: 'y' }, refusals.PASSWORD_REQUIRED],
    ['the right password', { password: 'x' }, { password: 'x' }, 'joined'],
    ['nobody who may open the room', { loginRequired: true }, {}, refusals.AUTHENTICATION_REQUIRED],
    ['somebody who may open the room', { loginRequired: true }, { token: 'ben' }, 'joined'],
    ['a lobby without a host', { loginRequired: true, lobby: true }, {}, `${refusals.MEMBERS_ONLY_ERROR},,true`],
    ['a lobby', { lobby: true }, { after: 1 }, `${refusals.MEMBERS_ONLY_ERROR},,false`],
    ['a lobby, as a moderator', { lobby: true }, { after: 1, token: 'owner' }, 'joined'],
    ['a lobby, with the password', { lobby: true, password: 'x' }, { after: 1, password: 'x' }, 'joined'],
    ['a lobby, with a wrong one', { lobby: true, password: 'x' }, { after: 1, password: 'y' }, 'MEMBERS_ONLY_ERROR'],
    ['a full room', { maxUsers: 2 }, { after: 2 }, refusals.CONFERENCE_MAX_USERS],
    ['the last place', { maxUsers: 2 }, { after: 1 }, 'joined'],
    ['no name', { displayNameRequired: true }, {}, refusals.DISPLAY_NAME_REQUIRED],
    ['what the room says', { refusal: { name: refusals.CONFERENCE_RESTARTED } }, {}, refusals.CONFERENCE_RESTARTED]
];

async function refusalOf(
    room: RoomSettings,
    { after = 0, token, password }: { after?: number; token?: string; password?: string }
) {
    // Has to stand before the guests enter, since the first of them opens the room.
    settings.daily = room;
    for (let at = 0; at < after; at++) {
        // The guests bring the room's own password, so they get past the lock that the person
        // under test may fail at.
        await enter(`Guest ${at}`, 'daily', room.password);
    }
    const conference = (await connect(token)).initVirelConference('daily');
    // Stays if neither event comes, so a join that is silently dropped fails the comparison
    // instead of passing.
    let outcome = 'nothing';
    conference.on(on.CONFERENCE_JOINED, () => {
        outcome = 'joined';
    });
    conference.on(on.CONFERENCE_FAILED, (...args) => {
        // Turning the list into text joins its parts with commas and leaves undefined ones empty.
        outcome = String(args);
    });
    conference.join(password);
    await transport.settled();
    return outcome;
}

test.each(refusalCases)('joining with %s', async (_what, room, comer, expected) => {
    // Contained, not equal, since a refusal can carry further arguments after its name.
    expect(await refusalOf(room, comer)).toContain(expected);
});

test('the same conference joins after a refusal; a refused one that gives up is left all the same', async () => {
    settings.daily = { password: 'x' };
    const ben = await enter('Ben');
    // The refusal is the whole log: there was no CONFERENCE_LEFT, so the conference can be joined
    // again with the password, as the next step does.
    expect(ben.log).toEqual([`CONFERENCE_FAILED ${refusals.PASSWORD_REQUIRED}`]);
    ben.conference.join('x');
    await transport.settled();
    expect(ben.conference.isJoined()).toBe(true);
    expect(ben.conference.room.locked).toBe(true);

    const chen = await enter('Chen');
    // Chen was refused and never came in, yet leave() must settle and tell the end like that of a
    // joined conference.
    await chen.conference.leave();
    expect(chen.log.at(-1)).toBe('CONFERENCE_LEFT');
});

// Anna enters first and is thereby the moderator, while Ben and Chen are plain participants. The
// tests rely on this order.
describe('in a room of three', () => {
    type Person = Awaited<ReturnType<typeof enter>>;
    let anna: Person;
    let ben: Person;
    let chen: Person;

    beforeEach(async () => {
        anna = await enter('Anna');
        ben = await enter('Ben');
        chen = await enter('Chen');
        for (const { log } of [anna, ben, chen]) {
            // Empties the arrays in place, since record() goes on writing into these same ones.
            log.length = 0;
        }
    });

    const heard = async () => {
        await transport.settled();
        const names = [
            { id: anna.id, name: 'ANNA' },
            { id: ben.id, name: 'BEN' },
            { id: chen.id, name: 'CHEN' }
        ];
        // Taking the lines out while reading means that a second call returns just what came since
        // the first. The order is Anna, Ben, Chen, and somebody who heard nothing gives [''].
        return [anna, ben, chen].map(({ log }) => plain(log.splice(0), ...names));
    };

    test('only moderators act on others, and only those who are moderators now', async () => {
        // Each entry is something a moderator may do, tried by Ben, who is none. The lobby call
        // fails through its promise, and the empty catch keeps that from becoming an unhandled
        // rejection.
        const acts: [string, (conference: VirelConference) => void][] = [
            ['kick', conference => conference.kickParticipant(chen.id)],
            ['mute', conference => conference.muteParticipant(chen.id, 'audio')],
            ['promote', conference => conference.grantOwner(ben.id)],
            ['subject', conference => conference.setSubject('Mine')],
            ['lobby', conference => void conference.enableLobby().catch(() => {})],
            ['moderation', conference => conference.enableAVModeration('audio')],
            ['breakout', conference => conference.getBreakoutRooms().createBreakoutRoom('A')],
            ['end', conference => conference.end()]
        ];
        for (const [, act] of acts) {
            act(ben.conference);
        }
        await expect(ben.conference.lock('x')).rejects.toMatchObject({ name: refusals.NOT_ALLOWED_ERROR });
        const [annas, bens, chens] = await heard();
        expect([annas, chens]).toEqual([[''], ['']]);
        // Eight acts give seven lines: enableLobby() reports its refusal through its promise, as
        // lock() does, and the other seven tell it as an event. Anna and Chen hear of none of it.
        expect(bens).toHaveLength(acts.length - 1);

        anna.conference.grantOwner(ben.id);
        await transport.settled();
        // The same call that was refused above now works, so the right is looked up when somebody
        // acts and not fixed at the join.
        ben.conference.kickParticipant(chen.id);
        const [seen, , kicked] = await heard();
        // The tracks go before the person does, so a listener can still find their owner while it
        // clears them away.
        expect(seen).toEqual([
            'USER_ROLE_CHANGED BEN moderator',
            'PARTICIPANT_KICKED Ben Chen',
            'TRACK_REMOVED RemoteTrack[CHEN-a0, audio]',
            'TRACK_REMOVED RemoteTrack[CHEN-v0, video]',
            'USER_LEFT CHEN Chen'
        ]);
        // The reason comes before the end, so a page knows on CONFERENCE_LEFT that the person was
        // sent out.
        expect(kicked.slice(-2)).toEqual(['KICKED Ben', 'CONFERENCE_LEFT']);
    });

    test('a moderator opens the whiteboard, and the page of everybody else that repeats it is no fault', async () => {
        const open = (conference: VirelConference, board: string) =>
            conference.getMetadataHandler().setMetadata('whiteboard', board);
        open(anna.conference, 'ours');
        await heard();
        open(ben.conference, 'ours');
        // The first of Ben's calls repeats the value that stands, the second would change it.
        // Neither raises an error nor reaches anybody, and Chen still reads 'ours' afterwards.
        open(ben.conference, 'mine');
        expect(await heard()).toEqual([[''], [''], ['']]);
        expect(chen.conference.getMetadataHandler().getMetadata()).toEqual({ whiteboard: 'ours' });
    });

    test('messages reach whom they are for, once', async () => {
        // Five ways to send, told apart by who hears them: chat comes back to the sender, a
        // private text reaches Anna alone, an endpoint message to '' goes to the others,
        // sendMessage() also returns to Ben as a different event, and a private text to an unknown
        // id comes back as an error.
        ben.conference.sendTextMessage('all');
        ben.conference.sendPrivateTextMessage(anna.id, 'one');
        ben.conference.sendEndpointMessage('', 'others');
        ben.conference.sendMessage('everybody');
        ben.conference.sendPrivateTextMessage('gone', 'lost');
        const [annas, bens, chens] = await heard();
        const shared = ['ENDPOINT_MESSAGE_RECEIVED Ben others', 'ENDPOINT_MESSAGE_RECEIVED Ben everybody'];
        // The gap after 'all' is the timestamp, which is undefined for a message heard live.
        expect(annas).toEqual(['MESSAGE_RECEIVED BEN all  Ben false', 'PRIVATE_MESSAGE_RECEIVED BEN one', ...shared]);
        expect(chens).toEqual(['MESSAGE_RECEIVED BEN all  Ben false', ...shared]);
        expect(bens).toEqual([
            'MESSAGE_RECEIVED BEN all  Ben false',
            'NON_PARTICIPANT_MESSAGE_RECEIVED BEN everybody',
            `CONFERENCE_ERROR ${refusals.CHAT_ERROR} This participant has left`
        ]);
        const dora = await enter('Dora');
        // Dora came after the message and gets it from the history. There it carries a time, which
        // the digits in the pattern stand for.
        expect(plain(dora.log, { id: ben.id, name: 'BEN' })).toContainEqual(
            expect.stringMatching(/^MESSAGE_RECEIVED BEN all \d+ Ben false$/)
        );
    });

    test('a poll is whose who asked it first, also for those who come later', async () => {
        const ask = (question: string) => ({ type: 'new-poll', pollId: '1', question, answers: ['Yes', 'No'] });
        ben.conference.sendMessage(ask('Tea?'));
        // The one who asked may replace the question under the same id, so 'Green tea?' takes the
        // place of 'Tea?'. Chen's attempt with id 1 changes nothing.
        ben.conference.sendMessage(ask('Green tea?'));
        await transport.settled();
        chen.conference.sendMessage(ask('Coffee?'));
        await transport.settled();
        // Not made with enter(), because the listener for the stored polls has to be there before
        // the join.
        const later = (await connect()).initVirelConference('daily');
        const polls: unknown[] = [];
        later.on(on.NON_PARTICIPANT_MESSAGE_RECEIVED, (_id, message) => polls.push(...message.polls));
        later.join();
        await transport.settled();
        expect(polls).toEqual([expect.objectContaining({ question: 'Green tea?', senderId: ben.id })]);
    });

    test('what is nested without an end goes to nobody', async () => {
        // Builds 100 lists inside one another from text. The service or client has to stop at some
        // depth; Ben gets an error and the others nothing.
        ben.conference.sendMessage(JSON.parse('['.repeat(100) + ']'.repeat(100)));
        const [annas, bens] = await heard();
        expect([annas, bens]).toEqual([[''], [expect.stringContaining('CONFERENCE_ERROR')]]);
    });

    test('polls are kept in the form that people can give them, the latest ones first', async () => {
        const text = 'x'.repeat(500);
        const ask = (pollId: string, question: unknown, answers: unknown[]) =>
            ben.conference.sendMessage({ type: 'new-poll', pollId, question, answers });
        // Neither poll has the form people can give: one has a list as its question, the other a
        // number as an answer.
        ask('list', [[]], []);
        ask('numbers', '', [1]);
        for (let at = 0; at < 20; at++) {
            // One such poll has 256 texts of 500 characters, about 128000 in all. Twenty of them
            // make some 2.56 million, more than the bound checked below, so older ones have to go.
            ask(`${at}`, text, Array(255).fill(text));
        }
        // Too large in both ways: a question of 20000 characters and 900 answers. What is kept is
        // the first 500 characters and 255 answers.
        ask('long', text.repeat(40), Array(900).fill(text.slice(1)));
        // Chen votes for 900 answers at once; the votes beyond the last kept answer have nothing
        // to count for.
        chen.conference.sendMessage({ type: 'answer-poll', pollId: 'long', answers: Array(900).fill(true) });
        await transport.settled();
        const polls = service.getRooms()[0].polls.list();
        expect(JSON.stringify(polls).length).toBeLessThan(2_000_000);
        expect(polls.slice(-2).map(({ id }) => id)).toEqual(['19', 'long']);
        const { answers, question } = polls.at(-1)!;
        // Index 254 is the last answer kept, and Chen's vote for it is there.
        expect([question, answers.length, answers[254].voters]).toEqual([text, 255, [chen.id]]);
    });

    test('commands arrive as text, at the sender too; only lasting ones reach those who come later', async () => {
        const commands: string[] = [];
        const listen = (conference: VirelConference, who: string) => {
            for (const name of ['video', 'avatar-url']) {
                // Added before the commands are sent, and for Dora before she joins, since a
                // stored command is told during the join.
                conference.addCommandListener(name, ({ value, attributes }, id) =>
                    commands.push([who, name, value, JSON.stringify(attributes), id === ben.id].join(' '))
                );
            }
        };
        listen(anna.conference, 'anna');
        listen(ben.conference, 'ben');
        // Attributes travel as text: 5.2 becomes "5.2", true becomes "true", and an undefined one
        // is dropped. Sent once, the command is not stored, so Dora hears nothing of it later.
        ben.conference.sendCommandOnce('video', {
            value: 'v',
            attributes: { time: 5.2, muted: true, volume: undefined }
        });
        ben.conference.sendCommand('avatar-url', { value: 'http://a' });
        await transport.settled();
        const later = (await connect()).initVirelConference('daily');
        listen(later, 'dora');
        later.join();
        await transport.settled();
        expect(commands).toEqual([
            'anna video v {"time":"5.2","muted":"true"} true',
            'ben video v {"time":"5.2","muted":"true"} true',
            'anna avatar-url http://a {} true',
            'ben avatar-url http://a {} true',
            'dora avatar-url http://a {} true'
        ]);
    });

    test('muting is told once, by whom, and moderation holds until it is lifted', async () => {
        const [microphone] = ben.tracks;
        // Two calls at once change the state a single time. With the unmute and Anna's mute that
        // makes three lines, and only the last, done by somebody else, names a person.
        await Promise.all([microphone.mute(), microphone.mute()]);
        await microphone.unmute();
        anna.conference.muteParticipant(ben.id, 'audio');
        expect((await heard())[1]).toEqual([
            'TRACK_MUTE_CHANGED LocalTrack[audio]',
            'TRACK_MUTE_CHANGED LocalTrack[audio]',
            'TRACK_MUTE_CHANGED LocalTrack[audio] Anna'
        ]);

        anna.conference.enableAVModeration('audio');
        await transport.settled();
        await expect(microphone.unmute()).rejects.toMatchObject({ name: errors.track.UNMUTE_REJECTED });
        // The track must not be open locally after the service has said no, or the person would
        // believe to be heard.
        expect(microphone.isMuted()).toBe(true);
        expect((await heard())[1].at(-1)).toBe('TRACK_UNMUTE_REJECTED LocalTrack[audio]');
        anna.conference.avModerationApprove('audio', ben.id);
        await transport.settled();
        await microphone.unmute();
        await transport.settled();
        // Sources are named after the person, a letter for the kind and a number, so -a0 is Ben's
        // first audio source. This reads Anna's view of it, to see that the change has reached
        // others.
        const source = anna.conference.getParticipantById(ben.id)?.getSources().get('audio')?.get(`${ben.id}-a0`);
        expect(source?.muted).toBe(false);

        // Who comes back, or moderates from now on, learns of it too.
        await ben.conference.leave();
        // Throws away what the leaving caused, so that the next reading starts with the return.
        await heard();
        ben.conference.join();
        await transport.settled();
        // Chen was no moderator when Ben got his leave, so the approval has to be told to him now,
        // on top of the change of role.
        anna.conference.grantOwner(chen.id);
        const [, bens, chens] = await heard();
        expect(bens).toContain('AV_MODERATION_APPROVED [object Object]');
        expect(chens).toContain('AV_MODERATION_PARTICIPANT_APPROVED [object Object]');
    });

    test('who was asked to speak while everybody might has no leave once moderation is on', async () => {
        const [microphone] = ben.tracks;
        // Given while moderation is still off. Such a leave must not be stored, or the unmute
        // after enableAVModeration() would go through.
        anna.conference.avModerationApprove('audio', ben.id);
        anna.conference.muteParticipant(ben.id, 'audio');
        anna.conference.enableAVModeration('audio');
        await transport.settled();
        await expect(microphone.unmute()).rejects.toMatchObject({ name: errors.track.UNMUTE_REJECTED });
    });

    test('a screen is a second video, and its capture may end from outside', async () => {
        const [screen] = await VirelMeetJS.createLocalTracks({ devices: ['desktop'] });
        await ben.conference.addTrack(screen);
        // The cast reaches a method that the public track type doesn't have; it is called here as
        // if the person had ended the sharing in the browser.
        (screen as VirelTrack & { captureEnded(): void }).captureEnded();
        await transport.settled();
        const sources = anna.conference.getParticipantById(ben.id)?.getSources().get('video');
        // The screen gets the second video number, and the end of its capture mutes it instead of
        // taking it away. It is removed with dispose() further down.
        expect(Object.fromEntries(sources ?? [])).toEqual({
            [`${ben.id}-v0`]: { muted: false, videoType: 'camera' },
            [`${ben.id}-v1`]: { muted: true, videoType: 'desktop' }
        });
        await screen.dispose();
        // A disposed track stays refused; unmuting can't bring it back.
        await expect(screen.unmute()).rejects.toMatchObject({ name: errors.track.TRACK_IS_DISPOSED });
        expect((await heard())[0].at(-2)).toBe('TRACK_REMOVED RemoteTrack[BEN-v1, video]');
    });

    test('the start-muted policy mutes those who come next, before anybody hears them', async () => {
        anna.conference.setStartMutedPolicy({ audio: true, video: false });
        await transport.settled();
        const dora = await enter('Dora');
        // The order is that of createLocalTracks(): audio first, then video. Dora's own tracks
        // have to show the policy as well, not just what others see of her.
        expect(dora.tracks.map(track => track.isMuted())).toEqual([true, false]);
        expect(dora.log).toContain('STARTED_MUTED');
        // Anna knows the audio track as muted from its first appearance, so there is no moment in
        // which Dora could be heard.
        const told = anna.conference.getParticipantById(dora.id)?.getTracks();
        expect(told?.map(track => track.isMuted())).toEqual([true, false]);
    });

    test('the lobby: knocking, talking, letting in and refusing', async () => {
        await anna.conference.enableLobby();
        // enter() ends in a refusal here because of the lobby. The knocking is a second step on
        // the same conference.
        const dora = await enter('Dora');
        const emil = await enter('Emil');
        await dora.conference.joinLobby('Dora', 'dora@test');
        await emil.conference.joinLobby('Emil');
        const lobbyTalk: string[] = [];
        // All three listen, to show also who hears nothing: Emil gets neither message, and nobody
        // hears their own.
        for (const { conference } of [anna, dora, emil]) {
            conference.addLobbyMessageListener((message, id) =>
                lobbyTalk.push(`${message.text} to ${conference.myLobbyUserId()} from ${id}`)
            );
        }
        // A waiting person has an id of their own for the lobby, which the moderator's calls take;
        // it exists once joinLobby() is done.
        const waiting = { dora: dora.conference.myLobbyUserId()!, emil: emil.conference.myLobbyUserId()! };
        anna.conference.sendLobbyMessage({ text: 'hello' }, waiting.dora);
        dora.conference.sendLobbyMessage({ text: 'hi' }, anna.conference.myLobbyUserId());
        await transport.settled();
        const annaId = anna.conference.myLobbyUserId();
        expect(lobbyTalk).toEqual([`hello to ${waiting.dora} from ${annaId}`, `hi to ${annaId} from ${waiting.dora}`]);

        anna.conference.lobbyApproveAccess([waiting.dora]);
        anna.conference.lobbyDenyAccess(waiting.emil);
        await transport.settled();
        // Dora didn't call join() again: the approval alone brings her in.
        expect(dora.conference.isJoined()).toBe(true);
        expect(emil.log.at(-1)).toBe(`CONFERENCE_FAILED ${refusals.CONFERENCE_ACCESS_DENIED}`);
        // The moderator's list of those who wait has to lose the refused one too.
        expect(anna.log).toContain(`LOBBY_USER_LEFT ${waiting.emil}`);
    });

    test('breakout rooms: made, entered on request, and left for the main room', async () => {
        anna.conference.getBreakoutRooms().createBreakoutRoom('Quiet');
        // Holds the latest list. Its first entry is the main room and the second the breakout
        // room, which the indexes below depend on.
        let rooms: [string, { jid: string; participants: object }][] = [];
        let target = '';
        anna.conference.on(on.BREAKOUT_ROOMS_UPDATED, update => {
            rooms = Object.entries(update.rooms);
        });
        ben.conference.on(on.BREAKOUT_ROOMS_MOVE_TO_ROOM, jid => {
            target = jid;
        });
        await transport.settled();
        // Asks Ben to move and does no more. His client gets the address and has to leave and join
        // by itself, as the steps below do.
        anna.conference.getBreakoutRooms().sendParticipantToRoom(ben.connection.getJid()!, rooms[1][1].jid);
        await transport.settled();
        expect(target).toBe(rooms[1][1].jid);

        const [name, domain] = target.split('@');
        // This reason tells the service that he is changing rooms and not going away, so he keeps
        // his place in the meeting.
        await ben.conference.leave('switch_room');
        // Too late: he is on the way there.
        anna.conference.getBreakoutRooms().removeBreakoutRoom(target);
        await transport.settled();
        // A breakout room lies under another domain than the main one, so the name is passed as an
        // object that carries it.
        const quiet = ben.connection.initVirelConference({ toString: () => name, domain });
        quiet.join();
        await transport.settled();
        expect([quiet.getBreakoutRooms().isBreakoutRoom(), quiet.getName()]).toEqual([true, rooms[1][0]]);
        // Anna and Chen are still in the main room, and Ben alone is in the breakout room.
        expect(rooms.map(([, { participants }]) => Object.keys(participants).length)).toEqual([2, 1]);

        // The meeting goes on while its last person is between two rooms.
        await Promise.all([anna.connection.disconnect(), chen.connection.disconnect()]);
        // From here until the next join nobody is in a room at all. Without counting those on the
        // way, the service would close the meeting.
        await quiet.leave('switch_room');
        const main = ben.connection.initVirelConference('daily');
        main.join();
        await transport.settled();
        // An equal id proves that Ben came back to the same meeting and didn't open a new one
        // under its name.
        expect(main.getMeetingUniqueId()).toBe(anna.conference.getMeetingUniqueId());
    });

    test('recording goes from pending to on to off for everybody, and somebody who left still counts', async () => {
        const states: (string | undefined)[] = [];
        let id = '';
        chen.conference.on(on.RECORDER_STATE_CHANGED, session => {
            // Some states may come without an id, so the last known one is kept for
            // stopRecording().
            id = session.getID() ?? id;
            const by = session.getInitiator() ?? session.getTerminator();
            states.push(`${session.getStatus()} ${typeof by === 'object' ? by.getDisplayName() : by}`);
        });
        anna.conference.startRecording({ mode: 'file', appData: '{}' });
        await transport.settled();
        anna.conference.stopRecording(id);
        await transport.settled();
        expect(states).toEqual(['pending undefined', 'on undefined', 'on Anna', 'off Anna']);

        // His entry has to outlast him in the statistics, marked as left, while Chen's own entry
        // is known as the local one.
        await ben.conference.leave();
        await transport.settled();
        const stats = chen.conference.getSpeakerStats();
        expect([stats[ben.id].hasLeft(), stats[chen.id].isLocalStats()]).toEqual([true, true]);
    });
});

describe('who may come in, and stay', () => {
    // Joins with the same conference object and tells whether that worked. A refusal gives false
    // and no error, so both outcomes can be compared directly.
    const again = async (conference: VirelConference, password?: string) => {
        conference.join(password);
        await transport.settled();
        return conference.isJoined();
    };
    /** The breakout room, as this person's client enters it. */
    const quietFor = ({ connection }: { connection: VirelConnection }) => {
        // The main meeting stands first in getRooms(), so the breakout room has to have been made,
        // and be the first one, before this is called.
        const [name, domain] = service.getRooms()[1].jid.split('@');
        return connection.initVirelConference({ toString: () => name, domain });
    };

    test('a meeting ends with the last one who was let in, also for those who wait', async () => {
        const anna = await enter('Anna');
        anna.conference.sendTextMessage('among us');
        await anna.conference.enableLobby();
        const dora = await enter('Dora');
        await dora.conference.joinLobby('Dora');
        // Anna is the only one who was let in. Dora's waiting doesn't keep the meeting alive, and
        // she has to be told that nobody will open.
        await anna.conference.leave();
        await transport.settled();
        expect(dora.log.at(-1)).toBe(`CONFERENCE_FAILED ${refusals.CONFERENCE_DESTROYED} Lobby room closed.`);
        expect(service.getRooms()).toEqual([]);
        dora.log.length = 0;
        // Her client is fit for another try after that failure, and since no meeting is left she
        // opens a new one.
        expect(await again(dora.conference)).toBe(true);
        // The chat of the ended meeting must not show up in the next one under the same name.
        expect(dora.log.filter(line => line.startsWith('MESSAGE_RECEIVED'))).toEqual([]);
    });

    test.each([
        ['comes in, since they could open the meeting', {}, true],
        ['waits on where that takes a login', { loginRequired: true }, false]
    ])('who asks at a lobby that nobody is behind %s', async (_, setting, comesIn) => {
        // With the lobby alone, Anna opens the meeting and it ends when she hangs up. With
        // loginRequired she has no token either and doesn't get in, so nobody was ever behind the
        // lobby.
        settings.daily = { lobby: true, ...setting };
        const anna = await enter('Anna');
        const dora = await enter('Dora');
        await anna.connection.disconnect();
        await dora.conference.joinLobby('Dora');
        await transport.settled();
        expect(dora.conference.isJoined()).toBe(comesIn);
        // Somebody who came in is off the waiting list; somebody who waits on is the one entry in
        // it.
        expect(service.getRoom('daily')?.lobby.list()).toHaveLength(comesIn ? 0 : 1);
    });

    test('the lobby holds when the last moderator hangs up in a breakout room, or on the way from it', async () => {
        // Runs the same story twice: Anna's line ends while she is in the breakout room, or after
        // she left it and before she is back.
        for (const isOnTheWay of [false, true]) {
            const [anna, ben] = [await enter('Anna'), await enter('Ben')];
            await anna.conference.enableLobby();
            anna.conference.getBreakoutRooms().createBreakoutRoom('Quiet');
            await transport.settled();
            await anna.conference.leave('switch_room');
            const quiet = quietFor(anna);
            // Makes sure that Anna really is in the breakout room; otherwise her hanging up would
            // test something else.
            expect(await again(quiet)).toBe(true);
            if (isOnTheWay) {
                await quiet.leave('switch_room');
            }
            await anna.connection.disconnect();
            await transport.settled();

            const stranger = await enter('Stranger');
            // Two things have to hold at once: the stranger is still stopped at the lobby, and Ben
            // has become moderator, so there is somebody who can open it.
            expect([stranger.conference.isJoined(), ben.conference.isModerator()]).toEqual([false, true]);
            // Ends the meeting, so that the second round starts with a new one in which Anna is
            // the first again.
            await ben.connection.disconnect();
        }
    });

    test('nobody from outside keeps a meeting open', async () => {
        const [anna, stranger] = [await enter('Anna'), await connect()];
        // Leaves for another room without having been in this one. If that counted as being on the
        // way, the meeting would outlive Anna.
        await stranger.initVirelConference('daily').leave('switch_room');
        await anna.connection.disconnect();
        await transport.settled();
        expect(service.getRooms()).toEqual([]);
    });

    test('from a breakout room, too, a moderator locks the meeting, lets people into it, and ends it', async () => {
        const [anna, ben] = [await enter('Anna'), await enter('Ben')];
        // Kept for the end of the test, when this meeting is over and another one has its name.
        const [main] = service.getRooms();
        anna.conference.getBreakoutRooms().createBreakoutRoom('Quiet');
        await anna.conference.enableLobby();
        await anna.conference.leave('switch_room');
        const quiet = quietFor(anna);
        // Anna left the main room, so news of its lobby has to reach her through the conference of
        // the breakout room.
        const log = record(quiet);
        expect(await again(quiet)).toBe(true);

        await quiet.lock('secret');
        await transport.settled();
        // Ben sits in the main room: the lock set in the breakout room applies to the whole
        // meeting.
        expect(ben.conference.room.locked).toBe(true);
        const dora = await enter('Dora');
        await dora.conference.joinLobby('Dora');
        await transport.settled();
        // In the lobby Dora goes by her own id with lobby- in front, and the approval below needs
        // that form.
        expect(log).toContain(`LOBBY_USER_JOINED lobby-${dora.id} Dora`);
        quiet.lobbyApproveAccess(`lobby-${dora.id}`);
        await transport.settled();
        expect(ben.conference.getParticipantById(dora.id)).toBeDefined();

        // Ends the main meeting and not just the breakout room, so Ben is told and no room is
        // left.
        quiet.end();
        await transport.settled();
        expect(ben.log.at(-1)).toContain(refusals.CONFERENCE_DESTROYED);
        expect(service.getRooms()).toEqual([]);
        // What is over can't end the next meeting there.
        await enter('Emil');
        main.destroy();
        expect(service.getRooms()).toHaveLength(1);
    });

    test('a lobby that is closed lets nobody into a locked meeting, and who is sent away there hears it', async () => {
        const anna = await enter('Anna');
        // Locked before the lobby opens: while the lobby stands, people without the password can
        // knock instead of being turned away.
        await anna.conference.lock('secret');
        await anna.conference.enableLobby();
        const [dora, emil] = [await enter('Dora'), await enter('Emil')];
        await dora.conference.joinLobby('Dora');
        await emil.conference.joinLobby('Emil');
        // Emil is waiting and not inside, so the kick reaches him as a denied access rather than
        // as KICKED.
        anna.conference.kickParticipant(emil.id);
        anna.conference.disableLobby();
        await transport.settled();
        expect(emil.log.at(-1)).toBe(`CONFERENCE_FAILED ${refusals.CONFERENCE_ACCESS_DENIED}`);
        // Closing the lobby would let waiting people in, but the password still stands. Dora is
        // told so and can use it on her next try.
        expect(dora.log.at(-1)).toBe(`CONFERENCE_FAILED ${refusals.PASSWORD_REQUIRED}`);
        expect(await again(dora.conference, 'secret')).toBe(true);
    });

    test('whoever knocks from inside does not outlast their line', async () => {
        const [anna, ben] = [await enter('Anna'), await enter('Ben')];
        await anna.conference.enableLobby();
        // Ben is already a participant, so there is nothing to knock for.
        await expect(ben.conference.joinLobby('Ben')).rejects.toThrow();
        // Names the lobby entry Ben would have if his knock had been taken. Denying it must not
        // disturb his real place, from which he then vanishes with his line.
        anna.conference.lobbyDenyAccess(`lobby-${ben.id}`);
        await ben.connection.disconnect();
        await transport.settled();
        // The list leaves out Anna herself, so empty means that no trace of Ben stayed.
        expect(anna.conference.getParticipants()).toEqual([]);
    });

    test('breakout rooms are for those of the meeting, who stay admitted on the way back', async () => {
        const [anna, ben, chen] = [await enter('Anna'), await enter('Ben'), await enter('Chen')];
        anna.conference.getBreakoutRooms().createBreakoutRoom('Quiet');
        await transport.settled();
        // Chen was a member until now. Being sent out takes away the right to the breakout rooms
        // as well, as the first check below shows.
        anna.conference.kickParticipant(chen.id);
        await anna.conference.enableLobby();
        // Set after Ben came in. He has neither a moderator's leave nor this password, so his
        // return rests on having been admitted before.
        await anna.conference.lock('new');
        expect(await again(quietFor(chen))).toBe(false);
        expect(await again(quietFor(await enter('Stranger')))).toBe(false);

        await ben.conference.leave('switch_room');
        const quiet = quietFor(ben);
        expect(await again(quiet)).toBe(true);
        // The way back is the part in question: he joins the main room without a password,
        // although it is locked and has a lobby.
        await quiet.leave('switch_room');
        expect(await again(ben.connection.initVirelConference('daily'))).toBe(true);
    });

    test('after ten wrong passwords in a minute the right one has to wait as well', async () => {
        settings.daily = { password: 'right' };
        const ben = await enter('Ben');
        for (let at = 0; at < 10; at++) {
            // Each try waits for its answer, so ten refusals are counted before the right password
            // comes.
            await again(ben.conference, `wrong ${at}`);
        }
        expect(await again(ben.conference, 'right')).toBe(false);
        // Nobody else has to, unless they come from the same network address.
        const comesIn = (address?: string) => {
            const heard: any[] = [];
            const caller = service.connect(text => heard.push(JSON.parse(text)), address);
            caller.receive('{"do":"hello"}');
            caller.receive('{"do":"join","room":"daily@conference.test","password":"right","re":1}');
            caller.close();
            return !heard.at(-1).error;
        };
        // Callers without an address share one count and are held up with Ben; an address of its
        // own has a count of its own.
        expect([comesIn(), comesIn('192.0.2.1')]).toEqual([false, true]);
        // One second more than the minute for which the wrong tries count.
        now = 61_000;
        expect(await again(ben.conference, 'right')).toBe(true);
    });

    test('where only moderators unmute, a moderator does', async () => {
        settings.daily = { audioUnmuteBlocked: true };
        const [anna, ben] = [await enter('Anna'), await enter('Ben')];
        const blocked = 'AUDIO_UNMUTE_PERMISSIONS_CHANGED true';
        // Anna is the moderator and hears nothing of the block, while Ben is told during his join.
        expect([anna.log.includes(blocked), ben.log.includes(blocked)]).toEqual([false, true]);
        anna.conference.grantOwner(ben.id);
        await transport.settled();
        // The new role lifts the block for Ben, and he has to be told, since nothing else would
        // free his button.
        expect(ben.log).toContain('AUDIO_UNMUTE_PERMISSIONS_CHANGED false');
    });
});

describe('a line', () => {
    test('that breaks a second time has its full time to come back', () => {
        const heard: any[] = [];
        // Both lines write into one list, so its first frame is the greeting of the first line,
        // with the key that the second one needs.
        const connectAgain = () => service.connect(text => heard.push(JSON.parse(text)));
        const first = connectAgain();
        first.receive('{"do":"hello"}');
        first.receive('{"do":"join","room":"daily@conference.test"}');
        // Broken, not closed: the service holds the place for somebody who comes back with the
        // key.
        first.lost();
        const second = connectAgain();
        second.receive(JSON.stringify({ do: 'hello', resume: { key: heard[0].key, received: 0 } }));
        second.lost();
        // The first line has been replaced by then. Ending it must not remove the person, who is
        // now waited for on behalf of the second line.
        first.close();
        expect(service.getRooms()).toHaveLength(1);
        // The end of the line that took over does remove them, and the meeting goes with its last
        // person.
        second.close();
        expect(service.getRooms()).toEqual([]);
    });

    // Messages have 400000 characters, so six make 2.4 million that are kept and sent again, and
    // twelve make 4.8 million, which is more than the service holds for one line.
    test.each([
        ['goes on after what it missed', 6, 'resumed'],
        ['that missed more than a service can hold for each is lost', 12, 'rejected']
    ])('%s', (_, count, answer) => {
        const heard: any[] = [];
        const [anna, ben, again] = Array.from({ length: 3 }, () =>
            service.connect(text => heard.push(JSON.parse(text)))
        );
        for (const caller of [anna, ben]) {
            caller.receive('{"do":"hello"}');
            caller.receive('{"do":"join","room":"daily@conference.test"}');
        }
        // Anna says hello first, so the first frame in the shared list is hers.
        const { key } = heard[0];
        anna.lost();
        for (let at = 0; at < count; at++) {
            const data = 'x'.repeat(400_000);
            ben.receive(JSON.stringify({ do: 'endpoint', room: 'daily@conference.test', to: '', data }));
        }
        // From here on the list holds the answer to the resumption and what follows it, and
        // nothing from before.
        heard.length = 0;
        again.receive(JSON.stringify({ do: 'hello', resume: { key, received: 1 } }));
        // Either the line resumes and the held messages follow in full, or it is rejected and none
        // of them comes; there is no resumption with a gap.
        expect(heard.map(({ on: name }) => name)).toEqual([
            answer,
            ...Array(answer === 'resumed' ? count : 0).fill('endpoint')
        ]);
    });

    test('hears once what was still under way when it was given up', () => {
        const heard: any[] = [];
        const connectAgain = () => service.connect(text => heard.push(JSON.parse(text)));
        const [first, second] = [connectAgain(), connectAgain()];
        first.receive('{"do":"hello"}');
        first.receive('{"do":"join","room":"daily@conference.test"}');
        // From now on the second line speaks for the person who joined over the first.
        second.receive(JSON.stringify({ do: 'hello', resume: { key: heard[0].key, received: 0 } }));
        for (const caller of [first, second]) {
            caller.receive('{"do":"chat","room":"daily@conference.test","text":"still here"}');
        }
        // The same text goes out over the replaced line and over the new one. It must appear once,
        // neither doubled nor lost.
        expect(heard.filter(({ on: name }) => name === 'chat')).toHaveLength(1);
    });

    test('that dies without a word is missed within seconds, and goes on where it was', async () => {
        vi.useFakeTimers();
        // Registered here rather than at the end of the test, so that real timers return even if
        // an expectation fails before.
        onTestFinished(() => void vi.useRealTimers());
        const isDead: boolean[] = [];
        // A different address marks the lines of this test, so that clients left over from others
        // can't add entries to isDead.
        const websocket = 'wss://test/own';
        const open: MemoryTransport['open'] = (url, handlers) => {
            // Those of earlier tests still look after their lines.
            if (url !== websocket) {
                return transport.open(url, handlers);
            }
            // push() returns the new length, so this is the place of the line's own flag, and a
            // later line gets a flag that is still false.
            const at = isDead.push(false) - 1;
            const wire = transport.open(url, {
                ...handlers,
                // On a dead line the text is swallowed in both directions and nobody is told of an
                // end. The client has to notice the silence by itself.
                received: text => isDead[at] || handlers.received(text)
            });
            return { ...wire, send: text => isDead[at] || wire.send(text) };
        };
        setBackends({ transport: { open } });
        const connection = new VirelMeetJS.VirelConnection({ hosts: { domain: 'test' }, websocket });
        connection.connect();
        await vi.advanceTimersByTimeAsync(100);
        const conference = connection.initVirelConference('daily');
        const log = record(conference);
        conference.join();
        await vi.advanceTimersByTimeAsync(30_000);
        // Half a minute without talk opened no second line, so a quiet but living one isn't taken
        // for dead.
        expect(isDead).toEqual([false]);

        isDead[0] = true;
        conference.sendTextMessage('still here');
        // In this time the client has to miss the answers, report the break, open a second line
        // and send the text that the first one swallowed.
        await vi.advanceTimersByTimeAsync(13_000);
        expect(log.slice(-3)).toEqual([
            'CONNECTION_INTERRUPTED',
            'CONNECTION_RESTORED',
            expect.stringContaining('still here')
        ]);
    });

    describe('of a phone that runs no timers while the app is in the background', () => {
        // Puts in a transport whose lines do nothing by themselves: a test opens, closes and talks
        // through the entries of wires, one per attempt of the client. If isGreeted is false, the
        // first line stays in the state before the service has answered.
        const openLine = (isGreeted = true) => {
            vi.useFakeTimers();
            onTestFinished(() => void vi.useRealTimers());
            const wires: (WireHandlers & { say(frame: object): void; sent: string[]; isClosed?: boolean })[] = [];
            const open = (_: string, handlers: WireHandlers) => {
                const wire: (typeof wires)[0] = {
                    ...handlers,
                    // Frames reach the client as text, the way they would over a real line.
                    say: frame => handlers.received(JSON.stringify(frame)),
                    sent: []
                };
                wires.push(wire);
                return {
                    send: (text: string) => void wire.sent.push(text),
                    close: () => {
                        // Noted and no more: the client doesn't hear closed() for a line it closes
                        // itself.
                        wire.isClosed = true;
                    }
                };
            };
            setBackends({ transport: { open } });
            const connection = new VirelMeetJS.VirelConnection({ hosts: { domain: 'test' } });
            const failed = vi.fn();
            connection.on(events.connection.CONNECTION_FAILED, failed);
            connection.connect();
            // Without this the client would go on trying to reach the service after the test.
            onTestFinished(() => void connection.disconnect());
            if (isGreeted) {
                wires[0].opened();
                wires[0].say({ on: 'welcome', id: 'me', key: 'key' });
                // Lets the line live for a few seconds before the test begins to disturb it.
                vi.advanceTimersByTime(4000);
            }
            return { failed, wires };
        };

        test('is tried again at once, and whenever the network returns, without an end', () => {
            const { failed, wires } = openLine();
            wires[0].closed();
            // The second attempt is there without any time having passed on the faked clock.
            expect(wires).toHaveLength(2);
            for (let attempt = 0; attempt < 20; attempt++) {
                wires.at(-1)!.closed();
                // News of the network starts an attempt at once and gives the client its tries
                // back. Twenty failures in a row would otherwise have ended in CONNECTION_FAILED.
                VirelMeetJS.setNetworkInfo({ isOnline: true });
            }
            // Another network does not wait for what was begun on the last one.
            VirelMeetJS.setNetworkInfo({ isOnline: true });
            // Two lines from the start, twenty from the loop and one for the last change make 23.
            // The one before it was still being opened, so the client had to close it.
            expect([wires.length, wires.at(-2)!.isClosed, failed.mock.calls]).toEqual([23, true, []]);

            wires.at(-1)!.closed();
            // Now the network says nothing. The failure above and nine more, five seconds apart,
            // use up the tries, and the end is told once.
            for (let attempt = 0; attempt < 9; attempt++) {
                vi.advanceTimersByTime(5000);
                wires.at(-1)!.closed();
            }
            expect(failed).toHaveBeenCalledOnce();
        });

        test('is opened anew when the network changes before the service has greeted', () => {
            const { failed, wires } = openLine(false);
            VirelMeetJS.setNetworkInfo({ isOnline: true });
            // The line that was being opened is given up and a second takes over right away.
            expect(wires.map(({ isClosed }) => isClosed)).toEqual([true, undefined]);
            wires[1].opened();
            // There was no greeting yet and so no key, which leaves a plain hello without anything
            // to resume.
            expect(wires[1].sent).toEqual(['{"do":"hello"}']);
            wires[1].say({ on: 'welcome', id: 'me', key: 'key' });
            // Long enough for a deadline that began with the first line. It must have gone with
            // that line and not fail the new one.
            vi.advanceTimersByTime(25_000);
            expect(failed).not.toHaveBeenCalled();
        });

        test.each([
            ['answers', 1],
            ['is silent', 2]
        ])('is asked after the return, and lives when the service %s', (what, expected) => {
            const { wires } = openLine();
            // Moves the clock by a minute without running timers, like an app that was asleep.
            vi.setSystemTime(Date.now() + 60_000);
            wires[0].sent = [];
            vi.advanceTimersByTime(3000);
            // One question on the old line, and no new line yet: the long gap alone is no proof
            // that it broke.
            expect([wires.length, wires[0].sent.length]).toEqual([1, 1]);
            // Five steps of three seconds. An answer in each keeps the line, while silence over
            // the same time makes the client open a second one.
            for (let time = 0; time < 15_000; time += 3000) {
                if (what === 'answers') {
                    wires[0].say({ on: 'answer', re: 0 });
                }
                vi.advanceTimersByTime(3000);
            }
            expect(wires).toHaveLength(expected);
        });
    });

    test('is spared what no service would take', async () => {
        const { conference, log } = await enter('Anna');
        // Too long for one frame. If it were sent, the service would have to cut the line, and
        // everybody's news would stop with it.
        conference.sendMessage('x'.repeat(600_000));
        await transport.settled();
        expect(log.at(-1)).toContain(`CONFERENCE_ERROR ${refusals.NOT_ALLOWED_ERROR}`);
        expect(log).not.toContain('CONNECTION_INTERRUPTED');
    });
});

test('a join without an answer fails after a while', async () => {
    const conference = (await connect()).initVirelConference('daily');
    // Connecting needs the real clock here, so the timers are faked after it and before the join,
    // whose waiting time then starts on the faked one.
    const log = record(conference);
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    // From here on nothing gets through, so neither an answer nor a refusal can come from the
    // service.
    transport.setDown(true);
    conference.join();
    vi.advanceTimersByTime(30_000);
    expect(log[0]).toContain(`CONFERENCE_FAILED ${refusals.CONNECTION_ERROR}`);
});

test('a line that dies right after a join takes the news of a track with it, and that is no fault', async () => {
    const connection = await connect();
    const conference = connection.initVirelConference('daily');
    const faults = vi.fn();
    // A promise that fails with nobody waiting for it shows up here, and not in the test's own
    // calls.
    process.on('unhandledRejection', faults);
    vi.useFakeTimers();
    onTestFinished(() => {
        process.off('unhandledRejection', faults);
        vi.useRealTimers();
    });
    // Takes the line down in the moment of joining, when the client believes it is in but can't
    // tell the service about a track.
    conference.on(on.CONFERENCE_JOINED, () => transport.setDown(true));
    conference.join();
    const [track] = await VirelMeetJS.createLocalTracks({ devices: ['audio'] });
    // Has to settle although the line is gone; the missed announcement is not the caller's
    // concern.
    await conference.addTrack(track);
    await vi.advanceTimersByTimeAsync(100);
    connection.disconnect();
    // Gives the disconnect its time, so that a failure caused by it would be counted as well.
    await vi.advanceTimersByTimeAsync(3000);
    expect(faults).not.toHaveBeenCalled();
});

test('nobody comes unseen, or with a source that is none', async () => {
    const anna = await enter('Anna');
    const room = '"room":"daily@conference.test"';
    const heard: any[] = [];
    const stranger = service.connect(text => heard.push(JSON.parse(text)));
    anna.log.length = 0;

    stranger.receive('{"do":"hello"}');
    const [{ id }] = heard;
    // Three names that must not be taken: an own one with the number 7, one with a kind that is
    // neither a nor v, and one that carries Anna's id.
    const sources = { [`${id}-v7`]: {}, [`${id}-x0`]: {}, [`${anna.id}-v1`]: {} };
    stranger.receive(`{"do":"join",${room},"name":"Eve","hidden":true,"sources":${JSON.stringify(sources)}}`);
    // Plain objects inherit something called constructor, so a lookup that doesn't ask for own
    // names would find a source where there is none.
    stranger.receive(`{"do":"setMuted",${room},"name":"constructor","muted":true}`);
    await transport.settled();
    // The stranger asked to be hidden and is listed for Anna as visible.
    expect(anna.conference.getParticipants().map(user => user.isHidden())).toEqual([false]);
    expect(anna.log.filter(line => line.startsWith('TRACK_ADDED'))).toEqual([]);
});

test('who comes back into a moderated meeting opens only what was open there', async () => {
    const anna = await enter('Anna');
    const heard: any[] = [];
    const eve = service.connect(text => heard.push(JSON.parse(text)));
    eve.receive('{"do":"hello"}');
    const [{ id }] = heard;
    // The fixed parts are spread last, so a field of the same name can't change what is asked or
    // where.
    const ask = (what: string, fields: object = {}) =>
        eve.receive(JSON.stringify({ ...fields, do: what, room: 'daily@conference.test' }));
    ask('join', { sources: { [`${id}-v0`]: { muted: false } } });
    anna.conference.enableAVModeration('video');
    await transport.settled();
    ask('leave', { reason: 'switch_room' });
    // Claims both videos to be open. The first was open before moderation began and stays so; the
    // second is new, and under moderation it comes in muted.
    ask('join', { sources: { [`${id}-v0`]: { muted: false }, [`${id}-v1`]: { muted: false } } });
    const { sources } = service.getRooms()[0].get(id);
    expect(Object.values(sources).map(({ muted }) => muted)).toEqual([false, true]);
});

test('a second device that takes over in a moderated meeting knows that it is muted', async () => {
    const anna = await enter('Anna');
    const join = async () => {
        // The same token makes both connections the same user, which the takeover depends on.
        const conference = (await connect('ben')).initVirelConference('daily');
        const [track] = await VirelMeetJS.createLocalTracks({ devices: ['audio'] });
        await conference.addTrack(track);
        // No password, and the second argument asks to take the place of the user's other device.
        conference.join(undefined, true);
        await transport.settled();
        return track;
    };
    const first = await join();
    anna.conference.enableAVModeration('audio');
    // The values are read in order: the first track, open since before moderation, and then that
    // of the device that joins now. The latter must know its state itself, or it would show an
    // open microphone nobody hears.
    expect([first.isMuted(), (await join()).isMuted()]).toEqual([false, true]);
});

test('who comes back is not offered what was meant for their last stay', async () => {
    const heard: string[] = [];
    const peers: any[] = [];
    setBackends({
        createPeer: () => {
            const peer: any = {
                localDescription: { type: 'offer' },
                createDataChannel() {},
                close() {},
                getStats: async () => new Map(),
                setLocalDescription: async () => {},
                // Notes what kind of description arrives and never settles, so the negotiation
                // stops there and the list holds nothing but arrivals.
                setRemoteDescription: ({ type }: { type: string }) => new Promise(() => heard.push(type))
            };
            peers.push(peer);
            return peer;
        }
    });
    const offer = async () => {
        // Takes the peers out of the list, so that one is asked to negotiate a single time and the
        // next call meets just those made since.
        for (const peer of peers.splice(0)) {
            peer.onnegotiationneeded();
        }
        await Promise.resolve();
        await transport.settled();
    };
    // Of two people the one with the smaller id is sent the offers here, and ids differ from run
    // to run, so the roles are given by sorting and not by name.
    const [asking, offering] = [await enter('Anna'), await enter('Ben')].sort((a, b) => (a.id < b.id ? -1 : 1));
    await offer();
    const { roster, tell }: any = offering.conference;
    // Marks the present stay of the other person. It is read before they leave, because their
    // return gives them a new one.
    const { arrival } = roster.users.get(asking.id).record;
    await asking.conference.leave();
    asking.conference.join();
    await transport.settled();
    const late = { to: asking.id, arrival, data: { description: { type: 'late' } } };
    // Sends a signal as if it had been under way since the earlier stay: the id is still right,
    // the arrival is not. The call keeps the conference as this, which taking the method out would
    // lose.
    tell.call(offering.conference, 'signal', late);
    await offer();
    // One offer for each stay, and nothing of the type 'late'.
    expect(heard).toEqual(['offer', 'offer']);
});

test('people who move together are told of together, and no name fills the list', () => {
    const timers: (() => void)[] = [];
    // Collects what the service puts off instead of running it, so the test decides when the time
    // has come.
    const host = new RoomService({ later: (_, run) => timers.push(run) });
    const lists: any[] = [];
    const connectRaw = (hear = (_: any) => {}) => {
        const caller = host.connect(text => hear(JSON.parse(text)));
        caller.receive('{"do":"hello"}');
        return (what: string, fields: object = {}) =>
            caller.receive(JSON.stringify({ ...fields, do: what, room: 'daily@conference.test' }));
    };
    const anna = connectRaw(frame => frame.on === 'breakoutRooms' && lists.push(frame));
    anna('join');
    anna('createBreakout', { name: 'Quiet' });
    for (let at = 0; at < 20; at++) {
        // Twenty arrivals change the list twenty times, with a name longer than is kept.
        connectRaw()('join', { name: '👩'.repeat(300) });
    }
    // Still the single list from the creation of the room; the arrivals are waiting in timers.
    expect(lists).toHaveLength(1);
    for (const run of timers) {
        run();
    }
    // One more list covers all twenty people.
    expect(lists).toHaveLength(2);
    const { participants } = Object.values<any>(lists[1].rooms)[0];
    // Counted in whole characters: each of these takes two units in a JavaScript string, so
    // cutting by length at 256 would leave 128 of them.
    expect(Object.values<any>(participants).at(-1).displayName).toBe('👩'.repeat(256));
});

test('who brings a picture that is too long comes in without it', async () => {
    const anna = await enter('Anna');
    const conference = (await connect()).initVirelConference('daily');
    conference.sendCommand('email', { value: 'ben@test' });
    // Some 60000 characters, too long to be kept. It must drop out by itself, without the join or
    // the email going with it.
    conference.sendCommand('avatar-url', { value: `data:image/png;base64,${'A'.repeat(60_000)}` });
    conference.join();
    await transport.settled();
    expect(conference.isJoined()).toBe(true);
    // Read from the service, which is what people who come later get.
    const { commands } = service.getRooms()[0].get(conference.myUserId());
    expect(Object.keys(commands)).toEqual(['email']);
    expect(anna.conference.getParticipants()).toHaveLength(1);
});

test('however much somebody leaves behind, others can come', async () => {
    await enter('Anna');
    const text = 'x'.repeat(10_000);
    const room = 'daily@conference.test';
    const lengths: number[] = [];
    const connectRaw = () => {
        // Keeps the length of the frames and not their text, since size is what is tested.
        const caller = service.connect(answer => lengths.push(answer.length));
        caller.receive('{"do":"hello"}');
        return (what: string, fields: object = {}) =>
            caller.receive(JSON.stringify({ ...fields, do: what, room, re: 1 }));
    };
    const eve = connectRaw();
    // This join brings 400000 characters of properties. The plain one after it makes sure that Eve
    // is inside, since her id is read next.
    eve('join', { properties: { text: text.repeat(40) } });
    eve('join');
    const { id } = service.getRooms()[0].people[1];
    // Four kinds of things to leave behind, 10000 characters each and 300 times over: about 12
    // million characters if all of it were kept.
    for (let at = 0; at < 300; at++) {
        eve('setProperty', { name: `${at}`, value: text });
        eve('command', { name: `${at}`, command: { value: text }, once: false });
        eve('setMetadata', { key: `${at}`, value: text });
        eve('addSource', { name: `${id}-a${at}`, source: { streamId: text } });
    }
    // People who left stay in some lists, such as the speaking times. 1500 names of this length
    // would make 15 million characters.
    for (let at = 0; at < 1500; at++) {
        const guest = connectRaw();
        guest('join', { name: text });
        guest('leave');
    }
    // From here on just the frames caused by the last newcomer count.
    lengths.length = 0;
    connectRaw()('join');
    expect(Math.max(...lengths)).toBeLessThan(450_000);
    // Anna, Eve and the newcomer: the guests are gone, and the last join was not refused.
    expect(service.getRooms()[0].people).toHaveLength(3);
});

test('so many people can be called into a meeting, and no more', async () => {
    const { conference } = await enter('Anna');
    // All calls are begun before one is answered, so the limit has to hold for those under way
    // too.
    const calls = Array.from({ length: 1100 }, () => conference.dial('+1 555 0100'));
    // A hundred of them are refused, and waiting with Promise.all() would stop at the first.
    const answers = await Promise.allSettled(calls);
    expect(answers.filter(({ status }) => status === 'fulfilled')).toHaveLength(1000);
});

describe('a service that answers', () => {
    /** Says one of these texts to each frame that comes, as long as there are any. */
    const answerWith = (...answers: string[]) => {
        vi.useFakeTimers();
        onTestFinished(() => void vi.useRealTimers());
        const open = (_: string, { opened, received }: WireHandlers) => {
            // Opens a moment later, so that the client has the wire in hand before it is told.
            setTimeout(opened);
            const send = () => {
                const text = answers.shift();
                // An empty text, or none left, means silence: the frame stays without an answer.
                setTimeout(() => text && received(text));
            };
            return { send, close() {} };
        };
        setBackends({ transport: { open } });
        const connection = new VirelMeetJS.VirelConnection({ hosts: { domain: 'test' } });
        connection.connect();
        return connection;
    };

    // The three answers are silence, a well-formed frame that is no greeting, and valid JSON that
    // isn't even an object, on which reading a field would throw.
    test.each([
        ['nothing', ''],
        ['something else', '{"on":"answer","re":1}'],
        ['what is no frame', 'null']
    ])('the greeting with %s counts as out of reach', async (_, answer) => {
        const failed = vi.fn();
        answerWith(answer).on(events.connection.CONNECTION_FAILED, failed);
        await vi.advanceTimersByTimeAsync(60_000);
        // Told once, although the client may have tried several times within the minute.
        expect(failed.mock.calls).toEqual([[errors.connection.SERVER_ERROR, expect.anything(), undefined]]);
    });

    test.each(['', ',"value":{}'])('a join with an empty answer%s does not let anybody in', async value => {
        // The first text greets and the second answers the join without saying anything about the
        // room, once with no value and once with an empty one.
        const connection = answerWith('{"on":"welcome","id":"me"}', `{"on":"answer","re":1${value}}`);
        await vi.advanceTimersByTimeAsync(100);
        const conference = connection.initVirelConference('daily');
        const log = record(conference);
        conference.join();
        await vi.advanceTimersByTimeAsync(100);
        // The failure is the only line: the client must look at the answer before it tells that a
        // join is in progress.
        expect(log).toEqual([expect.stringContaining(`CONFERENCE_FAILED ${refusals.CONNECTION_ERROR}`)]);
        expect(conference.isModerator()).toBe(false);
        connection.disconnect();
        await vi.advanceTimersByTimeAsync(3000);
    });
});

test('a join walks over the people in the room a few times, not once for each of them', async () => {
    const connection = await connect();
    const watcher = connection.initVirelConference('hall');
    // Begins with one, for the watcher itself, who gets no USER_JOINED of its own.
    let people = 1;
    watcher.on(on.USER_JOINED, () => people++);
    watcher.join();
    await transport.settled();
    const { occupants } = service.getRoom('hall')!;
    const ways = ['entries', 'forEach', 'keys', 'values', Symbol.iterator] as const;
    // The spies count the calls and still let them through, so the service works as before.
    const walks = ways.map(way => vi.spyOn(occupants, way));
    const walksIn = async (crowd: number) => {
        for (let at = people; at < crowd; at++) {
            for (const walk of walks) {
                // Cleared before every arrival, so what is left after the loop belongs to the last
                // join alone.
                walk.mockClear();
            }
            const caller = service.connect(() => {});
            caller.receive('{"do":"hello"}');
            caller.receive('{"do":"join","room":"hall@conference.test","re":1}');
        }
        // Taken before the wait, so that it holds the work done within the join and nothing that
        // the service does later.
        const count = walks.flatMap(walk => walk.mock.calls).length;
        await transport.settled();
        expect(people).toBe(crowd);
        return count;
    };
    const few = await walksIn(50);
    // Without this the test would pass on 0 and 0, if the service walked over the people in a way
    // that isn't watched.
    expect(few).toBeGreaterThan(0);
    // Ten times the people and the same number of walks: were there one per person, this would
    // grow with the crowd.
    expect(await walksIn(500)).toBe(few);
});

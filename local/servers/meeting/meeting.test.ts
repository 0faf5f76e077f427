/*
 * Drives the running deployment from outside, through the client library, bare WebSockets and
 * plain HTTP. `connect` reads the served configuration and opens a connection with it, and `join`
 * brings that connection into the room "daily". One server is shared by the tests that need it,
 * and so is that room, so each test that joins it disconnects its people at the end. Otherwise the
 * next test would meet leftover participants, and with them other roles and counts. Network
 * effects arrive late, so they are awaited or polled for.
 */
import VirelMeetJS, { errors, events, type VirelConnection } from 'lib-virel-meet';
import { afterAll, beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { WebSocket } from 'ws';

import { startServers } from '../main';
import { people } from '../people';
import { Tokens } from './tokens';

const { conference: on } = events;
let servers: Awaited<ReturnType<typeof startServers>>;

beforeAll(async () => {
    // This must happen before the first connection is opened, so that the client library finds the
    // WebSocket of `ws` as the global one.
    vi.stubGlobal('WebSocket', WebSocket);
    // Port 0 lets the system pick a free port; `servers.url` is where the tests learn which.
    servers = await startServers({ port: 0, dist: '/tmp' });
});
afterAll(() => servers.close());

async function readConfig(room: string) {
    const text = await (await fetch(`${servers.url}/meeting/config.js?room=${room}`)).text();

    // Undoes `writeConfig`: what remains between the assignment and the final semicolon is pure
    // JSON.
    return JSON.parse(text.replace(/^var config = /, '').replace(/;\n$/, ''));
}

async function connect(token?: string): Promise<VirelConnection> {
    const { hosts, websocket } = await readConfig('daily');
    const connection = new VirelMeetJS.VirelConnection({ hosts, websocket, token });

    // The handlers are in place before `connect` is called, so no outcome is missed. A failure
    // rejects with the server's own message, which the guest test compares.
    await new Promise((resolve, reject) => {
        connection.on(events.connection.CONNECTION_ESTABLISHED, resolve);
        connection.on(events.connection.CONNECTION_FAILED, (name, message) => reject(new Error(`${name}: ${message}`)));
        connection.connect();
    });

    return connection;
}

async function join(connection: VirelConnection, name: string) {
    const conference = connection.initVirelConference('daily');

    conference.setDisplayName(name);
    // Resolves only once the room has let the person in, so callers that await one `join` after
    // another fix the order of arrival.
    await new Promise<void>((resolve, reject) => {
        conference.on(on.CONFERENCE_JOINED, resolve);
        conference.on(on.CONFERENCE_FAILED, reject);
        conference.join();
    });

    return conference;
}

const control = (path: string, payload: object = {}) =>
    fetch(`${servers.url}/control/meeting/${path}`, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify(payload)
    });

test('three people in one room; a broken line comes back and brings what was missed', async () => {
    const connections = await Promise.all([connect(), connect(), connect()]);
    // The elements are awaited one by one, so Anna is the first in the room and Ben the second.
    // The participant list and the supposed kicker below both depend on this.
    const [anna, ben, chen] = [
        await join(connections[0], 'Anna'),
        await join(connections[1], 'Ben'),
        await join(connections[2], 'Chen')
    ];
    const heard: string[] = [];

    chen.on(on.MESSAGE_RECEIVED, (_id, text) => heard.push(text));
    chen.on(on.CONNECTION_INTERRUPTED, () => heard.push('interrupted'));
    chen.on(on.CONNECTION_RESTORED, () => heard.push('restored'));
    expect(chen.getParticipants().map(user => user.getDisplayName())).toEqual(['Anna', 'Ben']);

    anna.sendTextMessage('one');
    await vi.waitFor(() => expect(heard).toEqual(['one']));
    await control('break-lines');
    // Ben's line was broken along with Chen's, so "two" is sent while lines are down or just
    // coming back. It must still arrive, and exactly once.
    await vi.waitFor(() => expect(heard).toContain('interrupted'));
    ben.sendTextMessage('two');
    // Sorted, because "restored" and "two" may come in either order.
    await vi.waitFor(() => expect(heard.toSorted()).toEqual(['interrupted', 'one', 'restored', 'two']));
    // The count includes Chen, unlike `getParticipants`, which listed two. Nobody dropped out,
    // since the lines came back within the server's grace period.
    expect(chen.getParticipantCount()).toBe(3);

    // The listener is set before the request, because the kick may reach Chen before the HTTP
    // answer arrives.
    const kicked = new Promise(resolve => chen.on(on.KICKED, by => resolve(by?.getDisplayName())));

    await control('rooms/daily', { act: 'kick', id: 'Chen' });
    expect(await kicked).toBe('Anna');
    await Promise.all(connections.map(connection => connection.disconnect()));
    // Polled, since the server may notice the goodbyes a little later. A room without people has
    // to disappear from the list.
    await vi.waitFor(async () =>
        expect((await (await fetch(`${servers.url}/control/meeting`)).json()).rooms).toEqual([])
    );
});

test('an invitation to a branded room leads into its deployment', async () => {
    const { dynamicBrandingUrl } = await readConfig('branded-talk');
    const { inviteDomain } = await (await fetch(dynamicBrandingUrl)).json();
    const { pathname } = new URL(`${servers.url}/meeting/branded-talk`);

    // Does what a client does with an invitation: the origin plus "/meeting/branded-talk" is the
    // base, and resolving "config.js" against it replaces the last part, which gives
    // "/meeting/config.js".
    expect((await fetch(new URL('config.js', inviteDomain + pathname))).status).toBe(200);
});

test('whoever sends more than others can follow is heard little by little, and wholly', async () => {
    const [anna, eve] = [await join(await connect(), 'Anna'), await join(await connect(), 'Eve')];
    // The server takes 500 frames at once and 50 more each second, and a short frame costs
    // slightly more than one. About 100 of the 600 must therefore wait for at least two refills,
    // which come a second apart; hence the lower limit of 1000 ms below.
    const texts = Array.from({ length: 600 }, (_, at) => `${at}`);
    const heard: string[] = [];
    const start = performance.now();

    anna.on(on.MESSAGE_RECEIVED, (_id, text) => heard.push(text));
    for (const text of texts) {
        eve.sendTextMessage(text);
    }
    // The default patience of `waitFor` is one second, too short for the refills.
    await vi.waitFor(() => expect(heard).toHaveLength(texts.length), { timeout: 25_000 });
    expect(heard).toEqual(texts);
    expect(performance.now() - start).toBeGreaterThan(1000);
    await Promise.all([anna, eve].map(conference => conference.getConnection().disconnect()));
});

test('whoever asks for more than they read is cut off', async () => {
    // A bare socket, because the test needs full control over which frames are sent and when.
    const socket = new WebSocket((await readConfig('daily')).websocket);
    const closed = new Promise(resolve => socket.on('close', resolve));
    const say = (what: string, fields: object = {}) =>
        socket.send(JSON.stringify({ do: what, room: 'deaf@conference.test', ...fields }));

    await new Promise(resolve => socket.on('open', resolve));
    say('hello');
    say('join');
    // Each of these frames costs about 2.8 of the allowance, so 100 of them use some 280. The 100
    // joins after them cost about one each, and the total stays below 500: the server handles
    // everything without pausing the socket.
    for (let at = 0; at < 100; at++) {
        say('chat', { text: 'x'.repeat(9000) });
    }
    // Here the service says all of it before anybody can read.
    for (let re = 1; re <= 100; re++) {
        say('join', { re });
    }
    // The server terminates the line without a closing frame, which the client sees as code 1006.
    expect(await closed).toBe(1006);
});

test('a client that talks nonsense gets an error and harms nobody', async () => {
    const anna = await join(await connect(), 'Anna');
    const socket = new WebSocket((await readConfig('daily')).websocket);
    const answers: any[] = [];

    socket.on('message', data => answers.push(JSON.parse(String(data))));
    await new Promise(resolve => socket.on('open', resolve));
    // The order matters. The first four come before a valid greeting and are rejected; the fifth
    // is welcomed. After that, "null" brings trouble, the unknown "dance" is refused, and the join
    // with a number for a room gets an answer carrying the error, since it has a `re` to reply to.
    const frames = ['{', '[]', '{"do":"join"}', '{"do":"hello","token":7}', '{"do":"hello"}', 'null'];

    for (const frame of [...frames, '{"do":"dance","room":"daily@x"}', '{"do":"join","room":7,"re":1}']) {
        socket.send(frame);
    }
    await vi.waitFor(() => expect(answers).toHaveLength(8));
    expect(answers.map(answer => answer.on)).toEqual([
        ...['rejected', 'rejected', 'rejected', 'rejected', 'welcome'],
        ...['trouble', 'refused', 'answer']
    ]);
    expect(answers[7].error.message).toBe('"room" is missing or not as expected');
    expect(anna.isJoined()).toBe(true);
    socket.close();
    await anna.getConnection().disconnect();
});

test('a guest has a token and no account: nobody else is theirs, and others moderate', async () => {
    const { token } = await (await fetch(`${servers.url}/meeting/v1/public/token/kvorm-magic-cookie-demo`)).json();

    // One added character is enough to spoil the token.
    await expect(connect(`${token}x`)).rejects.toThrow('The token is not valid');
    const ben = await join(await connect(), 'Ben');
    const guest = await join(await connect(token), 'Anna');
    // Uses the same token as the guest but counts as a person of its own, so the room holds three.
    // It calls `join` itself because the helper passes no arguments.
    const other = (await connect(token)).initVirelConference('daily');
    const joined = new Promise<void>(resolve => other.on(on.CONFERENCE_JOINED, resolve));

    other.join(undefined, true);
    await joined;
    // Ben came first and without a token, and he is the moderator; the token gives neither of the
    // others that role.
    expect([ben, guest, other].map(conference => conference.getRole())).toEqual([
        'moderator',
        'participant',
        'participant'
    ]);
    expect(other.getParticipantCount()).toBe(3);
    await Promise.all([ben, guest, other].map(conference => conference.getConnection().disconnect()));
});

test('whoever guesses passwords waits a minute, and nobody elsewhere does', () => {
    const tokens = new Tokens(people);
    // Returns a function, so that `toThrow` can call it itself; a second pair of brackets logs in
    // at once.
    const login = (password: string, address: string) => () =>
        tokens.identify({ jid: people[0].username, password, address });

    // Fake time makes the minute pass instantly. Registering the reset right away restores the
    // real clock even if an expectation fails.
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    for (let at = 0; at < 10; at++) {
        expect(login('wrong', 'here')).toThrow();
    }
    // The right password fails too after ten wrong ones, but only from the same address.
    expect(login('1234', 'here')).toThrow();
    expect(login('1234', 'elsewhere')()).toMatchObject({ moderator: true });
    vi.advanceTimersByTime(50_000);
    expect(login('1234', 'here')).toThrow();
    // This makes 61 seconds since the wrong guesses. The refused tries in between did not start
    // the wait anew.
    vi.advanceTimersByTime(11_000);
    expect(login('1234', 'here')()).toMatchObject({ moderator: true });
});

test('the switches act on a room, and a destroyed one tells why', async () => {
    const anna = await join(await connect(), 'Anna');
    const failures: unknown[] = [];

    anna.on(on.CONFERENCE_FAILED, (...args) => failures.push(args));
    anna.setLocalParticipantProperty('requestingTranscription', true);
    // The order counts: `fill` creates "Mila 1", whom later steps name, so her removal comes near
    // the end, and `destroy` is last because no act finds the room afterwards.
    const steps: [act: string, fields?: object][] = [
        ['fill', { count: 3 }],
        ['mute', { id: 'Anna' }],
        ['moderator', { id: 'Mila 1' }],
        ['speak', { id: 'Mila 1' }],
        ['say', { id: 'Mila 1', text: 'Hello' }],
        ['transcribe', { id: 'Mila 1', text: 'Hello everybody' }],
        ['visitors', { count: 4 }],
        ['promotion'],
        ['lock', { password: 'x' }],
        ['lobby'],
        ['kick', { id: 'Mila 1' }],
        ['destroy', { reason: 'Lunch' }]
    ];

    for (const [act, fields] of steps) {
        const reply = await control('rooms/daily', { act, ...fields });

        // The act is passed as the message, so a failure tells which step it was.
        expect(await reply.json(), act).toHaveProperty('result');
    }
    await vi.waitFor(() => expect(failures).toEqual([[errors.conference.CONFERENCE_DESTROYED, 'Lunch']]));
    // The client keeps its last list after the room is gone; "Mila 1" is missing because she was
    // kicked.
    expect(anna.getParticipants().map(user => user.getDisplayName())).toEqual(['Transcriber', '王伟 2', 'Oskar 3']);
    expect((await control('rooms/daily', { act: 'fill' })).status).toBe(404);
    await anna.getConnection().disconnect();
});

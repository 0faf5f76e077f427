import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import type { ConferenceEventMap, VirelConference, VirelConnection, VirelTrack } from './index';
import VirelMeetJS, { errors, events, setBackends } from './index';
import { createMemoryTransport, type MemoryTransport, RoomService, type RoomSettings } from './room';

const { conference: on } = events;
const { conference: refusals } = errors;

let service: RoomService;
let transport: MemoryTransport;
let settings: Record<string, RoomSettings>;

beforeEach(() => {
    settings = {};
    service = new RoomService({
        settingsFor: name => settings[name] ?? {},
        identify: ({ jid, token }) => ({ user: jid ?? token, moderator: token === 'owner' }),
        onFault: error => {
            throw error;
        }
    });
    transport = createMemoryTransport(service);
    setBackends({ transport, mediaDevices: undefined, createPeer: undefined });
});

afterEach(() => transport.settled());

async function connect(token?: string): Promise<VirelConnection> {
    const connection = new VirelMeetJS.VirelConnection({ hosts: { domain: 'test' }, token });
    connection.connect();
    await transport.settled();
    return connection;
}

/** Writes down what a conference tells, as short texts. */
function record(conference: VirelConference, log: string[] = []): string[] {
    const names = Object.entries(on) as [string, keyof ConferenceEventMap][];
    for (const [name, event] of names) {
        conference.on(event, (...args: any[]) => {
            const texts = args.map(arg => arg?.getDisplayName?.() ?? arg?.toString?.() ?? arg);
            log.push([name, ...texts].join(' '));
        });
    }
    return log;
}

async function enter(name: string, room = 'daily', password?: string) {
    const connection = await connect();
    const conference = connection.initVirelConference(room);
    const log = record(conference);
    const tracks = await VirelMeetJS.createLocalTracks();
    for (const track of tracks) await conference.addTrack(track);
    conference.setDisplayName(name);
    conference.join(password);
    await transport.settled();
    return { connection, conference, log, tracks, id: conference.myUserId() };
}

test('joining and hanging up tell everything in order', async () => {
    const anna = await enter('Anna');
    anna.log.length = 0;

    const connection = await connect();
    const conference = connection.initVirelConference('daily');
    const log = record(conference);
    expect(conference.myUserId()).toMatch(/^\w+$/);
    conference.addCommandListener('email', ({ value }, id) =>
        log.push(`email ${value} ${id === conference.myUserId()}`)
    );
    conference.sendCommand('email', { value: 'ben@test' });
    conference.setDisplayName('Ben');
    conference.join();
    expect(log).toEqual([]);
    await transport.settled();

    const ids = { anna: anna.id, ben: conference.myUserId() };
    const short = (lines: string[]) =>
        lines.map(line =>
            line
                .replaceAll(ids.anna, 'ANNA')
                .replaceAll(ids.ben, 'BEN')
                .replace(/ \d{13}$/, ' TIME')
        );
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
    expect(short(anna.log)).toEqual(['USER_JOINED BEN Ben']);

    log.length = 0;
    await Promise.all([conference.leave(), conference.leave()]);
    await connection.disconnect();
    await transport.settled();
    expect(log).toEqual(['CONFERENCE_LEFT']);
    expect(short(anna.log).at(-1)).toBe('USER_LEFT BEN Ben');
});

/*
 * Lists the open rooms over HTTP and lets a request change one of them while people are in it. A
 * POST names the room in its path and the act in its body; the remaining fields go to the function
 * of that name in `acts`. Those functions work on the live room of the shared service, so
 * connected clients see the effect. Whatever they throw, such as for an unknown participant, comes
 * back as a 400 with its message.
 */
import type { FastifyInstance } from 'fastify';
import {
    askForPromotion,
    destroyReasons,
    errors,
    playParticipant,
    type Room,
    type RoomService,
    setVisitors,
    transcribe
} from 'lib-virel-meet/room';
import { bodyOf } from '../answer';
import { roomStates } from './roomStates';

type Fields = Record<string, unknown>;

const { CONFERENCE_DESTROYED, CONFERENCE_RESTARTED } = errors.conference;

/** What can be done to a room from outside. `id` names a participant by id or by name. */
const acts: Record<string, (room: Room, fields: Fields) => unknown> = {
    // The second argument is the one who appears to have done it, which clients can show: with
    // Anna, Ben and Chen inside, kicking Chen names Anna.
    kick: (room, { id }) => room.remove(find(room, id), somebodyElse(room, id)),
    // Any `type` other than "video", or none, mutes the audio.
    mute: (room, { id, type }) =>
        room.muteSources(room.get(find(room, id)), type === 'video' ? 'video' : 'audio', somebodyElse(room, id)),
    moderator: (room, { id }) => room.setRole(room.get(find(room, id)), 'moderator'),
    // The reason travels as a parameter of the error and reaches the client's failure handler
    // right after the error's name.
    destroy: (room, { reason = destroyReasons.ENDED }) =>
        room.destroy({ name: CONFERENCE_DESTROYED, params: [reason] }),
    restart: room => room.destroy({ name: CONFERENCE_RESTARTED }),
    lock: (room, { password }) => room.meeting.setLock(String(password ?? '')),
    // Only a literal `false` switches the lobby off; a request without `enabled` switches it on.
    lobby: (room, { enabled }) => room.lobby.setEnabled(enabled !== false),
    fill: (room, { count = 10 }) => {
        const names = ['Mila', '王伟', 'Oskar', 'Priya', 'Zoé', 'Tomasz Wiśniewski-Brzęczyszczykiewicz'];

        // At most 500 join per request. A count that is not a number becomes NaN, the comparison
        // fails and nobody joins.
        for (let at = 0; at < Math.min(Number(count), 500); at++) {
            const id = room.host.newId();
            const sources = {
                [`${id}-a0`]: { type: 'audio', muted: at % 2 === 0 },
                [`${id}-v0`]: { type: 'video', videoType: 'camera', muted: true }
            } as const;

            // The number runs on while the names repeat: a count of 7 gives "Mila 1" up to "Tomasz
            // … 6" and then "Mila 7". Every second one, beginning with the first, has muted audio.
            playParticipant(room, { id, name: `${names[at % names.length]} ${at + 1}`, sources });
        }
    },
    speak: (room, { id }) => {
        const change = room.speakers.report(find(room, id), 100, room.host.now());

        // Clients are told only when the report brought about a change of speaker.
        if (change) {
            room.tell('dominant', change);
        }
    },
    say: (room, { id, text }) => room.say(room.get(find(room, id)), String(text)),
    transcribe: (room, { id, text }) => transcribe(room, find(room, id), String(text)),
    document: (room, { name = 'notes' }) => {
        const commands = { etherpad: { value: String(name), attributes: {} } };

        // The document reaches the clients as a command of a hidden participant.
        playParticipant(room, { name: 'Document', hidden: true, commands });
    },
    visitors: (room, { count }) => setVisitors(room, Number(count)),
    promotion: (room, { name = 'Visitor' }) => askForPromotion(room, String(name))
};

/** Without a name: the participant who has been there longest. */
function find(room: Room, named: unknown): string {
    // Ids and names are compared exactly, including case, and the first match in the list wins
    // when two share a name.
    const found = room.people.find(({ id, name }) => named === undefined || named === id || named === name);

    if (!found) {
        throw new RangeError(`Nobody called "${named}" is in this room.`);
    }

    return found.id;
}

/** The one who seems to have done it. */
function somebodyElse(room: Room, named: unknown): string {
    const target = find(room, named);

    // Somebody who is alone in the room appears to have done it themselves.
    return room.people.find(({ id }) => id !== target)?.id ?? target;
}

export function registerControl(app: FastifyInstance, service: RoomService, breakLines: () => void) {
    app.get('/control/meeting', () => ({
        rooms: service.getRooms().map(({ jid, people }) => ({
            room: jid.split('@')[0],
            people: people.map(({ id, name, role, sources }) => ({ id, name, role, sources }))
        })),
        acts: Object.keys(acts),
        names: Object.fromEntries(roomStates.map(({ name, what }) => [name, what]))
    }));

    app.post('/control/meeting/break-lines', () => {
        breakLines();

        return {};
    });

    app.post('/control/meeting/rooms/:room', (request, reply) => {
        // The route parameter arrives decoded, so it is encoded again for the lookup: "Needs
        // Password" becomes "needs%20password".
        const room = service.getRoom(encodeURIComponent((request.params as { room: string }).room.toLowerCase()));
        const { act, ...fields } = bodyOf(request);

        if (!room) {
            return reply.code(404).send({ message: 'Nobody is in such a room.' });
        }
        // Looking at own keys alone keeps inherited names such as "toString" from passing as acts.
        if (!Object.hasOwn(acts, String(act))) {
            return reply.code(400).send({ message: `"act" is one of ${Object.keys(acts).join(', ')}.` });
        }
        try {
            // JSON drops undefined, so null keeps `result` in the answer of acts that return
            // nothing.
            return { result: acts[String(act)](room, fields) ?? null };
        } catch (error) {
            return reply.code(400).send({ message: (error as Error).message });
        }
    });
}

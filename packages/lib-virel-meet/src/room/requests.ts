/*
 * Carries out what an occupant asks of a room, from chat and sources to moderation, lobby,
 * breakout rooms and recording. A request enters through perform, which looks up its name in the
 * requests table, checks the role where needed, reads the fields and then calls the handler.
 * Handlers change the state on the Occupant or the Room and pass the news on with room.tell.
 * Whatever latecomers will be sent goes through keep, which bounds its size before anything is
 * stored or told. A refusal is a thrown VirelError.
 */
import { constants } from '../constants';
import { errors, VirelError } from '../errors';
import type { SourceRecord } from '../protocol';
import { parseSourceName } from '../sources';
import type { ReceivedCommand, RecordingMode } from '../types';
import { type Fields, type Given, readFields, type Values } from './check';
import { answerPromotion, dial, inviteGateway, startRecording, stopRecording, updateTranscriber } from './played';
import type { Occupant, Room } from './room';

const MAX_MESSAGE = 10_000;
/** In characters, of each thing that those who come later get to know. */
const MAX_KEPT = 50_000;
/** In a fuller room the statistics of everybody for everybody would be most of the traffic. */
const MAX_STATS_RECEIVERS = 50;

/**
 * One entry of the table: the fields that readFields checks, whether the asker must be a
 * moderator, and the handler, whose values are typed by those fields.
 */
interface Request<F extends Fields, Answer> {
    fields: F;
    isModerated: boolean;
    run(room: Room, self: Occupant, values: Values<F>): Answer;
}

type Run<F extends Fields, Answer> = Request<F, Answer>['run'];

/**
 * Going through a function lets the compiler infer F from the field list, so each handler's values
 * are typed without being written out.
 */
const open = <F extends Fields, Answer>(fields: F, run: Run<F, Answer>): Request<F, Answer> => ({
    fields,
    isModerated: false,
    run
});

const moderated = <F extends Fields, Answer>(fields: F, run: Run<F, Answer>): Request<F, Answer> => ({
    fields,
    isModerated: true,
    run
});

/**
 * Returns the text untrimmed, and spaces count towards the limit: 10,000 characters pass, 10,001
 * do not.
 */
function chatText(text: string): string {
    if (!text.trim()) {
        throw new VirelError(errors.conference.CHAT_ERROR, 'The message is empty');
    }
    if (text.length > MAX_MESSAGE) {
        throw new VirelError(errors.conference.CHAT_ERROR, 'The message is too long');
    }
    return text;
}

/** Values travel as text; what isn't set is left out. */
export function readCommand(command: Record<string, any>): ReceivedCommand {
    const attributes = readTexts(command.attributes);
    // Only null and undefined count as not set: a value of 0 becomes "0", and false becomes
    // "false".
    return command.value === undefined || command.value === null
        ? { attributes }
        : { value: String(command.value), attributes };
}

/**
 * A missing record gives an empty one, and { a: 1, b: null } gives { a: "1" }.
 */
export function readTexts(record: unknown): Record<string, string> {
    const entries = Object.entries(record ?? {}).filter(([, value]) => value !== undefined && value !== null);
    return Object.fromEntries(entries.map(([name, value]) => [name, String(value)]));
}

/**
 * Media and video type come from the parsed name, not from what the client claims in the record.
 * Names that cannot be parsed are dropped without an error, and a source that doesn't mention
 * muted counts as unmuted.
 */
export function readSources(record: Record<string, any>): Record<string, SourceRecord> {
    const entries = Object.entries(record).flatMap(([name, source]): [string, SourceRecord][] => {
        const parsed = parseSourceName(name);
        if (!parsed) {
            return [];
        }
        const streamId = typeof source?.streamId === 'string' ? source.streamId : undefined;
        return [
            [name, { type: parsed.mediaType, videoType: parsed.videoType, muted: Boolean(source?.muted), streamId }]
        ];
    });
    return Object.fromEntries(entries);
}

/** Adds something that those who come later get to know. It has an end, or nobody could come any more. */
function keep<Value>(record: Record<string, Value>, name: string, value: Value): Record<string, Value> {
    // The limit covers the whole record with its names, not just the new value. As this is a copy,
    // the caller's record stays as it was when the error is thrown.
    const kept = { ...record, [name]: value };
    if (JSON.stringify(kept).length > MAX_KEPT) {
        throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'The meeting keeps no more than this');
    }
    return kept;
}

function tellSources(room: Room, self: Occupant): void {
    room.tell('sources', { id: self.id, sources: self.sources }, room.others(self.id));
}

/** What somebody in a room may ask for; the clients' calls are typed by it. */
const requests = {
    setName: open({ name: 'name?' }, (room, self, { name }) => {
        self.name = name;
        room.speakers.rename(self.id, name);
        // JSON leaves out undefined, and the event would then carry no name at all, like the one
        // setRole sends; a removed name therefore travels as an empty text.
        room.tell('userChanged', { id: self.id, name: name ?? '' }, room.others(self.id));
        room.breakout.changed();
    }),
    setProperty: open({ name: 'text', value: 'text' }, (room, self, { name, value }) => {
        // Comes first because it may throw: the others then never hear of a property that
        // latecomers would miss.
        self.properties = keep(self.properties, name, value);
        room.tell('property', { id: self.id, name, value }, room.others(self.id));
        if (name === 'requestingTranscription') {
            // Gets nothing but the room, so the property has to be stored by now.
            updateTranscriber(room);
        }
    }),
    command: open({ name: 'text', command: 'record', once: 'flag' }, (room, self, { name, command, once }) => {
        const received = readCommand(command);
        // A command sent once reaches those present but is not stored, so it is missing from the
        // participant records that latecomers receive.
        if (!once) {
            self.commands = keep(self.commands, name, received);
        }
        room.tell('command', { id: self.id, name, command: received });
    }),
    removeCommand: open({ name: 'text' }, (_room, self, { name }) => {
        delete self.commands[name];
    }),

    addSource: open({ name: 'text', source: 'record' }, (room, self, { name, source }) => {
        const read = readSources({ [name]: source })[name];
        // The owner is part of the source's name, which keeps an occupant from adding a source
        // under somebody else's id.
        if (!read || parseSourceName(name)?.owner !== self.id) {
            throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'This is not a source of yours');
        }
        // Here for the size check; setSource then writes the entry again, with muted set to true
        // if the room refuses an open source.
        self.sources = keep(self.sources, name, read);
        const refused = room.setSource(self, name, read);
        tellSources(room, self);
        // A refused source is still added, only muted, and the asker learns of it here instead of
        // through an error.
        return { refused };
    }),
    removeSource: open({ name: 'text' }, (room, self, { name }) => {
        const { [name]: removed, ...sources } = self.sources;
        if (!removed) {
            return;
        }
        // The name stays in self.open if the source was unmuted, so setSource lets it come back
        // unmuted even if moderation has begun meanwhile.
        self.sources = sources;
        tellSources(room, self);
    }),
    setMuted: open({ name: 'text', muted: 'flag' }, (room, self, { name, muted }) => {
        // The name comes from the client; a plain lookup of "constructor" would find what every
        // object inherits.
        const source = Object.hasOwn(self.sources, name) ? self.sources[name] : undefined;
        if (!source || source.muted === muted) {
            return;
        }
        // Only unmuting can be refused, and the source was muted before, so setSource leaves it as
        // it was and the others need no news.
        if (room.setSource(self, name, { ...source, muted })) {
            throw new VirelError(errors.track.UNMUTE_REJECTED, 'The meeting does not allow this now');
        }
        tellSources(room, self);
    }),
    signal: open({ to: 'text', arrival: 'number?', data: 'any' }, (room, self, { to, arrival, data }) => {
        const receiver = room.occupants.get(to);
        // Each join gets a higher arrival number. A signal meant for arrival 3 is dropped silently
        // if the same id is now here as arrival 7, as it belongs to a connection that is gone.
        if (receiver && receiver.arrival === arrival) {
            room.tell('signal', { from: self.id, data }, [receiver]);
        }
    }),
    level: open({ level: 'number' }, (room, self, { level }) => {
        const change = room.speakers.report(self.id, level, room.host.now());
        if (change) {
            room.tell('dominant', change);
        }
    }),
    stats: open({ stats: 'record' }, (room, self, { stats }) => {
        // The sender counts too: with 50 occupants 49 receive the statistics, with 51 nobody does,
        // and the sender gets no error.
        if (room.occupants.size <= MAX_STATS_RECEIVERS) {
            room.tell('stats', { from: self.id, stats }, room.others(self.id));
        }
    }),

    chat: open({ text: 'text' }, (room, self, { text }) => room.say(self, chatText(text))),
    privateChat: open({ to: 'text', text: 'text' }, (room, self, { to, text }) => {
        const receiver = room.occupants.get(to);
        if (!receiver) {
            throw new VirelError(errors.conference.CHAT_ERROR, 'This participant has left');
        }
        // Only the receiver is told; unlike with chat, the sender gets no copy and nothing enters
        // the history.
        room.tell('privateChat', { from: self.id, text: chatText(text) }, [receiver]);
    }),
    endpoint: open({ to: 'text', data: 'any' }, (room, self, { to, data }) => {
        // An empty receiver means everybody but the sender, while room.get throws for a named one
        // who isn't here.
        room.tell('endpoint', { from: self.id, data }, to ? [room.get(to)] : room.others(self.id));
    }),
    message: open({ to: 'text?', data: 'any' }, (room, self, { to, data }) => {
        if (data?.type === 'visitors') {
            // Answers to visitors are neither relayed nor seen by the polls.
            return answerVisitor(room, self, data);
        }
        room.polls.watch(self, data);
        // Without a receiver tell falls back to all occupants, so the sender gets the message back
        // as well, unlike with endpoint.
        room.tell('message', { from: self.id, data }, to ? [room.get(to)] : undefined);
    }),
    setMetadata: open({ key: 'text', value: 'any' }, (room, self, { key, value }) => {
        // Everybody's whiteboard repeats what the moderator who opened it wrote, so this is no fault.
        if (self.role !== 'moderator') {
            return;
        }
        // All keys share one limit, so a value may be refused because of what others have already
        // stored.
        room.metadata = keep(room.metadata, key, value);
        room.tell('metadata', { metadata: room.metadata });
    }),

    setSubject: moderated({ subject: 'text' }, (room, _self, { subject }) => {
        room.subject = subject;
        room.tell('subject', { subject });
    }),
    lock: moderated({ password: 'text' }, (room, _self, { password }) => room.meeting.setLock(password)),
    setStartMuted: moderated({ audio: 'flag', video: 'flag' }, (room, _self, policy) => {
        // Changed in place, as startMuted is readonly. It is read when somebody joins, so those
        // already here keep their sources as they are.
        Object.assign(room.startMuted, policy);
        room.tell('startMutedPolicy', { policy });
    }),
    grant: moderated({ id: 'text' }, (room, _self, { id }) => room.setRole(room.get(id), 'moderator')),
    kick: moderated({ id: 'text' }, (room, self, { id }) => room.remove(id, self.id)),
    mute: moderated({ id: 'text', type: 'media' }, (room, self, { id, type }) =>
        room.muteSources(room.get(id), type, self.id)
    ),
    end: moderated({}, room => room.destroy()),

    moderate: moderated({ type: 'media', enabled: 'flag' }, (room, self, { type, enabled }) => {
        // Turning on what is already on must not go further: it would clear the approvals given
        // since and replace the id of the moderator who began it.
        if (enabled === Boolean(room.moderation[type])) {
            return;
        }
        // Who was only asked to speak before has no leave now.
        room.approved[type].clear();
        // Holds the moderator's id rather than a flag. Sources that are open now stay open;
        // mayUnmute consults this when one is to be unmuted.
        room.moderation = { ...room.moderation, [type]: enabled ? self.id : undefined };
        room.tell('moderation', { type, enabled, by: self.id });
    }),
    approve: moderated({ type: 'media', id: 'text', approved: 'flag' }, (room, _self, { type, id, approved }) => {
        // Throws for somebody who isn't here, before the set of approved ids is touched.
        const target = room.get(id);
        if (approved) {
            room.approved[type].add(id);
        } else {
            room.approved[type].delete(id);
        }
        room.tell('approval', { type, approved }, [target]);
        // Moderators hear of it separately, with the id, since the approval event goes to the
        // target alone and names nobody.
        room.tell('participantApproval', { type, approved, id }, room.moderators);
    }),

    setLobby: moderated({ enabled: 'flag' }, (room, _self, { enabled }) => room.lobby.setEnabled(enabled)),
    admit: moderated({ ids: 'texts' }, (room, _self, { ids }) => {
        for (const id of ids) {
            room.lobby.admit(id);
        }
    }),
    deny: moderated({ id: 'text' }, (room, _self, { id }) => room.lobby.deny(id)),
    lobbyMessage: moderated({ message: 'any', to: 'text?' }, (room, self, { message, to }) =>
        room.lobby.send(room.lobby.idOf(self.id) ?? self.id, message, to)
    ),

    createBreakout: moderated({ name: 'name' }, (room, _self, { name }) => room.breakout.create(name)),
    renameBreakout: moderated({ jid: 'text', name: 'name' }, (room, _self, { jid, name }) =>
        room.breakout.rename(jid, name)
    ),
    removeBreakout: moderated({ jid: 'text' }, (room, _self, { jid }) => room.breakout.remove(jid)),
    sendToRoom: moderated({ participant: 'text', to: 'text' }, (room, _self, { participant, to }) =>
        room.breakout.send(participant, to)
    ),

    startRecording: moderated({ mode: 'text', appData: 'text?', streamId: 'text?' }, (room, self, { mode }) => {
        // The field is declared as mere text, so this check is what justifies the cast to
        // RecordingMode below.
        if (!Object.values<string>(constants.recording.mode).includes(mode)) {
            throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'There is no such way to record');
        }
        startRecording(room, self, mode as RecordingMode);
    }),
    stopRecording: moderated({ id: 'text' }, (room, self, { id }) => stopRecording(room, self, id)),
    dial: moderated({ number: 'text' }, (room, _self, { number }) => dial(room, number)),
    inviteGateway: moderated({ address: 'text', name: 'name' }, (room, _self, { address, name }) =>
        inviteGateway(room, address, name)
    )
};

/**
 * Derives from the table what a caller has to pass and gets back for each request, so a changed
 * field list or handler changes the clients' types with it.
 */
export type RoomRequests = {
    [Name in keyof typeof requests]: (typeof requests)[Name] extends Request<infer F, infer Answer>
        ? { fields: Given<F>; answer: Answer }
        : never;
};

/** An error goes back to the one who asked. */
export function perform(what: string, room: Room, self: Occupant, frame: Record<string, unknown>): unknown {
    // Own names only: "toString" would otherwise be found on the prototype and taken for a
    // request.
    if (!Object.hasOwn(requests, what)) {
        throw new VirelError(errors.connection.OTHER_ERROR, `Unknown: "${what}"`);
    }
    // The handlers differ in their values, so their union could not be called; the entry is
    // widened, and readFields has to supply values that fit.
    const { fields, isModerated, run }: Request<any, unknown> = requests[what as keyof typeof requests];
    // Comes before the fields are read, so somebody without the role gets the same refusal whether
    // or not the fields are right.
    if (isModerated) {
        requireModerator(self);
    }
    return run(room, self, readFields(frame, fields));
}

function requireModerator({ role }: Occupant): void {
    if (role !== 'moderator') {
        throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'Only a moderator may do this');
    }
}

function answerVisitor(room: Room, self: Occupant, data: Record<string, unknown>): void {
    // The message request is open to everybody, so the role has to be checked here instead of in
    // perform.
    requireModerator(self);
    // Nothing but a real true approves; "true" as text or 1 counts as a refusal.
    answerPromotion(room, String(data.id), data.approved === true);
}

import { constants } from '../constants';
import { errors, VirelError } from '../errors';
import type { RecordingMode } from '../types';
import type { Occupant, Room } from './room';

/* Services of a deployment that this room only plays: they behave, but nothing is recorded or called. */

const STARTING_MS = 1000;
const RINGING_MS = 3000;

const { status } = constants.recording;

export function startRecording(room: Room, by: Occupant, mode: RecordingMode, appData?: string): void {
    const { error } = constants.recording;
    if ([...room.recordings.values()].some(each => each.mode === mode)) {
        room.tell('recording', { mode, error: error.UNEXPECTED_REQUEST, status: status.OFF, initiator: by.id }, [by]);
        return;
    }
    if (room.settings.recordingError) {
        room.tell('recording', { mode, error: room.settings.recordingError, status: status.OFF, initiator: by.id });
        return;
    }
    const id = room.host.newId();
    const record = { id, mode, viewUrl: readViewUrl(appData) };
    room.setRecording({ ...record, status: status.PENDING });
    room.host.later(STARTING_MS, () => {
        if (!room.recordings.has(id)) {
            return;
        }
        room.setRecording({ ...record, status: status.ON });
        room.setRecording({ ...record, status: status.ON, initiator: by.id });
    });
}

function readViewUrl(appData = '{}'): string | undefined {
    try {
        const url = JSON.parse(appData)?.viewUrl;
        return typeof url === 'string' ? url : undefined;
    } catch {
        return undefined;
    }
}

export function stopRecording(room: Room, by: Occupant, id: string): void {
    const record = room.recordings.get(id);
    if (!record) {
        throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'This recording does not run');
    }
    room.setRecording({ ...record, status: status.OFF, terminator: by.id });
}

/** Somebody without a client behind, to fill a room. */
export function playParticipant(room: Room, fields: Partial<Occupant>): Occupant {
    const occupant: Occupant = {
        id: room.host.newId(),
        role: 'participant',
        properties: {},
        commands: {},
        sources: {},
        ...fields
    };
    room.enter(occupant);
    return occupant;
}

export function dial(room: Room, number: string): void {
    if (!/^\+?[\d\s()-]{3,}$/.test(number)) {
        throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'This is not a phone number');
    }
    const { CALLING, CONNECTED } = constants.presence;
    const callee = playParticipant(room, { name: number, botType: 'poltergeist', status: CALLING });
    room.host.later(RINGING_MS, () => {
        if (!room.occupants.has(callee.id)) {
            return;
        }
        callee.status = CONNECTED;
        room.tell('userChanged', { id: callee.id, status: CONNECTED });
    });
}

export function inviteGateway(room: Room, displayName: string): void {
    const { STATE_PENDING, STATE_ON } = constants.sipVideoGW;
    room.tell('gateway', { newState: STATE_PENDING, displayName });
    room.host.later(RINGING_MS, () => {
        if (!room.has()) {
            return;
        }
        playParticipant(room, { name: displayName });
        room.tell('gateway', { newState: STATE_ON, displayName });
    });
}

const TRANSCRIBER = 'transcriber';

/** The transcriber is there while anybody wants it. Its name comes after the join, as from a real one. */
export function updateTranscriber(room: Room): void {
    const wanted = room.people.some(each => each.properties.requestingTranscription === 'true');
    const present = room.occupants.has(TRANSCRIBER);
    if (wanted && !present) {
        const transcriber = playParticipant(room, { id: TRANSCRIBER, hidden: true });
        transcriber.name = 'Transcriber';
        room.tell('userChanged', { id: TRANSCRIBER, name: transcriber.name });
    }
    if (!wanted && present) {
        room.remove(TRANSCRIBER);
    }
}

/** What the transcriber would send if it had heard this: two guesses, the final text, translations. */
export function transcribe(room: Room, speakerId: string, text: string, language = 'en-US'): void {
    const transcriber = room.get(TRANSCRIBER);
    const { id, name, commands } = room.get(speakerId);
    const participant = { id, name, avatar_url: commands['avatar-url']?.value };
    const message_id = room.host.newId();
    const say = (data: Record<string, unknown>) =>
        room.tell('endpoint', { from: transcriber.id, data: { participant, message_id, ...data } });
    const words = text.split(' ');
    for (const [stability, share] of [
        [0.5, 0.5],
        [0.9, 0.8]
    ]) {
        const heard = words.slice(0, Math.ceil(words.length * share)).join(' ');
        say({ type: 'transcription-result', is_interim: true, stability, language, transcript: [{ text: heard }] });
    }
    say({ type: 'transcription-result', is_interim: false, language, transcript: [{ text }] });
    const wanted = new Set(room.people.map(each => each.properties.translation_language));
    for (const target of wanted) {
        if (target && !language.startsWith(target)) {
            say({ type: 'translation-result', language: target, text: `[${target}] ${text}` });
        }
    }
}

/** A visitor watches from outside of the room and asks to take part. */
export function askForPromotion(room: Room, nick: string): string {
    const from = room.host.newId();
    room.promotions.set(from, nick);
    room.tell('visitorRequest', { from, nick, wants: true }, room.moderators);
    return from;
}

export function answerPromotion(room: Room, id: string, approved: boolean): void {
    const nick = room.promotions.get(id);
    if (nick === undefined) {
        return;
    }
    room.promotions.delete(id);
    room.tell('visitorRequest', { from: id, nick, wants: false }, room.moderators);
    if (!approved) {
        return;
    }
    setVisitors(room, Math.max(0, room.visitors - 1));
    playParticipant(room, { name: nick });
}

export function setVisitors(room: Room, count: number): void {
    room.visitors = count;
    room.tell('visitors', { count });
}

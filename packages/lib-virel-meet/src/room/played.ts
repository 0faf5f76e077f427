/*
 * Imitates what a deployment would run beside a room: recordings, phone and video calls, a
 * transcriber and visitors who ask to take part. The state lives on the `Room`, and the functions
 * change it and tell the people there. What takes time goes through `room.host.later`, and each
 * delayed step first looks whether its recording, occupant or room is still there. Those who join
 * without a client enter through `playParticipant`.
 */
import { constants } from '../constants';
import { errors, VirelError } from '../errors';
import type { RecordingMode } from '../types';
import type { Occupant, Room } from './room';

/* Services of a deployment that this room only plays: they behave, but nothing is recorded or called. */

const STARTING_MS = 1000;
/**
 * Shared by phone calls and the video gateway.
 */
const RINGING_MS = 3000;
/** More people without a client don't fit in a room. */
const MAX_CALLED = 1000;

const { status } = constants.recording;

/**
 * A start is either refused at once or becomes pending, and a second later it turns into running
 * or failed.
 */
export function startRecording(room: Room, by: Occupant, mode: RecordingMode): void {
    const { error } = constants.recording;
    const failure = room.settings.recordingError;
    const refuse = (reason: string, to?: Occupant[]) =>
        room.tell('recording', { mode, error: reason, status: status.OFF, initiator: by.id }, to);
    // One entry of whatever mode blocks another start, and only the person who asked hears of it.
    if (room.recordings.size > 0) {
        refuse(error.UNEXPECTED_REQUEST, [by]);
        return;
    }
    // `ERROR` is the one configured failure that isn't refused here: it lets the recording become
    // pending and breaks it afterwards. The others end before an id is made.
    if (failure && failure !== error.ERROR) {
        refuse(failure);
        return;
    }
    const id = room.host.newId();
    const viewUrl = mode === constants.recording.mode.STREAM ? `https://live.quorvane.example/${id}` : undefined;
    const record = { id, mode, viewUrl };
    room.setRecording({ ...record, status: status.PENDING });
    room.host.later(STARTING_MS, () => {
        // It may have gone during that second, and then it must not be reported as started.
        if (!room.recordings.has(id)) {
            return;
        }
        if (failure) {
            room.setRecording({ ...record, status: status.OFF, error: failure });
            return;
        }
        room.setRecording({ ...record, status: status.ON });
        // The start is told twice, first without and then with the initiator, so listeners have to
        // cope with two `ON` updates for one id.
        room.setRecording({ ...record, status: status.ON, initiator: by.id });
    });
}

export function stopRecording(room: Room, by: Occupant, id: string): void {
    const record = room.recordings.get(id);
    if (!record) {
        throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'This recording does not run');
    }
    // Spreading the stored record keeps its id, mode and address in the final update.
    room.setRecording({ ...record, status: status.OFF, terminator: by.id });
}

/** Somebody without a client behind, to fill a room. */
export function playParticipant(room: Room, fields: Partial<Occupant>): Occupant {
    // `fields` comes last and may replace the defaults, as the transcriber does with its fixed id.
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

function requireSpace(room: Room): void {
    // Whoever has no `line` has no client behind them. With 999 of them one more may be called,
    // with 1000 nobody.
    if (room.people.filter(({ line }) => !line).length >= MAX_CALLED) {
        throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'Nobody else can be called into this meeting');
    }
}

export function dial(room: Room, number: string): void {
    requireSpace(room);
    // An optional plus, then at least three digits, spaces, brackets or hyphens: "+49 (30) 123"
    // passes, "12" is too short, and letters are refused.
    if (!/^\+?[\d\s()-]{3,}$/.test(number)) {
        throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'This is not a phone number');
    }
    const { CALLING, CONNECTED } = constants.presence;
    // The callee is in the room while it still rings, under the number as it was typed.
    const callee = playParticipant(room, { name: number, botType: 'poltergeist', status: CALLING });
    room.host.later(RINGING_MS, () => {
        // They may have been removed while it rang, and then there is nobody to connect.
        if (!room.occupants.has(callee.id)) {
            return;
        }
        callee.status = CONNECTED;
        room.tell('userChanged', { id: callee.id, status: CONNECTED });
    });
}

/** An address that begins with "busy" or "broken" ends so. */
export function inviteGateway(room: Room, address: string, displayName: string): void {
    requireSpace(room);
    const { STATE_FAILED, STATE_OFF, STATE_ON, STATE_PENDING, STATUS_BUSY } = constants.sipVideoGW;
    room.tell('gateway', { newState: STATE_PENDING, displayName });
    room.host.later(RINGING_MS, () => {
        if (!room.has()) {
            return;
        }
        // The case matters: "busy-room" is turned down with a reason, "broken" fails without one,
        // and "Busy" joins like any other address.
        if (address.startsWith('busy')) {
            room.tell('gateway', { newState: STATE_OFF, displayName, failureReason: STATUS_BUSY });
        } else if (address.startsWith('broken')) {
            room.tell('gateway', { newState: STATE_FAILED, displayName });
        } else {
            playParticipant(room, { name: displayName });
            room.tell('gateway', { newState: STATE_ON, displayName });
        }
    });
}

/**
 * A fixed id, so the transcriber can be found without keeping a reference and `updateTranscriber`
 * can tell whether it is there.
 */
const TRANSCRIBER = 'transcriber';

/** The transcriber is there while anybody wants it. Its name comes after the join, as from a real one. */
export function updateTranscriber(room: Room): void {
    // Properties are compared as text, so only the string "true" counts as a wish.
    const wanted = room.people.some(each => each.properties.requestingTranscription === 'true');
    const present = room.occupants.has(TRANSCRIBER);
    // Does nothing when the transcriber is wanted and already there, so this can be called after
    // any change.
    if (wanted && !present) {
        const transcriber = playParticipant(room, { id: TRANSCRIBER, hidden: true });
        transcriber.name = 'Transcriber';
        room.tell('userChanged', { id: TRANSCRIBER, name: transcriber.name });
        speakOn(room);
    }
    if (!wanted && present) {
        room.takeOut(TRANSCRIBER);
    }
}

/** What a played speaker says, again and again, with what it means in a few languages. */
const SPEECH: [text: string, translations: Record<string, string>][] = [
    [
        'Good morning everybody, shall we begin?',
        {
            de: 'Guten Morgen zusammen, wollen wir anfangen?',
            fr: 'Bonjour à tous, on commence ?',
            'zh-CN': '大家早上好，我们开始吧？'
        }
    ],
    [
        'The new office opens on the first of March.',
        {
            de: 'Das neue Büro öffnet am ersten März.',
            fr: 'Le nouveau bureau ouvre le premier mars.',
            'zh-CN': '新办公室三月一日启用。'
        }
    ],
    [
        'Please send me your questions before Friday.',
        {
            de: 'Bitte schickt mir eure Fragen vor Freitag.',
            fr: 'Envoyez-moi vos questions avant vendredi.',
            'zh-CN': '请在星期五之前把问题发给我。'
        }
    ]
];
const SPEECH_PAUSE_MS = 4000;

/** Whoever the deployment plays as a speaker goes on for as long as it is written down. */
function speakOn(room: Room, turn = 0): void {
    // Looked up by name again on every turn. Without a configured speaker, or with nobody of that
    // name, the speech ends.
    const speaker = room.settings.speaker && room.people.find(({ name }) => name === room.settings.speaker);
    if (!speaker) {
        return;
    }
    room.host.later(SPEECH_PAUSE_MS, () => {
        // The next turn is planned only from inside this one, so once the transcriber, the speaker
        // or the room is missing the chain stops for good.
        if (room.occupants.has(TRANSCRIBER) && room.occupants.has(speaker.id) && room.has()) {
            // Starts over after the last sentence: turn 4 of three sentences gives index 1.
            const [text, translations] = SPEECH[turn % SPEECH.length];
            transcribe(room, speaker.id, text, 'en-US', translations);
            speakOn(room, turn + 1);
        }
    });
}

/** What the transcriber would send if it had heard this: two guesses, the final text, translations. */
export function transcribe(
    room: Room,
    speakerId: string,
    text: string,
    language = 'en-US',
    translations: Record<string, string> = {}
): void {
    const transcriber = room.get(TRANSCRIBER);
    const { id, name, commands } = room.get(speakerId);
    const participant = { id, name, avatar_url: commands['avatar-url']?.value };
    // One id for the guesses, the final text and the translations, which ties them to the same
    // utterance.
    const message_id = room.host.newId();
    const say = (data: Record<string, unknown>) =>
        room.tell('endpoint', { from: transcriber.id, data: { participant, message_id, ...data } });
    const words = text.split(' ');
    for (const [stability, share] of [
        [0.5, 0.5],
        [0.9, 0.8]
    ]) {
        // Rounded up, so even a single word is never cut to nothing. Nine words give guesses of 5
        // and 8 words.
        const heard = words.slice(0, Math.ceil(words.length * share)).join(' ');
        say({ type: 'transcription-result', is_interim: true, stability, language, transcript: [{ text: heard }] });
    }
    say({ type: 'transcription-result', is_interim: false, language, transcript: [{ text }] });
    // A set, so a language that several people want is sent once. It also holds undefined for
    // those who want none, which is skipped below.
    const wanted = new Set(room.people.map(each => each.properties.translation_language));
    for (const target of wanted) {
        // "en" is left out for "en-US", as it is the language spoken. A language without a
        // prepared text, such as "es", gets the original marked with "[es]".
        if (target && !language.startsWith(target)) {
            say({ type: 'translation-result', language: target, text: translations[target] ?? `[${target}] ${text}` });
        }
    }
}

/** A visitor watches from outside of the room and asks to take part. */
export function askForPromotion(room: Room, nick: string): string {
    // The request gets an id of its own, by which `answerPromotion` finds it. Only moderators hear
    // of it.
    const from = room.host.newId();
    room.promotions.set(from, nick);
    room.tell('visitorRequest', { from, nick, wants: true }, room.moderators);
    return from;
}

export function answerPromotion(room: Room, id: string, approved: boolean): void {
    const nick = room.promotions.get(id);
    // An unknown or already answered request is ignored, so two moderators who answer at once
    // can't bring the visitor in twice. Comparing with undefined lets an empty name through.
    if (nick === undefined) {
        return;
    }
    room.promotions.delete(id);
    // Told for a refusal too, so that the request disappears for all moderators.
    room.tell('visitorRequest', { from: id, nick, wants: false }, room.moderators);
    if (!approved) {
        return;
    }
    // The visitor moves from the count into the room, where they get a new id. The count stays at
    // 0 if it was 0 already.
    setVisitors(room, Math.max(0, room.visitors - 1));
    playParticipant(room, { name: nick });
}

export function setVisitors(room: Room, count: number): void {
    room.visitors = count;
    room.tell('visitors', { count });
}

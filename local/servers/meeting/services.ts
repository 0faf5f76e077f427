/*
 * Answers the HTTP requests that a meeting client makes beside its socket, from fixed data and the
 * people of the context. Each handler is registered through `add`, which wraps what it returns and
 * turns a thrown `Refusal` into an error answer. Handlers that need a login call `requireToken`
 * before anything else, and it asks the same `Tokens` that the rooms use. The only state kept here
 * is `links`, which ties a record to a meeting and lasts as long as the process.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';

import { answerIn, bodyOf, Refusal } from '../answer';
import { type Context, tokenOf } from '../context';
import type { Tokens } from './tokens';

const NUMBERS = [
    { formattedNumber: '+1 202 555 0143', default: true, country: 'US' },
    { formattedNumber: '+86 10 5555 0143', default: false, country: 'CN' }
];

/** The rooms of the directory; the last one has a screen and a camera of its own. */
const ROOMS = [
    { type: 'room', id: 'r-harbour', name: 'Harbour, 2nd floor' },
    { type: 'videosipgw', id: 'board@sip.local', name: 'Board room' },
    { type: 'videosipgw', id: 'busy@sip.local', name: 'Busy room' },
    { type: 'videosipgw', id: 'broken@sip.local', name: 'Broken room' }
];

const RECORDS = [
    { id: 'rec-1', name: 'Northwind renewal', type: 'OPPORTUNITY', ownerName: 'Ben Okafor' },
    { id: 'rec-2', name: '海川科技', type: 'ACCOUNT', ownerName: '王芳 Wang Fang' },
    { id: 'rec-3', name: 'Marta Oliveira', type: 'CONTACT', ownerName: 'Hugo Marchetti' }
];

const ICON = '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><path d="M4 4h16v12H9l-5 4z"/></svg>';

const query = (request: FastifyRequest) => request.query as Record<string, string | undefined>;

function includes(text: string, part = '') {
    // An empty or missing part is contained in every text, so a search without words finds
    // everything.
    return text.toLowerCase().includes(part.toLowerCase());
}

/** The HTTP services that a meeting's configuration names. */
export function registerServices(app: FastifyInstance, { people }: Context, tokens: Tokens) {
    const add = answerIn(app, {
        // Handlers that return nothing still answer with an empty JSON object.
        done: result => result ?? {},
        refused: (code, message) => ({ messageKey: String(code), message }),
        badRequest: 'badRequest',
        httpStatus: 400
    });
    const requireToken = (request: FastifyRequest) => {
        try {
            // Somebody without any token may enter a room as a guest, so a missing one is replaced
            // by a word that is no valid token. That way it fails here like a wrong one.
            return tokens.identify({ token: tokenOf(request) ?? 'none' });
        } catch {
            throw new Refusal('unauthorized', 'The token is missing or not valid.', 401);
        }
    };
    // By record id, so a record has one link at most.
    const links = new Map<string, { meeting: string; notes?: unknown }>();

    // The tenant in the path makes no difference to the token.
    add('GET', '/v1/public/token/:tenant', () => ({ token: tokens.issue() }));
    add('GET', '/customer', request => {
        if (!query(request).conference) {
            throw new Refusal('conferenceMissing', 'Name the conference.');
        }

        return { customerId: 'customer-quorvane' };
    });

    add('GET', '/branding', request => {
        const origin = `${request.protocol}://${request.host}`;
        const base = `${origin}/meeting`;

        return {
            avatarBackgrounds: ['#2f6f8f', '#8a4fff', '#c2542d'],
            backgroundColor: '#10243a',
            customIcons: { IconMessage: `${base}/branding/icon.svg`, IconGear: `${base}/branding/none.svg` },
            didPageUrl: `${base}/static/dialInInfo.html`,
            // Clients put a meeting's whole path behind it.
            inviteDomain: origin,
            labels: { en: `${base}/branding/labels-en.json` }
        };
    });
    add('GET', '/branding/icon.svg', (_request, reply) => reply.type('image/svg+xml').send(ICON));
    add('GET', '/branding/labels-en.json', () => ({ welcomepage: { startMeeting: 'Start a branded meeting' } }));

    add('GET', '/people', request => {
        const { query: text } = query(request);
        // A name matches by any part of it, a phone number only as a whole.
        const found = people.filter(({ name, phone }) => includes(name, text) || phone === text);

        return [
            ...found.map(({ user_id, name }) => ({ type: 'user', id: user_id, name, status: 'available' })),
            ...ROOMS.filter(({ name }) => includes(name, text))
        ];
    });
    add('GET', '/dial-out/allowed', request => {
        const phone = query(request).phone ?? '';

        // Expects digits without a plus: "861055550143" is allowed, counts as CN and comes back as
        // "+861055550143". Whatever does not begin with 86 counts as US, and a missing number is
        // not allowed.
        return { allow: /^\d{5,15}$/.test(phone), country: phone.startsWith('86') ? 'CN' : 'US', phone: `+${phone}` };
    });
    add('POST', '/dial-out/regions', request => {
        requireToken(request);

        return { allowed: true };
    });
    add('POST', '/invitations', request => {
        if (!Array.isArray(bodyOf(request).invited)) {
            throw new Refusal('nobodyInvited', 'Name the people to invite.');
        }
    });
    // `void` drops the identity that `requireToken` returns, so the answer is an empty object and
    // does not reveal it.
    add('POST', '/sip-invitations', request => void requireToken(request));
    add('GET', '/dial-in/numbers', () => NUMBERS);
    add('GET', '/dial-in/code', request => {
        const conference = query(request).conference ?? '';
        // Derives the code from the name, so the same meeting has the same one each time without
        // anything being stored. For "a" it is 7 * 31 + 97 = 314, which gives the id 100314. The
        // remainder stays below 900,000, so the id always has six digits; two names can still
        // share one.
        const digits = [...conference].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 900_000, 7);

        return conference
            ? {
                  conference,
                  id: 100_000 + digits,
                  message: 'The PIN of this meeting',
                  sipUri: `${100_000 + digits}@sip.local`
              }
            : { message: 'This meeting is not known' };
    });
    add('GET', '/static/dialInInfo.html', (_request, reply) =>
        reply
            .type('text/html; charset=utf-8')
            .send(
                `<!doctype html><meta name="viewport" content="width=device-width"><title>Dial in</title><h1>Dial in</h1>${NUMBERS.map(
                    ({ formattedNumber }) =>
                        `<p><a href="tel:${formattedNumber.replaceAll(' ', '')}">${formattedNumber}</a></p>`
                ).join('')}`
            )
    );

    // The session id is encoded so that a slash or question mark in it cannot change the path.
    add('GET', '/recordings', request => ({
        url: `${request.protocol}://${request.host}/meeting/recordings/${encodeURIComponent(query(request).recordingSessionId ?? '')}`
    }));
    // The token is optional here, but one that is sent has to be valid.
    add('POST', '/hooks/v2/highlights', request => void (tokenOf(request) && requireToken(request)));
    add('POST', '/hooks/reactions', () => undefined);

    // The first "records" belongs to `salesforceUrl`, the second is the path below it.
    add('GET', '/records/records/recents', request => {
        requireToken(request);

        return RECORDS;
    });
    add('GET', '/records/records', request => {
        requireToken(request);

        return RECORDS.filter(({ name }) => includes(name, query(request).text));
    });
    // "recents" does not end up here as an id, because the router prefers a fixed path to a
    // parameter.
    add('GET', '/records/records/:id', request => {
        requireToken(request);
        const record = RECORDS.find(({ id }) => id === request.params.id);

        if (!record) {
            throw new Refusal('recordNotFound', 'There is no such record.', 404);
        }

        // Spreading undefined adds nothing, so a record without a link comes back as it is; a
        // linked one also has `meeting` and `notes`.
        return { ...record, ...links.get(record.id) };
    });
    add('PUT', '/records/sessions/:meeting/records/:id', request => {
        requireToken(request);
        const { id, meeting } = request.params;

        // Only a repeat for the same meeting is refused; another meeting takes the record over and
        // replaces the earlier link and notes.
        if (links.get(id)?.meeting === meeting) {
            throw new Refusal('record.already.linked');
        }
        links.set(id, { meeting, notes: bodyOf(request).notes });
    });
}

/*
 * Adds the routes that lead from a phone number to an access token. A code is sent to the number,
 * the code is exchanged for a ticket, and the ticket for the token, with an account made on the
 * way if there is none. The tickets live in a map shared by the last two routes. The captcha route
 * serves the pictures whose solutions the sending of codes may ask for.
 */
import { createDecipheriv, createHash, randomUUID } from 'node:crypto';

import { unescapeString } from '../../../www/foundation/http/escape';
import { bodyOf, count, Refusal, text } from '../answer';
import { DOMAIN, type Person } from '../people';
import type { Add } from './administration';
import type { Platform } from './platform';
import { Status } from './status';

const TICKET_MS = 10 * 60_000;

/** Pages encrypt a password with a key made from the user's name. */
function decrypt(password: string, username: string) {
    // The first 16 hex digits, taken as text, are the 16 bytes that AES-128 needs, and they serve
    // as both key and initial vector. The name is lowercased, so its case does not change the key.
    const key = createHash('md5').update(username.toLowerCase()).digest('hex').slice(0, 16);
    const decipher = createDecipheriv('aes-128-cbc', key, key);

    try {
        return decipher.update(password, 'base64', 'utf8') + decipher.final('utf8');
    } catch {
        throw new Refusal(Status.BAD_REQUEST, 'The password cannot be read.');
    }
}

/** Nobody signs in with a password here, so it is only judged. */
function judgePassword(password: string) {
    // Asks for 6 to 20 visible ASCII characters with a small letter, a capital and a digit:
    // 'Aa12345' passes, 'aa12345' does not.
    if (!/^(?=.*[a-z])(?=.*[A-Z])(?=.*\d)[!-~]{6,20}$/.test(password)) {
        throw new Refusal(Status.BAD_REQUEST, 'The password is too simple.');
    }
}

/** Signing in with a phone number and the code that was sent to it. */
export function addRegistration(add: Add, platform: Platform, isOpen: () => boolean) {
    const { codes, context } = platform;
    const tickets = new Map<string, { username: string; until: number }>();

    add('POST', '/secure-codes', request => {
        const { recipient, addresser, captcha, survival_seconds, check_in } = bodyOf(request);

        // A code lives for 600 seconds at most, whatever is asked for, and only a check_in of
        // exactly true counts as signing up.
        codes.send({
            recipient: text(recipient),
            addresser: text(addresser),
            captcha: text(captcha),
            seconds: Math.min(count(survival_seconds, 300), 600),
            signUp: check_in === true
        });
    });

    add('GET', '/secure-captchas', (request, reply) => {
        const { recipient, addresser, bits, survival_seconds, width, height } = request.query;
        // The limits bound the work that a query can cause: bits=20 still draws 8 characters.
        const drawn = codes.draw(text(recipient), text(addresser), {
            length: Math.min(count(bits, 4), 8),
            seconds: Math.min(count(survival_seconds, 120), 600),
            width: Math.min(count(width, 120), 400),
            height: Math.min(count(height, 40), 200)
        });

        return reply.headers({ 'Cache-Control': 'no-store' }).type('image/svg+xml').send(drawn);
    });

    add('POST', '/pre-user-registry', request => {
        const body = bodyOf(request);
        const username = text(body.username);
        // Comes first, so that a code that is refused yields no ticket.
        const { signUp } = codes.use(username, text(body.secure_code));
        const pin_code = randomUUID();
        // A member without an account may go on even while sign-up is closed. A number that nobody
        // knows needs both signUp and an open platform; otherwise the reply carries no user.
        const status = context.people.some(person => person.username === username)
            ? 'ACTIVATED'
            : platform.employee(username) || (signUp && isOpen())
              ? 'CONFIRMING'
              : undefined;

        tickets.set(pin_code, { username, until: Date.now() + TICKET_MS });

        return { pin_code, ...(status && { user: { username, status } }) };
    });

    add('POST', '/user-registry', request => {
        const { pin_code, password, encrypt, name } = bodyOf(request);
        const ticket = tickets.get(text(pin_code));

        if (!ticket) {
            throw new Refusal(Status.PIN_CODE_NOT_FOUND, 'The ticket is not known.');
        }
        const { username, until } = ticket;

        if (until < Date.now()) {
            throw new Refusal(Status.PIN_CODE_EXPIRED, 'The ticket has expired.');
        }
        // Judged before the ticket is deleted, so after a refused password the same ticket can be
        // tried again.
        if (password) {
            judgePassword(encrypt ? decrypt(text(password), username) : text(password));
        }
        const person = context.people.find(each => each.username === username) ?? admit(username);

        tickets.delete(text(pin_code));
        // Who tells no name is sent under the number.
        if (text(name).trim() && name !== username) {
            person.name = text(name).trim();
        }

        return { access_token: person.access_token, client_id: person.client_id };
    });

    /** Gives an account to somebody new, or to a member whom an administrator entered. */
    function admit(username: string): Person {
        // Called only when no account has this number, so the data come from an employee's entry
        // or are made from the number. Keeping the employee's user_id is what ties the new account
        // to the existing membership.
        const account = platform.account(username);
        const person: Person = {
            ...account,
            name: unescapeString(account.name),
            username,
            phone: username,
            domain_id: DOMAIN,
            access_token: randomUUID(),
            client_id: randomUUID(),
            job_title: ''
        };

        // From now on the number is found among the people, and the next code for it gives
        // ACTIVATED.
        context.people.push(person);

        return person;
    }
}

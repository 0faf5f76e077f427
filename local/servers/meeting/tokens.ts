/*
 * Issues signed meeting tokens and turns the credentials of a connection into an identity. Signing
 * and checking share one random secret per instance, so a token is accepted only by the instance
 * that issued it, and a restart ends them all. A connection is judged by its token if it has one,
 * else by its jid and password, and with neither it gets an empty identity.
 */
import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import { Brake, errors, type Identity, type RoomServiceOptions, VirelError } from 'lib-virel-meet/room';

/** Everybody's password at this deployment. */
const LOGIN_PASSWORD = '1234';

/**
 * Twelve hours are 43200 seconds, the unit that "exp" has in a token.
 */
const VALID_SECONDS = 12 * 3600;

interface Account {
    user_id: string;
    username: string;
    name: string;
}

type Credentials = Parameters<NonNullable<RoomServiceOptions['identify']>>[0];

const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');

/** Meeting tokens of one start of the server: signed here, checked here. */
export class Tokens {
    private readonly secret = randomBytes(32);
    private readonly brake = new Brake();

    constructor(private readonly accounts: Account[]) {}

    private sign(text: string): Buffer {
        return createHmac('sha256', this.secret).update(text).digest();
    }

    /** Without an account it is a guest's, who is to the rooms like anybody else who has not logged in. */
    issue(account?: Account): string {
        // JWT times are whole seconds, while Date.now() gives milliseconds.
        const now = Math.floor(Date.now() / 1000);
        const features = {
            recording: true,
            transcription: true,
            livestreaming: true,
            'screen-sharing': 'true',
            'sip-outbound-call': true
        };
        // "nbf" lies ten seconds back, so a checker whose clock is slightly behind still accepts a
        // new token. For a guest "user" is undefined, which JSON.stringify leaves out.
        const payload = {
            iss: 'quorvane',
            aud: 'virel',
            sub: 'quorvane',
            room: '*',
            nbf: now - 10,
            exp: now + VALID_SECONDS,
            context: { user: account && { id: account.user_id, name: account.name, moderator: true }, features }
        };
        const text = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(payload)}`;
        return `${text}.${this.sign(text).toString('base64url')}`;
    }

    /** Says who comes, or refuses. Without credentials anybody may connect; rooms have their own rules. */
    identify({ address = '', jid, password, token }: Credentials): Identity {
        // A token decides alone: jid and password are then not looked at, and the brake is not
        // asked.
        if (token) {
            return this.read(token);
        }
        if (!jid) {
            return {};
        }
        // For u-anna the names "u-anna", "anna" and the username all match, whatever follows the
        // "@".
        const [name] = jid.split('@');
        const account = this.accounts.find(({ user_id, username }) =>
            [user_id, user_id.replace(/^u-/, ''), username].includes(name)
        );
        const isRight = account !== undefined && password === LOGIN_PASSWORD;
        // The brake comes first in the condition so that it also hears of attempts with unknown
        // names. Unknown name and wrong password get the same answer.
        if (!this.brake.accepts(address, isRight, Date.now()) || !account) {
            throw new VirelError(errors.connection.PASSWORD_REQUIRED, 'The user name or the password is wrong');
        }
        return { user: account.user_id, name: account.name, moderator: true };
    }

    private read(token: string): Identity {
        const refuse = (reason: string) => new VirelError(errors.connection.PASSWORD_REQUIRED, reason);
        const [header, body, signature = ''] = token.split('.');
        const expected = this.sign(`${header}.${body}`);
        const given = Buffer.from(signature, 'base64url');
        // timingSafeEqual throws on buffers of different length, so the length is compared first.
        // A missing signature becomes zero bytes and is refused here.
        if (given.length !== expected.length || !timingSafeEqual(given, expected)) {
            throw refuse('The token is not valid');
        }
        // Parsed only after the signature matched, so the body is JSON that issue() wrote.
        const { exp, context } = JSON.parse(Buffer.from(body, 'base64url').toString());
        if (exp * 1000 < Date.now()) {
            throw refuse('The token has expired');
        }
        const { id, name, moderator } = context.user ?? {};
        return { user: id, name, moderator };
    }
}

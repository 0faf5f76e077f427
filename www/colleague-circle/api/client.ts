import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

import { HttpError, Refusal, recordOf, send as sendTo } from '../../foundation/http';
import { withQuery } from '../../foundation/page/address';
import { session } from '../../foundation/page/storage';
import { me } from '../accounts';
import { note } from '../log';
import settings from '../settings.json';
import { CircleStatus } from './records';

interface CircleResponse<T> {
    status: string | number;
    results: T;
}

/** Found out when the page starts. */
export const servers = { circle: '', media: '' };

const TOKEN = 'token';
const TIMEOUT = 100_000;
const CONTENT_TYPE = 'application/json; charset=utf-8';

export const keepToken = (token: string) => session.set(TOKEN, token);

/** The server's proof that a request comes from this app and came as it was sent. */
export const signatureOf = (path: string, body: string) =>
    bytesToHex(sha256(utf8ToBytes(`${body}/${path}${settings.signingPhrase}`)));

let logIn: (account: string) => Promise<unknown> = async () => undefined;
let isLost = false;
let found: Promise<unknown> | undefined;
let switching: Promise<unknown> = Promise.resolve();

/** How a session is opened anew. */
export function keepLogin(again: typeof logIn) {
    logIn = again;
}

/** The session has ended, or nobody knows under which account it acts: the next request begins with a new one. */
export function loseSession() {
    session.remove(TOKEN);
    isLost = true;
}

/** Ends when it is known again who is acting: the account that the user has in sight, or the given one. */
export async function findSession(account = me()._id) {
    if (isLost) {
        found ??= logIn(account).finally(() => {
            found = undefined;
        });
        await found;
        isLost = false;
    }
}

/** What may change who is acting, one after the other. */
export function inTurn(change: () => Promise<unknown>): Promise<unknown> {
    const done = switching.then(change);

    switching = done.catch(() => undefined);

    return done;
}

const masked = <T extends object>(record: T) => ('token' in record ? { ...record, token: '***' } : record);

interface Sending {
    /** Makes it a POST. */
    body?: object;
    query?: Parameters<typeof withQuery>[1];
    /** Belongs to the opening of the session, for which all others wait. */
    isLogin?: boolean;
    /** Others see who did it: it is done by this account, which the user had in sight, or not at all. */
    account?: string;
}

/** One request, with the answer's headers. Rejects with a `Refusal`, or with an `HttpError` when no good reply came. */
export async function ask<T>(path: string, sending: Sending = {}) {
    if (sending.isLogin) {
        return transmit<T>(path, sending);
    }
    const { account = me()._id } = sending;

    if (sending.account) {
        await switching;
    }
    await findSession();
    if (sending.account && me()._id !== account) {
        throw new HttpError('abort');
    }

    try {
        return await transmit<T>(path, sending);
    } catch (error) {
        if (!(error instanceof HttpError && error.status === 401)) {
            throw error;
        }
        // The session had expired, and nothing has been done yet.
        await findSession();
        if (me()._id !== account) {
            throw error;
        }

        return transmit<T>(path, sending);
    }
}

async function transmit<T>(path: string, { body, query = {} }: Sending) {
    // Browsers escape this one in a query, and the path is signed as it is sent.
    const address = withQuery(path, query).replace(/'/g, '%27');
    const token = session.get(TOKEN, '');
    const isEmpty = !body || !Object.keys(body).length;
    const method = body ? 'POST' : 'GET';

    const told = withQuery(path, masked(query));

    note({
        type: 'Request',
        request: {
            type: method,
            url: servers.circle + told,
            path: withQuery(told, { time: Date.now() }),
            contentType: CONTENT_TYPE,
            timeout: TIMEOUT,
            data: body && masked(body)
        }
    });
    try {
        const answer = await sendTo(servers.circle + address, {
            method,
            timeout: TIMEOUT,
            headers: {
                'Content-Type': CONTENT_TYPE,
                'expire-day': signatureOf(address, isEmpty ? '' : JSON.stringify(body)),
                ...(token ? { Authorization: `Bearer ${token}` } : {})
            },
            body: isEmpty ? undefined : body
        });
        const reply = recordOf<CircleResponse<T>>(answer);

        note({ type: 'Complete', status: 'success' });
        if (reply.status !== CircleStatus.SUCCESS) {
            throw new Refusal(reply.status);
        }

        return { results: reply.results, header: answer.header };
    } catch (error) {
        if (error instanceof HttpError) {
            note({ type: 'Complete', status: error.ending });
            // Another request may have opened a new one meanwhile.
            if (error.status === 401 && session.get(TOKEN, '') === token) {
                loseSession();
            }
        }
        throw error;
    }
}

/** The same for the results alone. */
export const send = async <T>(path: string, options?: Sending) => (await ask<T>(path, options)).results;

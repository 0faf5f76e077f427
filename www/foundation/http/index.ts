import { withQuery } from '../page/address';

export interface SendOptions {
    method?: 'GET' | 'POST' | 'PUT' | 'DELETE';
    query?: Record<string, string | number | boolean | null | undefined>;
    headers?: Record<string, string>;
    /** Goes as JSON. */
    body?: unknown;
    /** Milliseconds, 30 seconds if not given. */
    timeout?: number;
    /** Sends and keeps the server's cookies also when the page comes from elsewhere, such as a local file. */
    cookies?: boolean;
}

interface HttpReply {
    status: number;
    text: string;
    header(name: string): string | null;
}

/** A request without a good reply. `ending` says how it ended: refused by the server, or never answered. */
export class HttpError extends Error {
    override name = 'HttpError';

    constructor(
        readonly ending: 'status' | 'network' | 'timeout' | 'abort',
        readonly status = 0,
        readonly text = ''
    ) {
        super(`Request failed: ${status || ending}`);
    }
}

/** The server understood, and said no. `status` is its own sign for the reason, which the message may tell in words. */
export class Refusal extends Error {
    override name = 'Refusal';

    constructor(
        readonly status: number | string,
        message = ''
    ) {
        super(message);
    }
}

export const isRefusal = (error: unknown, status: number | string) =>
    error instanceof Refusal && error.status === status;

const JSON_TYPE = { 'Content-Type': 'application/json; charset=utf-8' };

let running = 0;
const watchers = new Set<() => void>();

/** Whether anything is on its way to a server. */
export const isSending = () => running > 0;

/** Tells when that changes, until the returned function is called. */
export function watchSending(run: () => void): () => void {
    watchers.add(run);

    return () => void watchers.delete(run);
}

function count(change: 1 | -1) {
    running += change;
    for (const run of watchers) {
        run();
    }
}

export function countSending<T>(request: Promise<T>): Promise<T> {
    count(1);

    return request.finally(() => count(-1));
}

/** What is being asked, by its address. */
const asked = new Map<string, (newer: Promise<HttpReply>) => void>();

/** The one road to a server. Rejects with an `HttpError` unless the status is 2xx. */
export function send(url: string, options: SendOptions = {}): Promise<HttpReply> {
    const { method = 'GET', query = {}, headers = {}, body, timeout = 30000, cookies } = options;

    const address = withQuery(url, query);
    let giveWay: (newer: Promise<HttpReply>) => void;

    const answered = new Promise<HttpReply>((resolve, reject) => {
        const request = new XMLHttpRequest();
        const fail = (ending: HttpError['ending']) => () => reject(new HttpError(ending));

        giveWay = newer => {
            resolve(newer);
            request.abort();
        };
        request.open(method, address);
        request.timeout = timeout;
        request.withCredentials = Boolean(cookies);
        for (const [name, value] of Object.entries({ ...(body !== undefined && JSON_TYPE), ...headers })) {
            request.setRequestHeader(name, value);
        }
        request.onload = () => {
            const { status, responseText: text } = request;

            if (status >= 200 && status < 300) {
                resolve({ status, text, header: name => request.getResponseHeader(name) });
            } else {
                reject(new HttpError('status', status, text));
            }
        };
        request.onerror = fail('network');
        request.ontimeout = fail('timeout');
        request.onabort = fail('abort');
        request.send(JSON.stringify(body));
    });

    if (method === 'GET') {
        // Browsers hold an equal question back until the first is answered, and that one may hang.
        asked.get(address)?.(answered);
        asked.set(address, giveWay!);
        answered.catch(() => undefined).then(() => asked.get(address) === giveWay && asked.delete(address));
    }

    return countSending(answered);
}

/** For servers that answer with a record; whatever else comes is no good reply. */
export function recordOf<T extends object>({ status, text }: HttpReply): T {
    let reply: T | null = null;

    try {
        reply = JSON.parse(text);
    } catch {
        // A page of markup, or nothing at all.
    }
    if (!reply || typeof reply !== 'object') {
        throw new HttpError('status', status, text);
    }

    return reply;
}

export const sendJson = async <T extends object>(url: string, options?: SendOptions): Promise<T> =>
    recordOf(await send(url, options));

/** No good reply came, or one that fell apart where it was read. */
export const isUnanswered = (error: unknown) => error instanceof HttpError || error instanceof TypeError;

import { redactURL } from './uri';

/** Milliseconds for a whole answer. */
const TIMEOUT = 15000;

interface ServiceRequest {
    /** GET, or POST with a body. */
    method?: 'GET' | 'POST' | 'PUT';
    query?: Record<string, string>;
    /** Sent as the bearer of the request. */
    jwt?: string;
    headers?: Record<string, string>;
    /** Goes out as JSON; fields without a value are left out. */
    body?: object;
    timeout?: number;
}

/** An answer other than a success, with what the service said. */
export class ServiceError extends Error {
    constructor(
        url: string,
        readonly status: number,
        readonly body?: any
    ) {
        super(`${redactURL(url)} answered with ${status}`);
        this.name = 'ServiceError';
    }
}

/**
 * Sends a request to one of the deployment's services: the answer's text after a success, rejected otherwise. No error
 * names the query or the token, so all may be logged.
 */
export async function sendToService(
    address: string,
    { body, headers, jwt, method = body ? 'POST' : 'GET', query = {}, timeout = TIMEOUT }: ServiceRequest = {}
): Promise<string> {
    const url = withQuery(address, query);
    const abort = new AbortController();
    const timer = setTimeout(() => abort.abort(), timeout);

    try {
        const response = await fetch(url, {
            body: body && JSON.stringify(body),
            headers: {
                ...(body && { 'Content-Type': 'application/json' }),
                ...(jwt && { Authorization: `Bearer ${jwt}` }),
                ...headers
            },
            method,
            signal: abort.signal
        });
        const text = await response.text();

        if (!response.ok) {
            throw new ServiceError(url, response.status, parse(text));
        }

        return text;
    } finally {
        clearTimeout(timer);
    }
}

/** The same for a service that answers with JSON. Nothing in the answer has been checked. */
export async function askService(address: string, request?: ServiceRequest): Promise<any> {
    const answer = parse(await sendToService(address, request));

    if (answer === undefined) {
        throw new Error(`${redactURL(address)} answered with no JSON`);
    }

    return answer;
}

function parse(text: string): unknown {
    try {
        return JSON.parse(text);
    } catch {
        return undefined;
    }
}

/** Values stay readable: only what would break the query is encoded. */
const encode = (value: string) =>
    encodeURIComponent(value).replace(/%(?:40|3A|2F)/g, character => decodeURIComponent(character));

function withQuery(address: string, query: Record<string, string>): string {
    const params = Object.entries(query).map(([name, value]) => `${name}=${encode(value)}`);

    return params.length > 0 ? `${address}${address.includes('?') ? '&' : '?'}${params.join('&')}` : address;
}

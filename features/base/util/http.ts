import { timeoutPromise } from './helpers';
import { redactURL } from './uri';

const RETRY_TIMEOUT = 3000;

/** An answer other than a success. */
export class HttpError extends Error {
    constructor(
        readonly status: number,
        url: string
    ) {
        super(`${redactURL(url)} answered with ${status}`);
        this.name = 'HttpError';
    }
}

export interface GetOptions extends RequestInit {
    /** Milliseconds after which the request is given up. */
    timeout?: number;
}

/** The answer's text; rejects for any answer but a success. */
export async function getText(url: string, { timeout = 15000, ...options }: GetOptions = {}): Promise<string> {
    const abort = new AbortController();
    const timer = setTimeout(() => abort.abort(), timeout);

    try {
        const response = await fetch(url, { signal: abort.signal, ...options });

        if (!response.ok) {
            throw new HttpError(response.status, url);
        }

        return await response.text();
    } finally {
        clearTimeout(timer);
    }
}

export const getJSON = async (url: string, options?: GetOptions): Promise<any> =>
    JSON.parse(await getText(url, options));

/**
 * The answer's JSON body: resolves with it after a success, is rejected with it otherwise. With `retry` a slow answer
 * is waited for in two turns of 3 s; the request is sent once.
 */
export async function doGetJSON(url: string, retry = false, options?: RequestInit): Promise<any> {
    const answer = fetch(url, options).then(async response => {
        const body = await response.json().catch(error => {
            throw response.ok ? error : new HttpError(response.status, url);
        });

        return response.ok ? body : Promise.reject(body);
    });

    if (!retry) {
        return answer;
    }
    try {
        return await timeoutPromise(answer, RETRY_TIMEOUT);
    } catch (error) {
        const status = (error as { status?: number } | undefined)?.status;

        if (status !== undefined && status >= 400 && status < 500) {
            throw error;
        }

        return timeoutPromise(answer, RETRY_TIMEOUT);
    }
}

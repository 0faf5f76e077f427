import { timeoutPromise } from './helpers';
import { redactURL } from './uri';

const TIMEOUT = 15000;
const RETRY_TIMEOUT = 3000;

/** An answer other than a success. */
class HttpError extends Error {
    constructor(
        readonly status: number,
        url: string
    ) {
        super(`${redactURL(url)} answered with ${status}`);
        this.name = 'HttpError';
    }
}

/** The answer's text; rejects for any answer but a success, and for one that doesn't come. */
export async function getText(url: string): Promise<string> {
    const abort = new AbortController();
    const timer = setTimeout(() => abort.abort(), TIMEOUT);

    try {
        const response = await fetch(url, { signal: abort.signal });

        if (!response.ok) {
            throw new HttpError(response.status, url);
        }

        return await response.text();
    } finally {
        clearTimeout(timer);
    }
}

export const getJSON = async (url: string): Promise<any> => JSON.parse(await getText(url));

/**
 * The answer's JSON body: resolves with it after a success, is rejected with it otherwise. With `retry` a slow answer
 * is waited for in two turns of 3 s; the request is sent once.
 */
export async function doGetJSON(url: string, retry = false): Promise<any> {
    const answer = fetch(url).then(async response => {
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

import { redactURL } from './uri';

const TIMEOUT = 15000;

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

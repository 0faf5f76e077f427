import { callHost } from '../../foundation/bridge/call';
import { HttpError, Refusal, sendJson } from '../../foundation/http';
import { joinUrl, pathOf } from '../../foundation/page/address';

interface Reply<T> {
    /** Absent on success. */
    error?: string;
    result: T;
}

let server: Promise<string> | undefined;
let media = '';

/** Where the schedule server is, asked of the host once per page. With it comes the address of the pictures. */
export function findServer() {
    server ??= callHost('Quorvane_LightApp', 'getConfig', 'scheduleUrl', '_ApiUrl').then(
        ({ scheduleUrl = '', _ApiUrl = '' }) => {
            media = _ApiUrl;

            return scheduleUrl.replace(/\/$/, '');
        },
        () => {
            server = undefined;
            throw new HttpError('network');
        }
    );

    return server;
}

export const pictureOf = (avatar?: string) => (avatar ? joinUrl(media, pathOf`medias/images/${avatar}`) : undefined);

const JSON_TYPE = { 'Content-Type': 'application/json; charset=utf-8' };

/** Servers leave out what is empty or say null; here it is always left out. A record of a list still counts for its page. */
function withoutNulls(value: any): any {
    if (Array.isArray(value)) {
        return value.map(each => withoutNulls(each ?? {}));
    }
    if (!value || typeof value !== 'object') {
        return value ?? undefined;
    }
    const record: Record<string, unknown> = {};

    for (const name of Object.keys(value)) {
        if (value[name] !== null) {
            record[name] = withoutNulls(value[name]);
        }
    }

    return record;
}

/** One request: a POST when it has a body. Rejects with a `Refusal`, or with an `HttpError` when no good reply came. */
export async function send<T>(path: string, body?: object): Promise<T> {
    const address = (await findServer()) + path;

    console.debug(body ? 'POST' : 'GET', path, body ? { ...body, userTicket: undefined } : '');

    const { error, result } = await sendJson<Reply<T>>(address, {
        method: body ? 'POST' : 'GET',
        headers: body ? {} : JSON_TYPE,
        query: { time: Date.now() },
        // The session is the cookie "connect.sid", which a page may not write into a request by itself.
        cookies: true,
        body
    });

    if (error) {
        throw new Refusal(error);
    }

    return withoutNulls(result);
}

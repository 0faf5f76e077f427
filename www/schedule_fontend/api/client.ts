import { callHost } from '../../foundation/bridge/call';
import { HttpError, sendJson } from '../../foundation/http';
import { alert } from '../../foundation/ui';
import { ErrorCode } from './records';

interface Reply<T> {
    /** Absent on success. */
    error?: string;
    result: T;
}

/** The server understood and said no. */
export class Refusal extends Error {
    override name = 'Refusal';
    /** The user has been told already. */
    readonly told: boolean;

    constructor(readonly code: string) {
        super(`Refused: ${code}`);
        this.told = code === ErrorCode.LOGIN_TIMED_OUT || code === ErrorCode.NOT_AUTHENTICATED;
    }
}

let addresses: Promise<{ server: string; media: string }> | undefined;
let media = '';

/** Where the servers are, asked of the host once per page. */
export function findServers() {
    addresses ??= callHost('Quorvane_LightApp', 'getConfig', 'scheduleUrl', '_ApiUrl').then(
        ({ scheduleUrl = '', _ApiUrl = '' }) => {
            media = _ApiUrl;

            return { server: scheduleUrl.replace(/\/$/, ''), media };
        },
        () => {
            addresses = undefined;
            throw new HttpError('network');
        }
    );

    return addresses;
}

export const pictureOf = (avatar?: string) => (avatar ? `${media}medias/images/${avatar}` : undefined);

async function tellTimeOut() {
    if (await alert('用户登录超时,请重新载入')) {
        callHost('appStore', 'exit').catch(error => alert(`调用失败:${error}`));
    }
}

const JSON_TYPE = { 'Content-Type': 'application/json; charset=utf-8' };

/** One request: a POST when it has a body. Rejects with a `Refusal`, or with an `HttpError` when no good reply came. */
export async function send<T>(path: string, body?: object): Promise<T> {
    const { server } = await findServers();

    console.debug(body ? 'POST' : 'GET', path, body ? { ...body, userTicket: undefined } : '');

    const { error, result } = await sendJson<Reply<T>>(server + path, {
        method: body ? 'POST' : 'GET',
        headers: body ? {} : JSON_TYPE,
        query: { time: Date.now() },
        // The session is the cookie "connect.sid", which a page may not write into a request by itself.
        cookies: true,
        body
    });

    if (error === ErrorCode.LOGIN_TIMED_OUT) {
        tellTimeOut();
    } else if (error === ErrorCode.NOT_AUTHENTICATED) {
        alert('用户鉴权失败');
    }
    if (error) {
        throw new Refusal(error);
    }

    return result;
}

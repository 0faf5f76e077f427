import type { NetworkRequest } from '../foundation/bridge/services';
import { countSending, HttpError, Refusal } from '../foundation/http';
import { withQuery } from '../foundation/page/address';
import { $q6e, unwrap } from '../foundation/sdk';
import { logs, showToast } from './host';
import { isSuccess } from './rules/success';

export const UNSTABLE = '网络好像不太稳定，请稍后重试';
const JSON_TYPE = { 'Content-Type': 'application/json;charset=UTF-8' };

export interface Reply<T> {
    status: number;
    message?: string;
    result?: T;
}

/** Speaks with one server. The host sends the requests, in the name of its user. */
export class HttpClient {
    private readonly baseURL: string;

    constructor(
        baseURL: string,
        private readonly serverName = 'default'
    ) {
        this.baseURL = baseURL.replace(/\/$/, '');
    }

    get<T>(path: string, data: unknown = {}) {
        return this.requestAll<T>(path, 'GET', data);
    }

    post<T>(path: string, data: unknown) {
        return this.requestAll<T>(path, 'POST', data);
    }

    /**
     * Gives the reply, which may be empty, and rejects when the server says no or can't be reached. The user is told of
     * every refusal; what a missing answer means for him, each screen says itself.
     */
    private async requestAll<T>(path: string, method: 'GET' | 'POST', data: unknown): Promise<Reply<T> | null> {
        const request: NetworkRequest = {
            url: this.baseURL + withQuery(path, { t: Date.now() }),
            method,
            timeout: 10000,
            header: JSON_TYPE,
            data
        };

        try {
            return await countSending(this.send<T>(request));
        } catch (error) {
            logs('接口异常', { err: String(error), requestParams: request });
            if (error instanceof Refusal) {
                throw error;
            }
            throw new HttpError('network');
        }
    }

    private async send<T>(request: NetworkRequest): Promise<Reply<T> | null> {
        const { data } = unwrap(await $q6e.network.authRequest(request));
        const body = typeof data === 'string' && data ? JSON.parse(data) : data;

        if (!isSuccess(this.serverName, body)) {
            showToast(body.message || UNSTABLE);
            logs(UNSTABLE, body);
            throw new Refusal(body.status, body.message || UNSTABLE);
        }

        return body || null;
    }
}

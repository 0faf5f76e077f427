import { isRefusal, Refusal, type SendOptions, sendJson } from '../http';
import { unescapeObject } from '../http/escape';
import { joinUrl } from '../page/address';
import { answerTo } from './answers';
import { getApiConfig, getLoginUserInfo } from './platform';
import { getAccessToken } from './session';

/** Every reply of the platform. A `status` other than 0 is a refusal, told in `message`. */
export interface ApiReply<T = unknown> {
    status: number;
    message?: string;
    result: T;
}

export const Status = {
    SUCCESS: 0,
    TOKEN_NOT_FOUND: 10011,
    ORG_IS_CREATED: 202001,
    ORG_NOT_FOUND: 202002,
    PIN_CODE_NOT_FOUND: 202501,
    PIN_CODE_EXPIRED: 202502,
    CAPTCHA_REQUIRED: 202513,
    CODE_NOT_SUPPORTED: 202522,
    /** The join request was decided already. The number was chosen here. */
    APPROVALED: 202003,
    /** The user has no right to do this. The number was chosen here. */
    NOT_ALLOWED: 403
} as const;

/** The ticket of a link or of a sign-in is not known, or not any more. Asking again won't help. */
export const isLapsed = (error: unknown) =>
    isRefusal(error, Status.PIN_CODE_NOT_FOUND) || isRefusal(error, Status.PIN_CODE_EXPIRED);

/**
 * Asks the platform. The reply comes whatever its status, with plain texts where the platform keeps escaped ones;
 * without a reply it rejects.
 */
export const request = async <T>(path: string, options?: SendOptions): Promise<ApiReply<T>> =>
    unescapeObject(await sendJson<ApiReply<T>>(joinUrl(answerTo(getApiConfig).base_path, path), options));

/** `request(…).then(resultOf)` rejects with a `Refusal` when the platform says no. */
export function resultOf<T>({ status, message, result }: ApiReply<T>) {
    if (status !== Status.SUCCESS) {
        throw new Refusal(status, message);
    }

    return result;
}

/** For whatever goes out with the access token: asks once more when that has run out, and gives the result alone. */
export async function asUser<T>(ask: () => Promise<ApiReply<T>>): Promise<T> {
    const token = getAccessToken();
    const reply = await ask();

    if (reply.status === Status.TOKEN_NOT_FOUND) {
        // The page may have been open for longer than its token holds. The host has the current one.
        await getLoginUserInfo(true).catch(() => undefined);
        if (getAccessToken() !== token) {
            return resultOf(await ask());
        }
    }

    return resultOf(reply);
}

/** Asks in the name of the signed-in user. */
export const authRequest = <T>(path: string, { query, ...options }: SendOptions = {}): Promise<T> =>
    asUser(() => request<T>(path, { ...options, query: { access_token: getAccessToken(), ...query } }));

/** The picture of a media id, or the fallback without one. */
export const makeImagesLinkByMediaid = (mediaId: string | undefined, fallback = '') =>
    mediaId
        ? `${answerTo(getApiConfig).img_link}/${encodeURIComponent(mediaId)}?access_token=${encodeURIComponent(getAccessToken())}`
        : fallback;

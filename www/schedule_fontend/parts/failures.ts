import { isRefusal, Refusal } from '../../foundation/http';
import { alert, failureText } from '../../foundation/ui';
import { leaveLoggedOut } from '../api';
import { ErrorCode } from '../api/records';

export const NO_NETWORK = '无法连接到网络，请检查您的网络配置并重试';

/** The server's word for why it refused; empty for every other failure. */
export const codeOf = (error: unknown) => (error instanceof Refusal ? error.status : '');

/**
 * Why a request failed; `refused` is for a server that said no, `offline` for one that said nothing. Empty when the page
 * alone says that nothing came.
 */
export function reasonOf(error: unknown, refused = '', offline = NO_NETWORK) {
    if (isRefusal(error, ErrorCode.LOGIN_TIMED_OUT)) {
        return '用户登录超时,请重新载入';
    }
    if (isRefusal(error, ErrorCode.NOT_AUTHENTICATED)) {
        return '用户鉴权失败';
    }

    return failureText(error, error instanceof Refusal ? refused || '数据加载失败' : '', offline) || refused;
}

let shown = '';

/** Several requests that fail together are told once. */
export async function tellFailure(error: unknown, refused?: string, offline?: string) {
    const text = reasonOf(error, refused, offline);

    if (!text || text === shown) {
        return;
    }
    shown = text;
    const read = await alert(text);

    shown = '';
    if (read && isRefusal(error, ErrorCode.LOGIN_TIMED_OUT)) {
        leaveLoggedOut();
    }
}

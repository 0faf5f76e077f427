import { HttpError } from '../../foundation/http';
import { alert } from '../../foundation/ui';
import { Refusal } from '../api';
import type { ErrorCode } from '../api/records';

export const NO_NETWORK = '无法连接到网络，请检查您的网络配置并重试';

let shown = '';

/** Several requests that fail together are told once. */
async function tell(text: string) {
    if (text !== shown) {
        shown = text;
        await alert(text);
        shown = '';
    }
}

/** The server's word for why it refused; empty for every other failure. */
export const codeOf = (error: unknown) => (error instanceof Refusal ? error.code : '');

export const isRefusal = (error: unknown, code: (typeof ErrorCode)[keyof typeof ErrorCode]) => codeOf(error) === code;

/** Why a request failed; `refused` is for a server that said no. Empty when the user knows already. */
export function failureText(error: unknown, refused: string, offline = NO_NETWORK) {
    if (error instanceof Refusal) {
        return error.told ? '' : refused;
    }

    return error instanceof HttpError ? offline : String((error as Error).message);
}

export async function tellFailure(...why: Parameters<typeof failureText>) {
    const text = failureText(...why);

    if (text) {
        await tell(text);
    }
}

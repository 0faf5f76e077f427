import { VirelConnectionErrors } from '../base/lib-virel-meet';
import type { LoginFailure } from './types';

interface LoginCourse {
    /** The connection is being set up, or a login runs. */
    busy: boolean;
    error?: LoginFailure;
    login: { progress?: number; thenableWithCancel?: unknown };
    typed: { jid: string; password: string };
}

/** What the login dialog says under its fields. */
export function getLoginMessage({
    busy,
    error,
    login,
    typed
}: LoginCourse): { key: string; params?: Record<string, string> } | undefined {
    if (login.thenableWithCancel && login.progress !== undefined && login.progress < 1) {
        return { key: 'connection.FETCH_SESSION_ID' };
    }
    if (error?.name === VirelConnectionErrors.PASSWORD_REQUIRED) {
        // Once the user types something else, it may well be right.
        const { jid, password } = error.credentials ?? {};

        return jid === typed.jid && password === typed.password ? { key: 'dialog.incorrectPassword' } : undefined;
    }
    if (error) {
        const msg = [error.name, error.message].filter(Boolean).join(' ');

        return error.name ? { key: 'dialog.connectErrorWithMsg', params: { msg } } : undefined;
    }

    return busy ? { key: 'connection.CONNECTING' } : undefined;
}

import { callHost } from '../../foundation/bridge/call';
import { isRefusal } from '../../foundation/http';
import { local } from '../../foundation/page/storage';
import { alert } from '../../foundation/ui';
import { findServer, send } from './client';
import { ErrorCode } from './records';

export interface User {
    user_id: string;
    /** The login name. */
    username: string;
    /** As the organization knows the user. */
    name: string;
    avatar: string;
    /** Job title. */
    post: string;
}

/** Other pages and the next start find the user here; a page itself never reads it back. */
const STORED_USER = 'currentUser';

let session: Promise<User> | undefined;
let signedIn: User | undefined;

/** What the host was asked for; `nothing` tells of an empty answer. Without words the page alone says that it failed. */
async function ask<T>(answer: Promise<T>, failure = '', nothing = failure) {
    const value = await answer.catch(error => {
        throw new Error(failure && `${failure}:${error}`);
    });

    if (!value) {
        throw new Error(nothing);
    }

    return value;
}

async function logIn(): Promise<User> {
    const [{ name, positions }, user, { user_ticket }] = await Promise.all([
        ask(callHost('Quorvane_Contact', 'getCurrentEmployeeInfo', { orgCode: '' })),
        ask(callHost('Quorvane_Contact', 'getCurrentUserInfo'), '获取当前用户调用失败', '获取当前用户异常'),
        ask(callHost('Quorvane_Auth', 'getUserTicket'), '获取用户ticket失败'),
        findServer()
    ]);

    await send('/auth/login', { user: user.username, userTicket: user_ticket });
    // Later, since a page's first look into its storage holds up what it asks the server next.
    setTimeout(() => local.set(STORED_USER, { ...user, name }));
    signedIn = { ...user, name, post: positions?.[0]?.job_title ?? '' };

    return signedIn;
}

/** Logs in once per page. After a failure the next call tries again. */
export function signIn(): Promise<User> {
    session ??= logIn().catch(error => {
        session = undefined;
        throw error;
    });

    return session;
}

/** The signed-in user, for screens that stand only after the login. */
export const me = () => signedIn!;

/** Runs as the signed-in user. The server does nothing in a session that ran out, so that is done again in a new one. */
export async function asUser<T>(run: (user: User) => Promise<T>): Promise<T> {
    const opened = signIn();
    const user = await opened;

    try {
        return await run(user);
    } catch (error) {
        if (!isRefusal(error, ErrorCode.LOGIN_TIMED_OUT)) {
            throw error;
        }
        // Several requests may learn it at once; the first one logs in for all.
        if (session === opened) {
            session = undefined;
        }
    }

    return run(await signIn());
}

const tellExit = (asked: Promise<unknown>) => asked.catch(error => alert(`调用失败:${error}`));

export function leaveSchedule() {
    tellExit(callHost('Quorvane_WebView', 'exit'));
    local.remove(STORED_USER);
}

/** The way out when nobody can be logged in; whoever was stays known. */
export const leaveLoggedOut = () => tellExit(callHost('appStore', 'exit'));

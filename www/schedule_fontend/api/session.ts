import { callHost } from '../../foundation/bridge/call';
import { local } from '../../foundation/page/storage';
import { alert } from '../../foundation/ui';
import { findServers, send } from './client';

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

/** What the host was asked for, or why it can't be had. */
const asked = <T>(answer: Promise<T>, failure: string) =>
    answer.catch(error => {
        throw new Error(`${failure}:${error}`);
    });

async function logIn(): Promise<User> {
    const [employee, user, { user_ticket }] = await Promise.all([
        asked(callHost('Quorvane_Contact', 'getCurrentEmployeeInfo', { orgCode: '' }), '获取员工信息失败'),
        asked(callHost('Quorvane_Contact', 'getCurrentUserInfo'), '获取当前用户调用失败'),
        asked(callHost('Quorvane_Auth', 'getUserTicket'), '获取用户ticket失败'),
        findServers()
    ]);

    if (!user) {
        throw new Error('获取当前用户异常');
    }
    const { name, positions } = employee;

    await send('/auth/login', { user: user.username, userTicket: user_ticket });
    local.set(STORED_USER, { ...user, name });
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

/** For a session that ran out. */
export function forgetSession() {
    session = undefined;
}

/** The signed-in user, for screens that stand only after the login. */
export const me = () => signedIn!;

export function leaveSchedule() {
    callHost('Quorvane_WebView', 'exit').catch(error => alert(`调用失败:${error}`));
    local.remove(STORED_USER);
}

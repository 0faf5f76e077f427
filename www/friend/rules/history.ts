import { local } from '../../foundation/page/storage';
import type { FriendApplication } from '../api';

/** The requests that were agreed on this phone, by all accounts that used it. */
const KEY = 'approval-history';
const MOST = 100;

function stored(): FriendApplication[] {
    const kept = local.get<unknown>(KEY, []);

    // Other apps write to the same storage.
    return Array.isArray(kept) ? kept : [];
}

const isOf = (userId: string) => (application: FriendApplication) => application.recipient?.user_id === userId;

export const isAgreed = ({ status }: FriendApplication) => status === 'SUCCESS';

/** Those of the same moment stay in place, too, when one is agreed. */
export const newestFirst = (applications: FriendApplication[]) =>
    [...applications].sort((one, other) => other.create_time - one.create_time || (one.id < other.id ? -1 : 1));

/** What waits for an answer and, as far as there is room, what this user agreed last; newest first. */
export function withHistory(waiting: FriendApplication[], userId: string) {
    const room = Math.max(0, MOST - waiting.length);
    const agreed = stored().filter(isOf(userId));

    return newestFirst([...waiting, ...agreed.slice(Math.max(0, agreed.length - room))]);
}

export function keepAgreed(application: FriendApplication) {
    const others = stored().filter(({ id }) => id !== application.id);
    const mine = others.filter(isOf(application.recipient.user_id));
    const dropped = mine.slice(0, Math.max(0, mine.length + 1 - MOST));

    local.set(KEY, [...others.filter(each => !dropped.includes(each)), application]);
}

export const forget = (id: string) =>
    local.set(
        KEY,
        stored().filter(application => application.id !== id)
    );

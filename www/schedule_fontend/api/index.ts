/** Everything that the schedule server can be asked for. */
import { pathOf } from '../../foundation/page/address';
import type { createBody, memberUpdateBody, updateBody } from '../rules/editor';
import { Refusal, send } from './client';
import {
    type Entry,
    type EntryPage,
    ErrorCode,
    type Invitation,
    type ListedSchedule,
    type QueryResult,
    type Schedule,
    type ScheduleType
} from './records';
import { forgetSession, signIn, type User } from './session';

export { pictureOf, Refusal } from './client';
export { leaveSchedule, me, signIn, type User } from './session';

/** Runs as the signed-in user. A session that ran out is opened anew by the next request. */
async function asUser<T>(run: (user: User) => Promise<T>): Promise<T> {
    const user = await signIn();

    try {
        return await run(user);
    } catch (error) {
        if (error instanceof Refusal && error.code === ErrorCode.LOGIN_TIMED_OUT) {
            forgetSession();
        }
        throw error;
    }
}

const get = <T>(path: string) => asUser(() => send<T>(path));

/** Adds who is acting, as most operations want it. */
const post = <T>(path: string, body: object) =>
    asUser(({ user_id, name }) => send<T>(path, { memberId: user_id, memberName: name, ...body }));

/** These operations say "success", and nothing else counts. */
async function act(path: string, body: object) {
    const result = await post(path, body);

    if (result !== 'success') {
        throw new Refusal(String(result));
    }
}

export interface Filter {
    /** "YYYY-MM-DD", or empty for every day. */
    date: string;
    type: ScheduleType;
    isSponsor: boolean;
    isCompleted: boolean;
}

/** The server may leave out what is empty. */
const complete = (result?: Partial<QueryResult>): QueryResult => ({
    noRepeatSchedules: [],
    repeatSchedules: [],
    ...result
});

export const api = {
    saveProfile: () =>
        asUser(({ avatar, name, user_id, post }) => send('/userinfo/save', { avatar, name, username: user_id, post })),

    month: (firstDay: string, lastDay: string) =>
        asUser(({ username }) =>
            send<QueryResult>(pathOf`/schedule/query-unc-count/${username}/${firstDay}/${lastDay}`).then(complete)
        ),
    invitations: () => asUser(({ user_id }) => send<Invitation[]>(pathOf`/schedule/unconfirmed-invite/${user_id}`)),
    find: (wanted: Filter | { subject: string }) =>
        asUser(({ user_id }) => send<QueryResult>('/schedule/query', { memberId: user_id, ...wanted }).then(complete)),
    /** A page of the running list, from a day or the place of a listed schedule on. */
    list: (startTime: string, type: 'NEXT' | 'BACK', isFirstPage = false) =>
        asUser(({ user_id }) =>
            send<ListedSchedule[]>('/schedule/listQuery', { memberId: user_id, size: 10, isFirstPage, startTime, type })
        ),

    schedule: (id: string) => get<Schedule>(pathOf`/schedule/${id}`),
    create: (schedule: ReturnType<typeof createBody>) => asUser(() => send('/schedule/create', schedule)),
    update: (changes: ReturnType<typeof updateBody>) => asUser(() => send('/schedule/update', changes)),
    updateAsMember: (changes: ReturnType<typeof memberUpdateBody>) =>
        asUser(() => send('/schedule/member-update', changes)),
    remove: (scheduleId: string) => asUser(() => send('/schedule/remove', { scheduleId })),

    accept: (scheduleId: string) => act('/schedule/member-stand', { scheduleId, attitude: 'ACCEPT', reason: '' }),
    refuse: (scheduleId: string, reason: string) =>
        act('/schedule/member-stand', { scheduleId, attitude: 'REFUSE', reason }),
    complete: (scheduleId: string, description: string) => act('/schedule/complete-task', { scheduleId, description }),
    restart: (scheduleId: string) => act('/schedule/restart-task', { scheduleId }),
    reinvite: (scheduleId: string, memberId: string) =>
        asUser(({ name }) => send('/schedule/reinvite', { scheduleId, memberId, inviterName: name })),

    entries: (scheduleId: string, start: number, size: number) =>
        get<EntryPage>(pathOf`/comment/${scheduleId}/${String(start)}/${String(size)}`),
    comment: (comment: { scheduleId: string; content: string; beRepliedMemberID: string; beReplyCommentId?: string }) =>
        post<Entry>('/comment/create', comment),
    removeComment: (commentId: string) => asUser(() => send('/comment/remove', { commentId }))
};

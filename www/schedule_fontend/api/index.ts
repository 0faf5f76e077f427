/** Everything that the schedule server can be asked for. */
import { Refusal } from '../../foundation/http';
import { pathOf } from '../../foundation/page/address';
import { shortMarks } from '../../foundation/phrases/marks';
import type { createBody, memberUpdateBody, updateBody } from '../rules/editor';
import { readTime } from '../rules/time';
import { send } from './client';
import type { Entry, EntryPage, Invitation, ListedSchedule, QueryResult, Schedule, ScheduleType } from './records';
import { asUser } from './session';

export { pictureOf } from './client';
export { leaveLoggedOut, leaveSchedule, me, signIn } from './session';

/**
 * The request is made inside the callback, so asUser can send it a second time after a new login.
 */
const get = <T>(path: string) => asUser(() => send<T>(path));

/** Adds who is acting. An answer without a result says that nothing was done. */
const post = <T>(path: string, body: object) =>
    asUser(async ({ user_id, name }) => {
        // The body is spread last, so a memberId or memberName in it would replace the acting
        // user's.
        const result = await send<T | undefined>(path, { memberId: user_id, memberName: name, ...body });

        // A null result arrives here as undefined, but an empty text, 0 or false counts as nothing
        // done too.
        if (!result) {
            throw new Refusal('');
        }

        return result;
    });

/** These operations say "success", and nothing else counts. */
async function act(path: string, body: object) {
    const result = await post(path, body);

    // An empty answer was already refused in post; any other text becomes the code of the refusal.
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

/** What the server may leave out. */
const EMPTY = {
    repeat: 'NONE',
    createTime: '',
    commentCount: 0
};

const textOf = (value: unknown) => shortMarks(String(value ?? ''));
const listOf = <T>(value?: T[]) => (Array.isArray(value) ? value : []);

/**
 * Defaults come first, so what the server sent wins; send has already dropped nulls, so none can
 * overwrite a default. A null attendee arrives as an empty record and is filtered out for want of
 * a member, and one without an attitude counts as NEUTRAL. The result is a new object.
 */
const filled = <S extends Schedule>(schedule: S): S => ({
    ...EMPTY,
    ...schedule,
    subject: textOf(schedule.subject),
    location: textOf(schedule.location),
    remark: textOf(schedule.remark),
    attendeesInfo: listOf(schedule.attendeesInfo),
    attendees: listOf(schedule.attendees)
        .filter(({ member }) => member)
        .map(member => ({ ...member, attitude: member.attitude ?? 'NEUTRAL' }))
});

/**
 * One NaN makes the whole sum NaN, so a single test covers both ends. A missing timeScope is
 * passed over without throwing.
 */
const isDated = ({ timeScope }: Schedule) => !Number.isNaN(readTime(timeScope?.start) + readTime(timeScope?.end));

/** A schedule without times has no place in any list. */
const allFilled = <S extends Schedule>(schedules: S[] = []) => schedules.filter(isDated).map(filled);

/**
 * Doesn't log in by itself, so callers wrap it in asUser. A reply without a result becomes two
 * empty lists; other fields, such as unconfirmedCount, pass through.
 */
const found = (path: string, body?: object) =>
    send<Partial<QueryResult> | undefined>(path, body).then(
        (result): QueryResult => ({
            ...result,
            noRepeatSchedules: allFilled(result?.noRepeatSchedules),
            repeatSchedules: allFilled(result?.repeatSchedules)
        })
    );
const listed = <S extends Schedule>(path: string, body?: object) => send<S[] | undefined>(path, body).then(allFilled);

/**
 * Every operation runs through asUser, directly or by way of get, post or act, so its request may
 * go out twice when the session has run out. Those that call send directly resolve even when the
 * reply has no result; only post and act insist on one.
 */
export const api = {
    // The server's username field takes the user id here, not the login name. Inside the callback,
    // post is the job title and hides the function of that name.
    saveProfile: () =>
        asUser(({ avatar, name, user_id, post }) => send('/userinfo/save', { avatar, name, username: user_id, post })),

    // Asks with the login name, where the other queries use user_id; swapping them would ask for a
    // different key.
    month: (firstDay: string, lastDay: string) =>
        asUser(({ username }) => found(pathOf`/schedule/query-unc-count/${username}/${firstDay}/${lastDay}`)),
    invitations: () => asUser(({ user_id }) => listed<Invitation>(pathOf`/schedule/unconfirmed-invite/${user_id}`)),
    find: (wanted: Filter | { subject: string }) =>
        asUser(({ user_id }) => found('/schedule/query', { memberId: user_id, ...wanted })),
    /** A page of the running list, from a day or the place of a listed schedule on. */
    list: (startTime: string, type: 'NEXT' | 'BACK', isFirstPage = false) =>
        asUser(({ user_id }) =>
            listed<Schedule & Partial<ListedSchedule>>('/schedule/listQuery', {
                memberId: user_id,
                size: 10,
                isFirstPage,
                startTime,
                type
            }).then(page =>
                page.map(schedule => ({ ...schedule, pointTime: schedule.pointTime || schedule.timeScope.start }))
            )
        ),

    // An unreadable time is refused only when there are attendees. A record with none passes, so
    // callers can't count on its timeScope.
    async schedule(id: string) {
        const schedule = await get<Schedule | undefined>(pathOf`/schedule/${id}`);

        // Who has no part in it may not be told when it is.
        if (!schedule || (schedule.attendees?.length && !isDated(schedule))) {
            throw new Refusal('');
        }

        return filled(schedule);
    },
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
    // Here memberId is the person invited, not the one acting as in post, so the user goes along
    // only as inviterName.
    reinvite: (scheduleId: string, memberId: string) =>
        asUser(({ name }) => send('/schedule/reinvite', { scheduleId, memberId, inviterName: name })),

    // The numbers are turned into text for the path: schedule "a1" from 0 with size 20 asks for
    // /comment/a1/0/20.
    entries: (scheduleId: string, start: number, size: number) =>
        get<EntryPage>(pathOf`/comment/${scheduleId}/${String(start)}/${String(size)}`),
    comment: (comment: { scheduleId: string; content: string; beRepliedMemberID: string; beReplyCommentId?: string }) =>
        post<Entry>('/comment/create', comment),
    // Sends the comment's id alone, without who is acting, and doesn't look at the answer.
    removeComment: (commentId: string) => asUser(() => send('/comment/remove', { commentId }))
};

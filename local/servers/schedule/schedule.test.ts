/*
 * Exercises the schedule server with injected requests, from signing in to the replies that a page
 * would get. Each test makes its own buildServers call and signs in the users it needs, whose
 * session cookies then decide whose view a reply gives. The longer tests are sequences: what a
 * later step expects rests on the answers, comments or completions before it.
 */
import { expect, test } from 'vitest';

import { buildServers } from '../main';
import { client } from '../testClient';

/** Stays the same when midnight passes. */
const today = Date.now();

/**
 * setDate carries over the ends of months and keeps to calendar days when the clocks change. The
 * Swedish format gives "YYYY-MM-DD" in local time, where toISOString would give the day in
 * Greenwich, which may be another.
 */
const day = (offset = 0) => {
    const date = new Date(today);

    date.setDate(date.getDate() + offset);

    return new Intl.DateTimeFormat('sv').format(date);
};

/**
 * The reminder goes out as the text '15' and is expected back as the number 15.
 */
const meeting = {
    subject: '客户拜访',
    location: '',
    remark: '',
    type: 'MEETING',
    isFullDay: false,
    timeScope: { start: `${day(60)} 10:00:00`, end: `${day(60)} 11:00:00` },
    repeat: 'NONE',
    remind: '15',
    participant: ['u-anna', 'u-ben']
};

function start() {
    const { app } = buildServers({ dist: '.' });

    // Trades the access token for a ticket and the ticket for a session, whose id comes back as
    // result and goes into the cookie. Name and user are separate so that a test can pair one
    // person's token with another's number; the error of a refused login is then in the returned
    // record.
    async function logIn(name: string, user: string) {
        const { user_ticket } = await client(app, '')('POST', '/control/ticket', { access_token: `token-${name}` });
        const reply = await client(app, '/schedule-server')('POST', '/auth/login', { user, userTicket: user_ticket });

        return {
            ...reply,
            user_ticket,
            call: client(app, '/schedule-server', { cookie: `connect.sid=${reply.result}` })
        };
    }

    return { app, logIn, anna: () => logIn('anna', '13800000001'), ben: () => logIn('ben', '13800000002') };
}

test('a meeting is created, answered, discussed, changed and removed', async () => {
    const server = start();
    const { call: anna } = await server.anna();
    const { call: ben } = await server.ben();
    const { _id } = (await anna('POST', '/schedule/create', meeting)).result;
    const detail = async (call: typeof anna) => (await call('GET', `/schedule/${_id}?time=1`)).result;

    expect(await detail(ben)).toMatchObject({
        isAccepted: false,
        deadline: '8888-12-12',
        attendees: [
            { member: 'u-anna', attitude: 'ACCEPT', remind: 15 },
            { member: 'u-ben', attitude: 'NEUTRAL', inviter: 'u-anna' }
        ]
    });
    const range = `${day(58)}/${day(62)}`;
    const month = async () => (await ben('GET', `/schedule/query-unc-count/13800000002/${range}`)).result;
    // Taken as a baseline while ben hasn't answered: the meeting isn't among his schedules yet.
    // Comparing with this count later keeps the test independent of whatever else awaits his
    // answer.
    const { unconfirmedCount, noRepeatSchedules } = await month();

    expect(noRepeatSchedules).toHaveLength(0);
    // memberId names anna, though ben sends it. His own month later holds the meeting, so the
    // session decides who answers.
    const stand = { scheduleId: _id, memberId: 'u-anna', attitude: 'REFUSE', reason: '没空' };

    expect((await ben('POST', '/schedule/member-stand', stand)).result).toBe('success');
    await anna('POST', '/schedule/reinvite', { scheduleId: _id, memberId: 'u-ben' });
    await ben('POST', '/schedule/member-stand', { ...stand, attitude: 'ACCEPT', reason: '' });
    expect(await month()).toMatchObject({ unconfirmedCount: unconfirmedCount - 1, noRepeatSchedules: [{ _id }] });

    const comment = (await ben('POST', '/comment/create', { scheduleId: _id, content: '带样品吗？' })).result;

    await anna('POST', '/comment/create', {
        scheduleId: _id,
        content: '带',
        beRepliedMemberID: 'u-ben',
        beReplyCommentId: comment._id
    });
    const { commentAndLogs, attendees } = (await anna('GET', `/comment/${_id}/0/20`)).result;

    // Newest first, and exactly these four: the new invitation between refusal and acceptance
    // leaves no entry.
    expect(commentAndLogs.map((entry: any) => [entry.type, entry.actionType, entry.content])).toEqual([
        ['COMMENT', undefined, '带'],
        ['COMMENT', undefined, '带样品吗？'],
        ['LOG', 'ACCEPT', ''],
        ['LOG', 'REFUSE', '没空']
    ]);
    expect(Object.keys(attendees).sort()).toEqual(['u-anna', 'u-ben']);

    const update = { schedule: { _id, subject: '拜访客户' }, newParticipant: ['u-chen'], removeParticipant: ['u-ben'] };

    expect(await anna('POST', '/schedule/update', update)).toEqual({ result: null });
    // Once removed, ben still gets the id and the type, but no subject, time or people; toEqual
    // would fail on any of them.
    expect(await detail(ben)).toEqual({ _id, type: 'MEETING', attendees: [], attendeesInfo: [], isAccepted: false });
    // The count takes in the log: two comments and two answers make 4. The time scope wasn't sent
    // with the update and must survive it.
    expect(await detail(anna)).toMatchObject({ subject: '拜访客户', commentCount: 4, timeScope: meeting.timeScope });

    await anna('POST', '/schedule/remove', { scheduleId: _id });
    expect((await anna('GET', `/schedule/${_id}`)).error).toBe('err00111');
});

test('a task is completed by each of its people, and restarted', async () => {
    const server = start();
    const { call: anna } = await server.anna();
    const { _id: scheduleId } = (await anna('POST', '/schedule/create', { ...meeting, type: 'TASK' })).result;
    const found = async (isCompleted: boolean) =>
        (await anna('POST', '/schedule/query', { date: day(60), type: 'TASK', isSponsor: true, isCompleted })).result
            .noRepeatSchedules.length;

    expect((await anna('POST', '/schedule/complete-task', { scheduleId, description: '好了' })).result).toBe('success');
    expect([await found(true), await found(false)]).toEqual([1, 0]);
    expect((await anna('POST', '/schedule/complete-task', { scheduleId, description: '又' })).error).toBe('err00107');
    expect((await anna('POST', '/schedule/restart-task', { scheduleId })).result).toBe('success');
    expect([await found(true), await found(false)]).toEqual([0, 1]);
});

test('the running list gives every occurrence once, in both directions', async () => {
    const server = start();
    const { call: anna } = await server.anna();

    // Thirty at the same ten times, so that pages end between equal ones.
    await client(server.app, '')('POST', '/control/schedules', { count: 280, month: '2031-05' });
    // Each page goes on from the pointTime of the last entry before it. An empty page would throw
    // at result.at(-1), so there must be enough entries for all the pages asked for.
    async function pages(type: string, startTime: string, number: number) {
        const seen: string[] = [];

        for (let cursor = startTime; number > 0; number--) {
            const { result } = await anna('POST', '/schedule/listQuery', { size: 10, startTime: cursor, type });

            seen.push(...result.map(({ _id, pointTime }: any) => `${pointTime} ${_id}`));
            cursor = result.at(-1).pointTime;
        }

        return seen;
    }
    const next = await pages('NEXT', '2031-05-01', 12);
    // Goes back from entry 119, whose first 23 characters are taken as its pointTime. That entry
    // itself is left out, so 11 pages of ten cover entries 118 down to 9, which is slice(9, 119)
    // once reversed.
    const back = await pages('BACK', next.at(-1)!.slice(0, 23), 11);

    expect(new Set(next).size).toBe(120);
    // Sorting as text is sorting by time here, because each entry begins with its pointTime,
    // largest unit first.
    expect(next).toEqual([...next].sort());
    expect([...back].reverse()).toEqual(next.slice(9, 119));
});

test('a ticket works once, and only for its own user', async () => {
    const { app, logIn, anna } = start();
    const { user_ticket } = await anna();
    const again = { user: '13800000001', userTicket: user_ticket };

    // Signing in has used up this ticket already, so even its own user is refused.
    expect((await client(app, '/schedule-server')('POST', '/auth/login', again)).error).toBe('err00105');
    expect((await logIn('anna', '13800000002')).error).toBe('err00105');
    expect((await client(app, '')('POST', '/control/ticket', { access_token: 'none' })).message).toMatch(/token/);
});

// In these rows err00106 goes with content that can't be accepted, err00107 with acts that aren't
// open to ben here, and err00111 and err00112 with an id that doesn't exist.
test.each([
    ['create', { ...meeting, subject: ' ' }, 'err00106'],
    ['create', { ...meeting, type: 'PARTY' }, 'err00106'],
    ['create', { ...meeting, remind: 7 }, 'err00106'],
    ['create', { ...meeting, timeScope: { start: '2026-02-30', end: '2026-03-01' } }, 'err00106'],
    ['create', { ...meeting, timeScope: { start: '2026-03-02', end: '2026-03-01' } }, 'err00106'],
    ['create', { ...meeting, repeat: 'DAY', deadline: '2001-01-01' }, 'err00106'],
    ['update', { schedule: { subject: 'x' } }, 'err00107'],
    ['remove', {}, 'err00107'],
    ['reinvite', { memberId: 'u-anna' }, 'err00107'],
    ['complete-task', { description: 'x' }, 'err00107'],
    ['member-update', { remind: 15 }, 'err00107'],
    ['member-stand', { attitude: 'REFUSE', reason: '' }, 'err00106'],
    ['member-stand', { attitude: 'MAYBE' }, 'err00106'],
    ['remove', { scheduleId: 'none' }, 'err00111'],
    ['../comment/create', { content: 'x' }, 'err00107'],
    ['../comment/remove', { commentId: 'none' }, 'err00112']
])('ben, who is invited, is refused: %s %o', async (operation, body, error) => {
    const server = start();
    const { call: anna } = await server.anna();
    const { call: ben } = await server.ben();
    const { _id: scheduleId } = (await anna('POST', '/schedule/create', meeting)).result;
    // Resolving it as a URL turns "../comment/create" into "/comment/create".
    const path = new URL(`http://x/schedule/${operation}`).pathname;
    // The row is spread after the real id, so its own scheduleId 'none' wins. An update carries
    // the id inside schedule instead.
    const sent = 'schedule' in body ? { schedule: { _id: scheduleId, ...body.schedule } } : { scheduleId, ...body };

    expect(await ben('POST', path, sent)).toEqual({ error, message: expect.stringMatching(/./) });
});

test('without a session there is nothing to see', async () => {
    const { app } = start();

    expect((await client(app, '/schedule-server')('GET', '/schedule/x')).error).toBe('err00105');
    expect((await client(app, '/schedule-server', { cookie: 'connect.sid=old' })('GET', '/schedule/x')).error).toBe(
        'err00104'
    );
});

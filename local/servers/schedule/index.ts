/*
 * Serves the calendar over HTTP under /schedule-server and holds the sessions that tell who is
 * asking. /auth/login trades a ticket for a cookie; the other routes there go through add, which
 * resolves the cookie to a user id before the Calendar is called with it. Schedules are sent in
 * the form that record gives them, joined with profiles and with a count in place of their
 * entries. Sessions, profiles and schedules live in memory. /control/schedules stands outside the
 * prefix and takes the user from its body.
 */
import { randomUUID } from 'node:crypto';
import type { FastifyInstance, FastifyRequest } from 'fastify';

import { answerIn, bodyOf, count, type Manner, type Operation, Refusal, text } from '../answer';
import type { Context } from '../context';
import { useTicket } from '../tickets';
import { Calendar } from './calendar';
import { ScheduleError } from './fields';
import type { Profile, Schedule } from './records';
import { seedCalendar, seedMonth } from './seed';

const manner: Manner = {
    // An operation that returns nothing answers with null; undefined would vanish from the JSON
    // and leave no result key.
    done: (result = null) => ({ result }),
    refused: (error, message) => ({ error, message }),
    badRequest: ScheduleError.BAD_REQUEST
};

const COOKIE = 'connect.sid';

/** The schedules of everybody. A user comes with a ticket of the host, and is known by a cookie from then on. */
export function register(app: FastifyInstance, context: Context) {
    const calendar = new Calendar();
    const sessions = new Map<string, string>();

    // Filled from the known people up front: keepProfiles adds only missing users, so names sent
    // along with a schedule can't replace these.
    for (const { user_id: username, name, avatar, job_title: post } of context.people) {
        calendar.profiles.set(username, { username, name, avatar, post });
    }
    seedCalendar(calendar);

    const profile = (username: string): Profile =>
        calendar.profiles.get(username) ?? { username, name: '', avatar: '', post: '' };

    // entries is taken out of the answer and only counted, so commentCount includes LOG entries.
    // The entries themselves come page by page from /comment.
    function record({ entries, ...schedule }: Schedule, userId: string) {
        const { attendees, sponsor } = schedule;
        // Inviters are included because they may have left the schedule since; the sponsor's own
        // entry has no inviter and falls back to sponsor. The Set below drops the repeats.
        const known = attendees.flatMap(({ member, inviter }) => [member, inviter ?? sponsor]);
        const own = attendees.find(({ member }) => member === userId);

        return {
            ...schedule,
            attendeesInfo: [...new Set([sponsor, ...known])].map(profile),
            isAccepted: own?.attitude === 'ACCEPT',
            commentCount: entries.length
        };
    }

    function split(schedules: Schedule[], userId: string) {
        const records = schedules.map(schedule => record(schedule, userId));

        return {
            noRepeatSchedules: records.filter(({ repeat }) => repeat === 'NONE'),
            repeatSchedules: records.filter(({ repeat }) => repeat !== 'NONE')
        };
    }

    function userOf(request: FastifyRequest) {
        const session = request.cookies[COOKIE];
        const userId = sessions.get(session ?? '');

        // A cookie that no session knows, for instance after a restart, counts as timed out; no
        // cookie at all counts as not authenticated.
        if (!userId) {
            throw new Refusal(
                session ? ScheduleError.LOGIN_TIMED_OUT : ScheduleError.NOT_AUTHENTICATED,
                'Nobody is logged in.'
            );
        }

        return userId;
    }

    app.register(
        async server => {
            const answer = answerIn(server, manner);
            // Calls userOf first, so without a session the operation doesn't run. Login has to use
            // answer directly, as it has no session yet.
            const add = (
                method: 'GET' | 'POST',
                path: string,
                operation: (userId: string, ...rest: Parameters<Operation>) => unknown
            ) => answer(method, path, (request, reply) => operation(userOf(request), request, reply));

            answer('POST', '/auth/login', (request, reply) => {
                const { user, userTicket } = bodyOf(request);
                const person = useTicket(context, text(userTicket));

                // The request tells the login name, while the session keeps user_id, the key of
                // profiles and attendees.
                if (!person || person.username !== user) {
                    throw new Refusal(ScheduleError.NOT_AUTHENTICATED, 'The ticket is not valid.');
                }
                const session = randomUUID();

                sessions.set(session, person.user_id);
                // No lifetime is set, so the cookie lasts for the browser's session; httpOnly
                // hides it from page scripts.
                reply.setCookie(COOKIE, session, { path: '/', httpOnly: true, sameSite: 'lax' });

                return session;
            });

            add('POST', '/userinfo/save', (username, request) => {
                const { name, avatar, post } = bodyOf(request);

                // What users save of themselves replaces the stored profile whole, unlike
                // keepProfiles.
                calendar.profiles.set(username, { username, name: text(name), avatar: text(avatar), post: text(post) });
            });

            // The login name in the path says nothing that the session doesn't know better.
            add('GET', '/schedule/query-unc-count/:user/:from/:to', (userId, { params: { from, to } }) => ({
                ...split(calendar.between(userId, from, to), userId),
                unconfirmedCount: calendar.invitations(userId).length
            }));

            add('POST', '/schedule/query', (userId, request) =>
                split(calendar.search(userId, bodyOf(request)), userId)
            );

            add('POST', '/schedule/listQuery', (userId, request) =>
                calendar
                    .list(userId, bodyOf(request))
                    .map(({ schedule, pointTime }) => ({ ...record(schedule, userId), pointTime }))
            );

            add('GET', '/schedule/unconfirmed-invite/:user', userId =>
                calendar
                    .invitations(userId)
                    .map(schedule => ({ ...record(schedule, userId), sponsorInfo: profile(schedule.sponsor) }))
            );

            // Any attendee gets the whole record, also after a refusal; find refuses an unknown id
            // before that.
            add('GET', '/schedule/:id', (userId, { params: { id } }) => {
                const schedule = calendar.find(id);
                const { _id, type } = schedule;

                // Who has no part in it learns just that.
                return schedule.attendees.some(({ member }) => member === userId)
                    ? record(schedule, userId)
                    : { _id, type, attendees: [], attendeesInfo: [], isAccepted: false };
            });

            add('POST', '/schedule/create', (userId, request) => {
                const { _id } = calendar.create(userId, bodyOf(request));

                return { _id };
            });
            add('POST', '/schedule/update', (userId, request) => calendar.update(userId, bodyOf(request)));
            add('POST', '/schedule/member-update', (userId, request) =>
                calendar.updateAsMember(userId, bodyOf(request))
            );
            add('POST', '/schedule/remove', (userId, request) => calendar.remove(userId, bodyOf(request).scheduleId));
            add('POST', '/schedule/reinvite', (userId, request) => calendar.reinvite(userId, bodyOf(request)));
            add('POST', '/schedule/member-stand', (userId, request) => {
                calendar.answer(userId, bodyOf(request));

                return 'success';
            });
            add('POST', '/schedule/complete-task', (userId, request) => {
                calendar.complete(userId, bodyOf(request));

                return 'success';
            });
            add('POST', '/schedule/restart-task', (userId, request) => {
                calendar.restart(userId, bodyOf(request));

                return 'success';
            });

            add('GET', '/comment/:id/:start/:size', (userId, { params: { id, start, size } }) => {
                const { attendees, entries } = calendar.find(id);
                // Invited people may read before they answer; those who refused or aren't invited
                // get an empty page, not an error.
                const takesPart = attendees.some(({ member, attitude }) => member === userId && attitude !== 'REFUSE');
                // slice takes an end position, so size is added to start: start 20 and size 10
                // give entries 20 to 29, counted from the newest.
                const page = takesPart ? entries.slice(count(start), count(start) + count(size, 20)) : [];
                const people = new Set(page.flatMap(entry => [entry.memberId, entry.beRepliedMemberID]));

                // A LOG entry names no replied member and leaves an empty id, which would get a
                // blank profile.
                people.delete('');

                // The userId inside map is a person of the page and shadows the acting user.
                return {
                    commentAndLogs: page,
                    attendees: Object.fromEntries([...people].map(userId => [userId, profile(userId)]))
                };
            });

            add('POST', '/comment/create', (userId, request) => calendar.comment(userId, bodyOf(request)));
            add('POST', '/comment/remove', (userId, request) =>
                calendar.removeComment(userId, bodyOf(request).commentId)
            );
        },
        { prefix: '/schedule-server' }
    );

    app.post('/control/schedules', (request, reply) => {
        const { user_id, count: wanted, month } = bodyOf(request);

        // '2024-02' passes and '2024-13' doesn't; a month that wasn't sent is let through.
        if (month !== undefined && !/^\d{4}-(0[1-9]|1[0-2])$/.test(text(month))) {
            return reply.code(400).send({ message: '"month" is told as YYYY-MM.' });
        }

        // At most 20,000 schedules are asked for in one call, so a count of 50,000 is cut to that.
        return {
            added: seedMonth(calendar, text(user_id) || 'u-anna', Math.min(count(wanted, 1000), 20_000), text(month))
        };
    });
}

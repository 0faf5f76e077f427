/*
 * Holds the schedules of all users in memory and enforces who may change them. A change to a
 * schedule looks it up, checks the acting user's right and the fields, and then alters the shared
 * Schedule object in place; answers and task changes go through change, which also logs them. A
 * user's calendar is read through of, which keeps accepted schedules, while invitations gives the
 * open ones. The sponsor must stay an attendee, since update looks the sponsor up without a null
 * check.
 */
import { randomUUID } from 'node:crypto';

import { Refusal, records, text, texts } from '../answer';
import { allowed, contentOf, type Fields, isReminder, oneOf, reminder, required, ScheduleError } from './fields';
import { covers, startsAfter, startsBefore } from './occurrences';
import type { Entry, Member, Profile, Schedule } from './records';
import { DAY, now, timeText, wallTime } from './time';

const MINUTE = 60_000;

/**
 * A fresh invitation without an answer. reinvite copies these fields over an old entry, so a field
 * left out here would survive from before.
 */
const newMember = (member: string, inviter?: string): Member => ({
    member,
    attitude: 'NEUTRAL',
    reason: '',
    time: Date.now(),
    isCompleted: false,
    description: '',
    remind: -1,
    inviter
});

const memberOf = (schedule: Schedule, userId: string) => schedule.attendees.find(({ member }) => member === userId);

const hasAccepted = (schedule: Schedule, userId: string) => memberOf(schedule, userId)?.attitude === 'ACCEPT';

/** All schedules of everybody, and who may do what with them. `userId` is always the acting user. */
export class Calendar {
    readonly profiles = new Map<string, Profile>();
    private readonly schedules = new Map<string, Schedule>();
    /** Places of schedules with the same time: added to it in milliseconds, so that no two entries of a list are equal. */
    private readonly places = new Map<Schedule, number>();
    private created = 0;

    find(id: unknown) {
        const schedule = this.schedules.get(text(id));

        if (!schedule) {
            throw new Refusal(ScheduleError.SCHEDULE_GONE, 'The schedule no longer exists.');
        }

        return schedule;
    }

    create(userId: string, fields: Fields) {
        const content = contentOf(fields);
        const remind = reminder(fields.remind, content.isFullDay);
        // The sponsor is entered below as accepted, and would stand in the list twice if also sent
        // as a participant.
        const others = texts(fields.participant).filter(member => member !== userId);
        const schedule: Schedule = {
            _id: randomUUID().replaceAll('-', ''),
            ...content,
            type: oneOf(fields.type, ['MEETING', 'TASK'] as const, 'type'),
            sponsor: userId,
            createTime: timeText(now()),
            attendees: [
                { ...newMember(userId), attitude: 'ACCEPT', remind },
                ...[...new Set(others)].map(member => newMember(member, userId))
            ],
            entries: []
        };

        this.keepProfiles(fields.usersForUpload);
        this.schedules.set(schedule._id, schedule);
        // The offset runs from 0 to 59,999 ms, under a minute: the first schedule gets 0, the
        // second 1, and the 60,001st gets 0 again.
        this.places.set(schedule, this.created++ % MINUTE);

        return schedule;
    }

    /**
     * Changes content, reminders and attendees in that order. The sponsor check, contentOf and
     * reminder can refuse, so they run before the first assignment.
     */
    update(userId: string, { schedule: fields, newParticipant, removeParticipant }: Fields) {
        const { _id, remind, usersForUpload, ...changes } = (fields ?? {}) as Fields;
        const schedule = this.asSponsor(userId, _id);
        // The sponsor can't be removed, which keeps the memberOf(...)! lookups here and in later
        // updates from finding nobody.
        const removed = texts(removeParticipant).filter(member => member !== userId);
        // Fields that weren't sent keep their current value. contentOf returns just the content
        // fields, so a sent sponsor, type or attendees has no effect.
        const content = contentOf({ ...schedule, ...changes });
        const minutes = reminder(remind ?? memberOf(schedule, userId)!.remind, content.isFullDay);

        Object.assign(schedule, content);
        memberOf(schedule, userId)!.remind = minutes;
        for (const member of schedule.attendees) {
            // A day has other reminders than an hour.
            if (!isReminder(member.remind, content.isFullDay)) {
                // 15 becomes -1 when the schedule turns into a full day; 0 and 1440 stand in both
                // lists and stay.
                member.remind = -1;
            }
        }
        // Removal comes before invite, which skips people still in the list: someone both removed
        // and newly invited starts again as NEUTRAL.
        schedule.attendees = schedule.attendees.filter(({ member }) => !removed.includes(member));
        this.keepProfiles(usersForUpload);
        this.invite(schedule, userId, newParticipant);
    }

    /** What a participant may change: the own reminder, and who else is invited. */
    updateAsMember(userId: string, { scheduleId, remind, newParticipant }: Fields) {
        const schedule = this.asParticipant(userId, scheduleId);
        const member = memberOf(schedule, userId)!;

        member.remind = reminder(remind ?? member.remind, schedule.isFullDay);
        member.time = Date.now();
        this.invite(schedule, userId, newParticipant);
    }

    remove(userId: string, id: unknown) {
        const schedule = this.asSponsor(userId, id);

        this.schedules.delete(schedule._id);
        this.places.delete(schedule);
    }

    /**
     * An invitation is answered once, as only NEUTRAL passes. After a refusal the sponsor has to
     * open it again, for instance with reinvite.
     */
    answer(userId: string, { scheduleId, attitude, reason }: Fields) {
        const member = memberOf(this.find(scheduleId), userId);
        const answer = oneOf(attitude, ['ACCEPT', 'REFUSE'] as const, 'attitude');

        // A user who isn't invited has no member and fails here too, so change can rely on finding
        // one.
        allowed(member?.attitude === 'NEUTRAL', 'There is no open invitation.');
        required(answer === 'ACCEPT' || text(reason) !== '', 'A refusal needs a reason.');
        this.change(userId, scheduleId, answer, answer === 'REFUSE' ? text(reason) : '', {
            attitude: answer,
            reason: answer === 'REFUSE' ? text(reason) : ''
        });
    }

    /**
     * Completion belongs to the member, not to the task: others who accepted still have it open.
     */
    complete(userId: string, { scheduleId, description }: Fields) {
        this.asWorker(userId, scheduleId, false);
        required(text(description) !== '', 'A completed task has a result.');
        this.change(userId, scheduleId, 'COMPLETE', text(description), {
            isCompleted: true,
            description: text(description)
        });
    }

    restart(userId: string, { scheduleId }: Fields) {
        this.asWorker(userId, scheduleId, true);
        this.change(userId, scheduleId, 'RESTART', '', { isCompleted: false, description: '' });
    }

    reinvite(userId: string, { scheduleId, memberId }: Fields) {
        const schedule = this.asSponsor(userId, scheduleId);
        const member = memberOf(schedule, text(memberId));

        allowed(member?.attitude === 'REFUSE', 'Only who refused can be invited again.');
        // Overwrites the old entry in place: the reason and the reminder are reset and the sponsor
        // becomes the inviter. The logged refusal stays in entries.
        Object.assign(member, newMember(member.member, userId));
    }

    /**
     * Just those who accepted may comment. beReplyCommentId is only checked for existence; the
     * entry itself keeps beRepliedMemberID.
     */
    comment(userId: string, { scheduleId, content, beRepliedMemberID, beReplyCommentId }: Fields) {
        const schedule = this.asParticipant(userId, scheduleId);

        required(text(content).trim() !== '', 'The comment is empty.');
        if (beReplyCommentId && !schedule.entries.some(({ _id }) => _id === beReplyCommentId)) {
            throw new Refusal(ScheduleError.COMMENT_GONE, 'The comment no longer exists.');
        }

        return this.log(schedule, {
            type: 'COMMENT',
            memberId: userId,
            beRepliedMemberID: text(beRepliedMemberID),
            content: text(content)
        });
    }

    /**
     * Only the comment's id arrives, so all schedules are searched for it. Entries of type LOG
     * can't be removed, not even by the member who caused them.
     */
    removeComment(userId: string, id: unknown) {
        const schedule = [...this.schedules.values()].find(({ entries }) => entries.some(({ _id }) => _id === id));
        const comment = schedule?.entries.find(({ _id }) => _id === id);

        if (!schedule || !comment) {
            throw new Refusal(ScheduleError.COMMENT_GONE, 'The comment no longer exists.');
        }
        allowed(comment.type === 'COMMENT' && comment.memberId === userId, 'Only the author removes a comment.');
        schedule.entries = schedule.entries.filter(entry => entry !== comment);
    }

    invitations(userId: string) {
        return [...this.schedules.values()].filter(schedule => memberOf(schedule, userId)?.attitude === 'NEUTRAL');
    }

    /** What stands in the user's calendar. An invitation does once it is accepted. */
    of(userId: string) {
        return [...this.schedules.values()].filter(schedule => hasAccepted(schedule, userId));
    }

    /** Single schedules that touch the days, and every repeating one that has begun by their end. */
    between(userId: string, from: string, to: string) {
        // The last day counts in full: the same day as from and to gives a window one DAY long,
        // with end itself outside.
        const first = wallTime(from);
        const end = wallTime(to) + DAY;

        // A NaN from either date makes this comparison false, so unreadable dates are refused as
        // well as a reversed range.
        required(first < end, 'The days are told as YYYY-MM-DD.');

        return this.of(userId).filter(
            ({ repeat, timeScope }) =>
                wallTime(timeScope.start) < end && (repeat !== 'NONE' || wallTime(timeScope.end) >= first)
        );
    }

    search(userId: string, { subject, date, type, isSponsor, isCompleted }: Fields) {
        const day = wallTime(text(date).slice(0, 10));

        // A filter that wasn't sent lets everything pass. isCompleted narrows tasks alone, by the
        // user's own state; meetings stay in the result either way.
        return this.of(userId).filter(
            schedule =>
                (subject === undefined || schedule.subject.toLowerCase().includes(text(subject).toLowerCase())) &&
                (!date || covers(schedule, day)) &&
                (type === undefined || schedule.type === type) &&
                (isSponsor === undefined || (schedule.sponsor === userId) === isSponsor) &&
                (isCompleted === undefined ||
                    schedule.type !== 'TASK' ||
                    memberOf(schedule, userId)!.isCompleted === isCompleted)
        );
    }

    /** The next or the last occurrences from a point in time on, each with its own `pointTime`. */
    list(userId: string, { size, startTime, type }: Fields) {
        const forward = oneOf(type, ['NEXT', 'BACK'] as const, 'type') === 'NEXT';
        // A missing, zero or unreadable size becomes 10; -5 becomes 1 and 500 becomes 100.
        const length = Math.min(Math.max(Number(size) || 10, 1), 100);
        const isDay = text(startTime).length === 10;
        // A bare day going forward starts a millisecond early, so that an occurrence at midnight
        // lies after the cursor.
        const cursor = wallTime(startTime) - (forward && isDay ? 1 : 0);

        required(!Number.isNaN(cursor), 'There is no such time.');

        return this.of(userId)
            .flatMap(schedule => {
                const place = this.places.get(schedule)!;
                // Comparing a start with cursor - place equals comparing start + place with the
                // cursor. With the cursor at 09:00:00.003, a schedule of place 3 is asked from
                // 09:00:00.000 and one of place 5 from 08:59:59.998. Each is asked with the full
                // length, as one schedule may fill the whole list.
                const starts = (forward ? startsAfter : startsBefore)(schedule, cursor - place, length);

                return starts.map(start => ({ schedule, point: start + place }));
            })
            .sort((one, other) => (forward ? one.point - other.point : other.point - one.point))
            .slice(0, length)
            .map(({ schedule, point }) => ({
                schedule,
                pointTime: new Date(point).toISOString().slice(0, -1).replace('T', ' ')
            }));
    }

    keepProfiles(list: unknown) {
        for (const { username, name, avatar, post } of records(list)) {
            // What people say of themselves stands above what others send along.
            if (text(username) && !this.profiles.has(text(username))) {
                this.profiles.set(text(username), {
                    username: text(username),
                    name: text(name),
                    avatar: text(avatar),
                    post: text(post)
                });
            }
        }
    }

    private asSponsor(userId: string, id: unknown) {
        const schedule = this.find(id);

        allowed(schedule.sponsor === userId, 'Only the sponsor may do this.');

        return schedule;
    }

    private asParticipant(userId: string, id: unknown) {
        const schedule = this.find(id);

        allowed(hasAccepted(schedule, userId), 'Only those who accepted may do this.');

        return schedule;
    }

    private asWorker(userId: string, id: unknown, isCompleted: boolean) {
        const schedule = this.asParticipant(userId, id);

        allowed(
            schedule.type === 'TASK' && memberOf(schedule, userId)!.isCompleted === isCompleted,
            isCompleted ? 'The task is not completed.' : 'There is nothing to complete.'
        );
    }

    /**
     * Leaves people already in the list as they are, even after a refusal, and enters a person
     * sent twice once.
     */
    private invite(schedule: Schedule, userId: string, people: unknown) {
        const added = texts(people).filter(member => !memberOf(schedule, member));

        schedule.attendees.push(...[...new Set(added)].map(member => newMember(member, userId)));
    }

    /**
     * Callers must have made sure that the user is an attendee; otherwise Object.assign would get
     * undefined and throw. The change renews the member's time and leaves a LOG entry.
     */
    private change(
        userId: string,
        id: unknown,
        actionType: NonNullable<Entry['actionType']>,
        content: string,
        changes: Partial<Member>
    ) {
        const schedule = this.find(id);

        Object.assign(memberOf(schedule, userId)!, changes, { time: Date.now() });
        this.log(schedule, { type: 'LOG', actionType, memberId: userId, beRepliedMemberID: '', content });
    }

    private log(schedule: Schedule, entry: Omit<Entry, '_id' | 'createTime'>) {
        const full: Entry = { _id: randomUUID().replaceAll('-', ''), createTime: timeText(now()), ...entry };

        // Newest first, which the paging of comments in index.ts builds on: position 0 is the
        // latest entry.
        schedule.entries.unshift(full);

        return full;
    }
}

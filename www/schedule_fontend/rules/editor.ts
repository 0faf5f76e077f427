import { rebase, rebaseList } from '../../foundation/ui/rebase';
import type { Content, Member, RepeatRule, Schedule, ScheduleType, UserInfo } from '../api/records';
import { NO_DEADLINE } from '../api/records';
import { shift } from './occurrences';
import { NO_REMINDER, reminderLabel } from './reminders';
import {
    clockText,
    dateText,
    dateTimeText,
    dayOf,
    HOUR,
    longDayText,
    longText,
    MINUTE,
    now,
    readTime,
    type WallTime
} from './time';

export interface Person {
    user_id: string;
    name: string;
    /** Media id of the picture. */
    avatar: string;
}

/** What the editor's form holds. A full day is told by its midnight. */
export interface Form {
    subject: string;
    location: string;
    remark: string;
    type: ScheduleType;
    isFullDay: boolean;
    start: WallTime;
    end: WallTime;
    /** Only an end that was picked stays in its place when the start moves. */
    endIs: 'loaded' | 'following' | 'picked';
    repeat: RepeatRule;
    /** Nothing as long as nobody asked for one. */
    deadline?: string;
    /** Minutes; a chosen reminder goes to the server as text. */
    remind: number | string;
    people: Person[];
}

export const REPEAT_LABELS: [RepeatRule, string][] = [
    ['NONE', '永不'],
    ['DAY', '每天'],
    ['WEEK', '每周'],
    ['MONTH', '每月'],
    ['YEAR', '每年']
];

export const repeatLabel = (repeat: RepeatRule) => REPEAT_LABELS.find(([rule]) => rule === repeat)![1];

const thisMinute = () => Math.floor(now() / MINUTE) * MINUTE;

/** A new meeting at this time of the chosen day. */
export function newForm(me: Person, day?: WallTime, time = thisMinute()): Form {
    const start = day === undefined ? time : day + (time - dayOf(time));

    return {
        subject: '',
        location: '',
        remark: '',
        type: 'MEETING',
        isFullDay: false,
        start,
        end: start + HOUR,
        endIs: 'following',
        repeat: 'NONE',
        remind: NO_REMINDER,
        people: [me]
    };
}

type Editable = Omit<Schedule, 'commentCount'>;

export const hasEnd = (deadline?: string) => Boolean(deadline) && deadline! < NO_DEADLINE;

export function formOf(schedule: Editable, myId: string): Form {
    const { subject, location, remark, type, isFullDay, timeScope, repeat, attendees, attendeesInfo } = schedule;
    const deadline = schedule.deadline && dateText(readTime(schedule.deadline));

    return {
        subject,
        location,
        remark,
        type,
        isFullDay,
        start: readTime(timeScope.start),
        end: readTime(timeScope.end),
        endIs: 'loaded',
        repeat,
        // An end that was left behind by an earlier rule must not come back with the next one.
        deadline: repeat !== 'NONE' && hasEnd(deadline) ? deadline : NO_DEADLINE,
        remind: Number(attendees.find(({ member }) => member === myId)?.remind ?? NO_REMINDER),
        people: attendees.map(({ member }) => {
            const { name = '', avatar = '' } = attendeesInfo.find(({ username }) => username === member) ?? {};

            return { user_id: member, name, avatar };
        })
    };
}

/** All that tells when a schedule takes place counts as one value. */
const valuesOf = ({ people, isFullDay, start, end, repeat, deadline, ...others }: Form) => ({
    ...others,
    when: { isFullDay, start, end, repeat, deadline }
});

/**
 * What the user changed, on top of the schedule as it is `now`. `before` has what he began with, and whatever he tried to
 * save since, which the server may have taken.
 */
export const onTop = (form: Form, before: Form[], now: Form) =>
    before.reduce((record, known): Form => {
        const { when, ...others } = rebase(valuesOf(known), valuesOf(form), valuesOf(record));

        return {
            ...others,
            ...when,
            // A day has other reminders than an hour.
            remind: reminderLabel(Number(others.remind), { ...others, ...when }) ? others.remind : NO_REMINDER,
            people: rebaseList(known.people, form.people, record.people, ({ user_id }) => user_id)
        };
    }, now);

/** Without an answer of the picker the schedule starts now. */
export function moveStart(form: Form, value: string, time = thisMinute()): Form {
    const picked = value ? readTime(value) : time;
    const start = form.isFullDay ? dayOf(picked) : picked;

    return form.endIs === 'picked'
        ? { ...form, start }
        : { ...form, start, end: form.isFullDay ? start : start + HOUR, endIs: 'following' };
}

export const moveEnd = (form: Form, value: string): Form =>
    value ? { ...form, end: readTime(value), endIs: 'picked' } : { ...form };

/** A full day keeps the chosen day; a timed schedule begins anew from this minute. */
export function switchFullDay(form: Form, time = thisMinute()): Form {
    const isFullDay = !form.isFullDay;

    return moveStart(
        { ...form, isFullDay, endIs: 'following', remind: NO_REMINDER },
        isFullDay ? dateText(form.start) : '',
        time
    );
}

export const setRepeat = (form: Form, repeat: RepeatRule): Form =>
    repeat === 'NONE' ? { ...form, repeat, deadline: form.deadline && NO_DEADLINE } : { ...form, repeat };

export const startText = ({ start, isFullDay }: Form) =>
    isFullDay ? longDayText(start) : `${longText(start)} ${clockText(start)}`;

export function endText({ start, end, endIs, isFullDay }: Form) {
    if (isFullDay) {
        return longDayText(end);
    }

    return endIs === 'following' || dayOf(start) === dayOf(end) ? clockText(end) : `${longText(end)} ${clockText(end)}`;
}

/** The value of a date input, or of one with a time. */
export const inputValue = (time: WallTime, isFullDay: boolean) =>
    isFullDay ? dateText(time) : dateTimeText(time).replace(' ', 'T');

export const DEADLINE_TOO_EARLY = '结束重复时间不能小于结束时间';

/** Whether the last repetition would come before the schedule's own end. The day itself is fine. */
export const endsTooEarly = (deadline: string | undefined, end: WallTime) =>
    Boolean(deadline) && dayOf(end) > readTime(deadline!);

/** What is wrong with the form, if anything. */
export function complaintAbout({ start, end, repeat, deadline }: Form): string | undefined {
    if (start > end) {
        return '开始时间不能大于结束时间';
    }
    if (repeat !== 'NONE' && endsTooEarly(deadline, end)) {
        return DEADLINE_TOO_EARLY;
    }
    if (repeat !== 'NONE' && end >= shift(start, repeat, 1)) {
        return `重复周期不能为${repeatLabel(repeat)}`;
    }
}

const timeText = (time: WallTime, isFullDay: boolean) =>
    isFullDay ? dateText(time) : new Date(time).toISOString().slice(0, 19).replace('T', ' ');

export function contentOf(form: Form): Content {
    const { subject, location, remark, isFullDay, start, end, repeat, deadline } = form;

    return {
        subject: subject.trim(),
        location: location.trim(),
        remark,
        isFullDay,
        timeScope: { start: timeText(start, isFullDay), end: timeText(end, isFullDay) },
        repeat,
        ...(repeat !== 'NONE' && deadline && { deadline })
    };
}

const toUserInfo = ({ user_id, name, avatar }: Person): UserInfo => ({
    username: user_id,
    name,
    avatar,
    post: ''
});

const idsOf = (people: Person[]) => people.map(({ user_id }) => user_id);

export const createBody = (form: Form, me: Person) => ({
    ...contentOf(form),
    type: form.type,
    sponsor: me.user_id,
    remind: form.remind,
    participant: idsOf(form.people),
    memberName: me.name,
    usersForUpload: form.people.filter(({ user_id }) => user_id !== me.user_id).map(toUserInfo)
});

/** Who came and who went since the schedule was loaded. */
function differences(form: Form, { attendees }: Schedule) {
    const before = attendees.map(({ member }) => member);
    const after = idsOf(form.people);

    return {
        added: form.people.filter(({ user_id }) => !before.includes(user_id)),
        removed: before.filter(member => !after.includes(member))
    };
}

export function updateBody(form: Form, schedule: Schedule, me: Person) {
    const { added, removed } = differences(form, schedule);

    return {
        schedule: {
            ...contentOf(form),
            _id: schedule._id,
            remind: form.remind,
            memberName: me.name,
            usersForUpload: added.map(toUserInfo)
        },
        newParticipant: idsOf(added),
        removeParticipant: removed
    };
}

/** Who isn't the sponsor changes only the own reminder and invites others. */
export const memberUpdateBody = (form: Form, schedule: Schedule, me: Person) => ({
    scheduleId: schedule._id,
    memberId: me.user_id,
    memberName: me.name,
    remind: form.remind,
    newParticipant: idsOf(differences(form, schedule).added)
});

const invited = (member: string, inviter: string): Member => ({
    member,
    attitude: 'NEUTRAL',
    reason: '',
    time: Date.now(),
    isCompleted: false,
    description: '',
    remind: NO_REMINDER,
    inviter
});

/** The schedule as the server has it after it took the form. Others may have written comments meanwhile. */
export function changedSchedule(form: Form, schedule: Schedule, myId: string): Omit<Schedule, 'commentCount'> {
    const { added, removed } = differences(form, schedule);
    const { commentCount, ...known } = schedule;
    const kept = schedule.attendees.filter(({ member }) => !removed.includes(member));

    return {
        ...known,
        ...contentOf(form),
        attendees: [
            ...kept.map(entry => (entry.member === myId ? { ...entry, remind: form.remind } : entry)),
            ...added.map(({ user_id }) => invited(user_id, myId))
        ],
        attendeesInfo: [...schedule.attendeesInfo, ...added.map(toUserInfo)]
    };
}

const savedText = (form: Form) =>
    JSON.stringify([
        contentOf({ ...form, deadline: hasEnd(form.deadline) ? form.deadline : NO_DEADLINE }),
        form.type,
        Number(form.remind),
        idsOf(form.people).sort()
    ]);

/** Whether the server has all that the form holds. */
export const isSaved = (form: Form, schedule: Schedule, myId: string) =>
    savedText(form) === savedText(formOf(schedule, myId));

/** All that decides where a schedule stands in a list. */
export const placesOf = ({ timeScope, repeat, deadline }: Editable) =>
    [timeScope.start, timeScope.end, repeat, deadline].join();

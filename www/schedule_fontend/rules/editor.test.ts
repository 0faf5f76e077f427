/*
 * Checks the editor's rules as plain functions, from an empty or loaded form through the user's
 * edits to the bodies that are sent and the schedule shown afterwards. Forms come from `newForm`
 * or `formOf`, are edited by spreading or by the move and switch functions, and are mostly judged
 * by the text that `contentOf` makes of them. The people, the clock and the loaded schedule are
 * shared by the tests, which copy them and never write to them.
 */
import { expect, test } from 'vitest';

import type { Member, RepeatRule, Schedule } from '../api/records';
import {
    changedSchedule,
    complaintAbout,
    contentOf,
    createBody,
    endText,
    type Form,
    formOf,
    isSaved,
    memberUpdateBody,
    moveEnd,
    moveStart,
    newForm,
    onTop,
    setRepeat,
    startText,
    switchFullDay,
    updateBody
} from './editor';
import { reminderLabel, remindersFor, reminderText } from './reminders';
import { readTime } from './time';

/**
 * The id has the same "u-" form as in `member` below, so people of a form and attendees of a
 * schedule match by key.
 */
const person = (key: string) => ({ user_id: `u-${key}`, name: key, avatar: `p-${key}` });
const anna = person('anna');
/**
 * Handed in as the clock wherever the current minute would otherwise decide the result.
 */
const noon = readTime('2024-12-31 12:34');

/**
 * Goes through `contentOf`, so the text for the server is checked and not only the numbers in the
 * form.
 */
const timesOf = (form: Form) => Object.values(contentOf(form).timeScope).join(' - ');

test('the end follows the start until it is picked', () => {
    const today = newForm(anna, undefined, noon);

    expect(timesOf(today)).toBe('2024-12-31 12:34:00 - 2024-12-31 13:34:00');
    // The chosen day gives the date, the clock only its time of day: midnight of 28 February plus
    // 12:34.
    expect(timesOf(newForm(anna, readTime('2025-02-28'), noon))).toBe('2025-02-28 12:34:00 - 2025-02-28 13:34:00');

    const late = moveStart(today, '2024-12-31T23:30');

    // While the end follows, only its clock time is told, even past midnight: 23:30 plus one hour
    // reads 00:30.
    expect([startText(late), endText(late)]).toEqual(['2024年12月31日 23:30', '00:30']);
    expect(timesOf(late)).toBe('2024-12-31 23:30:00 - 2025-01-01 00:30:00');

    const picked = moveEnd(late, '2025-01-02T08:00');

    expect(endText(picked)).toBe('2025年1月2日 08:00');
    // A picker that was cleared gives an empty value, which leaves the end as it was.
    expect(moveEnd(picked, '').end).toBe(picked.end);
    // Once picked, the end stays put; a following end would have become 08:00 on 1 January.
    expect(timesOf(moveStart(picked, '2025-01-01T07:00'))).toBe('2025-01-01 07:00:00 - 2025-01-02 08:00:00');
    // An empty start falls back to the clock, and the end follows an hour later.
    expect(timesOf(moveStart(today, '', noon))).toBe(timesOf(today));
});

test('a full day keeps the chosen day, a timed schedule begins anew; the reminder goes', () => {
    const chosen = { ...newForm(anna, readTime('2025-02-28'), noon), remind: 15 };
    const whole = switchFullDay(chosen);

    expect([startText(whole), endText(whole), whole.remind]).toEqual([
        '2025年2月28日 星期五',
        '2025年2月28日 星期五',
        -1
    ]);
    // A full day is sent as bare dates, and its end is the midnight that begins the last day.
    expect(timesOf(whole)).toBe('2025-02-28 - 2025-02-28');
    // Going back to a timed schedule drops 28 February too, as the start is taken from the clock
    // alone.
    expect(timesOf(switchFullDay(whole, noon))).toBe('2024-12-31 12:34:00 - 2024-12-31 13:34:00');
});

// The end must lie before the first repetition, so equality is refused already: a week from 1 May
// is 8 May, hence 7 May passes and 8 May does not. One month after 31 January counts as 29
// February. A deadline is compared by day, so one on the day of the end is fine.
test.each<[string, string, RepeatRule, string | undefined, string | undefined]>([
    ['2024-05-01 10:00', '2024-05-01 10:00', 'NONE', undefined, undefined],
    ['2024-05-01 10:01', '2024-05-01 10:00', 'NONE', undefined, '开始时间不能大于结束时间'],
    ['2024-05-01', '2024-05-01', 'DAY', undefined, undefined],
    ['2024-05-01', '2024-05-02', 'DAY', undefined, '重复周期不能为每天'],
    ['2024-05-01 10:00', '2024-05-02 09:59', 'DAY', undefined, undefined],
    ['2024-05-01 10:00', '2024-05-02 10:00', 'DAY', undefined, '重复周期不能为每天'],
    ['2024-05-01', '2024-05-07', 'WEEK', undefined, undefined],
    ['2024-05-01', '2024-05-08', 'WEEK', undefined, '重复周期不能为每周'],
    ['2024-01-31 10:00', '2024-02-29 09:59', 'MONTH', undefined, undefined],
    ['2024-01-31 10:00', '2024-02-29 10:00', 'MONTH', undefined, '重复周期不能为每月'],
    ['2024-03-01', '2025-03-01', 'YEAR', undefined, '重复周期不能为每年'],
    ['2024-03-09 23:00', '2024-03-10 10:00', 'DAY', '2024-03-10', undefined],
    ['2024-03-09 23:00', '2024-03-10 10:00', 'DAY', '2024-03-09', '结束重复时间不能小于结束时间'],
    // An end that the user can't see forbids nothing.
    ['2024-03-10 09:00', '2024-03-10 10:00', 'NONE', '2024-03-01', undefined]
])('%s to %s, repeated %s until %s: %s', (start, end, repeat, deadline, complaint) => {
    // Rows without a clock time remain timed forms, which changes nothing here: `complaintAbout`
    // doesn't read `isFullDay`.
    const form = { ...newForm(anna), start: readTime(start), end: readTime(end), repeat, deadline };

    expect(complaintAbout(form)).toBe(complaint);
});

const member = (key: string, more: Partial<Member> = {}): Member => ({
    member: `u-${key}`,
    attitude: 'ACCEPT',
    reason: '',
    time: 1,
    isCompleted: false,
    description: '',
    remind: -1,
    ...more
});

/**
 * Several values are odd on purpose of the checks below: seconds in the start, spaces around the
 * remark, a time in the deadline, a reminder as text, and a task mark on ben that must survive.
 */
const loaded = {
    _id: 's1',
    subject: '周会',
    location: '',
    remark: ' 原样 ',
    type: 'MEETING',
    isFullDay: false,
    timeScope: { start: '2024-05-01 10:00:30', end: '2024-05-01 11:00:00' },
    repeat: 'WEEK',
    deadline: '2024-06-01T00:00:00',
    sponsor: 'u-anna',
    attendees: [member('anna', { remind: '15' }), member('ben', { isCompleted: true })],
    attendeesInfo: [
        { username: 'u-anna', name: 'anna', avatar: 'p-anna', post: '' },
        { username: 'u-ben', name: 'ben', avatar: 'p-ben', post: 'Boss' }
    ]
} as Partial<Schedule> as Schedule;

test('what is sent for a new schedule', () => {
    const form = {
        ...newForm(anna, undefined, noon),
        subject: ' 周会 ',
        location: ' 1201 ',
        remark: ' 带电脑 ',
        people: [anna, person('ben')]
    };

    // Subject and location are trimmed, the remark keeps its spaces. Anna takes part, but as the
    // sender she isn't among the users for upload.
    expect(createBody(form, anna)).toEqual({
        subject: '周会',
        location: '1201',
        remark: ' 带电脑 ',
        type: 'MEETING',
        isFullDay: false,
        timeScope: { start: '2024-12-31 12:34:00', end: '2024-12-31 13:34:00' },
        repeat: 'NONE',
        sponsor: 'u-anna',
        remind: -1,
        participant: ['u-anna', 'u-ben'],
        memberName: 'anna',
        usersForUpload: [{ username: 'u-ben', name: 'ben', avatar: 'p-ben', post: '' }]
    });
});

test('what is sent for a changed schedule, and what it looks like then', () => {
    const form = formOf(loaded, 'u-anna');

    // The seconds survive the way through the form, while the deadline is cut to its day.
    expect(contentOf(form)).toEqual({
        subject: '周会',
        location: '',
        remark: ' 原样 ',
        isFullDay: false,
        timeScope: loaded.timeScope,
        repeat: 'WEEK',
        deadline: '2024-06-01'
    });
    expect(form.remind).toBe(15);

    // Ben goes and chen comes in one edit, so both lists of differences are filled.
    const changed = { ...form, people: [form.people[0], person('chen')], remind: '30' };

    expect(updateBody(changed, loaded, anna)).toMatchObject({
        schedule: { _id: 's1', remind: '30', usersForUpload: [{ username: 'u-chen' }] },
        newParticipant: ['u-chen'],
        removeParticipant: ['u-ben']
    });
    // Compared in full: a member's body has no field for ben's removal, nor for the content.
    expect(memberUpdateBody(changed, loaded, anna)).toEqual({
        scheduleId: 's1',
        memberId: 'u-anna',
        memberName: 'anna',
        remind: '30',
        newParticipant: ['u-chen']
    });
    // Anna's entry is kept with only the reminder replaced; chen gets a fresh one that names who
    // invited him.
    expect(changedSchedule(changed, loaded, 'u-anna').attendees).toMatchObject([
        { member: 'u-anna', remind: '30', attitude: 'ACCEPT' },
        { member: 'u-chen', attitude: 'NEUTRAL', inviter: 'u-anna' }
    ]);
    // Somebody who left and came back has never been away.
    const back = { ...form, people: [form.people[0], person('ben')] };

    expect(updateBody(back, loaded, anna)).toMatchObject({ newParticipant: [], removeParticipant: [] });
    expect(changedSchedule(back, loaded, 'u-anna').attendees[1].isCompleted).toBe(true);
});

test('only what the user changed is laid on what others changed meanwhile', () => {
    const first = { ...formOf(loaded, 'u-anna'), repeat: 'NONE' as RepeatRule };
    const [ben, chen, dora] = ['ben', 'chen', 'dora'].map(person);
    // One millisecond is enough to count as a change.
    const moved = { start: first.start + 1, end: first.end + 1 };
    const wholeDay = { isFullDay: true, remind: -1 };
    // Each row starts from `first`. A field changed on both sides goes to the user, and people are
    // merged one by one by their id.
    const merged: [user: Partial<Form>, others: Partial<Form>, both: Partial<Form>][] = [
        [{ subject: '例会' }, { location: '三楼', ...moved }, { subject: '例会', location: '三楼', ...moved }],
        [{ subject: '例会' }, { subject: '晚会' }, { subject: '例会' }],
        // All that tells when it is goes together.
        [{ repeat: 'DAY' }, moved, { repeat: 'DAY' }],
        [{ people: [anna, ben, dora] }, { people: [anna, ben, chen] }, { people: [anna, ben, chen, dora] }],
        [{ people: [anna] }, { people: [anna, ben, chen] }, { people: [anna, chen] }],
        [{ people: [anna, ben, chen] }, { people: [anna, chen] }, { people: [anna, chen] }],
        // There is no such reminder for a day.
        [{ remind: '30' }, wholeDay, wholeDay]
    ];

    for (const [user, others, both] of merged) {
        expect(onTop({ ...first, ...user }, [first], { ...first, ...others })).toEqual({ ...first, ...both });
    }
    // The answer to a change was lost, and the user takes the change back.
    const saved = { ...first, subject: '例会', people: [anna, ben, chen] };

    // The first step finds no change against `first` and keeps what was saved. Only the second,
    // against `saved`, sees that the subject and chen were taken back.
    expect(onTop(first, [first, saved], saved)).toEqual(first);
});

test('a form is saved when the server has all of it', () => {
    const form = formOf(loaded, 'u-anna');
    const endless = { ...form, deadline: undefined, remind: '15', people: [...form.people].reverse() };

    expect(isSaved(form, loaded, 'u-anna')).toBe(true);
    // A missing deadline equals the far one, "15" equals 15, and the order of people doesn't
    // count.
    expect(isSaved(endless, { ...loaded, deadline: '8888-12-12' }, 'u-anna')).toBe(true);
    // Each of these alone must make the form unsaved, even one second at the end.
    for (const change of [
        { remark: '' },
        { end: form.end + 1000 },
        { type: 'TASK' },
        { people: [anna] },
        { remind: -1 }
    ]) {
        expect(isSaved({ ...form, ...change } as Form, loaded, 'u-anna')).toBe(false);
    }
});

test('the end of a repetition goes with its rule', () => {
    const once = setRepeat(formOf(loaded, 'u-anna'), 'NONE');

    expect(contentOf(once)).not.toHaveProperty('deadline');
    // The old deadline of 1 June was replaced when the rule went to `NONE`, so it can't return
    // with the next rule.
    expect(contentOf(setRepeat(once, 'MONTH')).deadline).toBe('8888-12-12');
    // A form that never had a deadline doesn't gain one.
    expect(contentOf(setRepeat(newForm(anna), 'MONTH'))).not.toHaveProperty('deadline');
});

test('reminders are told for each kind of schedule', () => {
    const labels = (type: 'MEETING' | 'TASK', isFullDay: boolean) =>
        remindersFor({ type, isFullDay }).map(([, label]) => label);

    expect(labels('MEETING', false)).toEqual([
        '无',
        '发生时',
        '提前15分钟',
        '提前30分钟',
        '提前1小时',
        '提前2小时',
        '提前1天'
    ]);
    expect(labels('TASK', true)).toEqual(['无', '结束当天(上午9点)', '结束前1天(上午9点)', '结束前2天(上午9点)']);
    // Given in minutes: 2880 is two days of 1440.
    expect(reminderText(2880, { type: 'MEETING', isFullDay: true })).toBe('提前2天（上午9点）');
    expect(reminderText(60, { type: 'TASK', isFullDay: false })).toBe('结束前1小时');
    expect(reminderText(-1, { type: 'TASK', isFullDay: false })).toBe('无提醒');
    expect(reminderText(15, { type: 'MEETING', isFullDay: true })).toBe('无提醒');
    // `onTop` relies on this empty label to drop a reminder that doesn't fit a full day.
    expect(reminderLabel(15, { type: 'MEETING', isFullDay: true })).toBe('');
});

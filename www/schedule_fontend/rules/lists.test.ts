/*
 * Pins down how schedules become the day groups of a list, for the running list, the search and
 * the day filter. Schedules are written as plain strings, placed by one of the three placing
 * functions, cut into days by `groupsFrom` or `groupsBefore`, and told back as short text in which
 * the order of the rows counts. The last tests need none of this: they check the progress of a
 * task, the reading of a day and the wording of a time span.
 */
import { expect, test } from 'vitest';

import type { ListedSchedule, RepeatRule, Schedule } from '../api/records';
import { groupsBefore, groupsFrom, type Placed, placeFound, placeListed, placeOnDay, timesOf } from './lists';
import { progressOf } from './tasks';
import { dateText, groupText, readDay, readTime, spanText } from './time';

/**
 * A bare date has ten characters, which is what makes a schedule a full-day one here. The cast
 * leaves out the fields that placing doesn't read.
 */
const schedule = (subject: string, start: string, end: string, repeat: RepeatRule = 'NONE') =>
    ({ subject, timeScope: { start, end }, repeat, isFullDay: start.length === 10 }) as Schedule;

const listed = (pointTime: string, ...rest: Parameters<typeof schedule>): ListedSchedule => ({
    ...schedule(...rest),
    pointTime
});

const all = (placed: Placed[]) => groupsFrom(placed, 100);

/** "05-01: a 开始 10:00, b 09:00 11:00" */
const told = (placed: Placed[], groups = all(placed)) =>
    groups.map(
        ({ day, rows }) =>
            `${dateText(day).slice(5)}: ${rows.map(row => [row.schedule.subject, ...timesOf(row)].join(' ')).join(', ')}`
    );

test('the running list has a row for each day and one heading for it, in the order of time', () => {
    // The place of `c` is a day later than its `timeScope`, as for a repetition: the group comes
    // from `pointTime`, the clock times from `timeScope`.
    const placed = placeListed(
        [
            listed('2024-04-30 10:00:00.001', 'a', '2024-04-30 10:00:00', '2024-05-02 11:00:00'),
            listed('2024-04-30 22:00:00.002', 'b', '2024-04-30 22:00:00', '2024-05-01 01:00:00'),
            listed('2024-05-02 09:00:00.003', 'c', '2024-05-01 09:00:00', '2024-05-01 10:00:00', 'DAY')
        ],
        false
    );

    // On 05-02 `a` shows its end, 11:00, but is sorted by the time of its first place, 10:00, so
    // `c` at 09:00 comes before it.
    expect(told(placed)).toEqual([
        '04-30: a 开始 10:00, b 开始 22:00',
        '05-01: a 全天, b 结束 01:00',
        '05-02: c 09:00 10:00, a 结束 11:00'
    ]);
    expect(groupText(all(placed)[0].day)).toBe('04月 30日, 周二');
});

test('a schedule of millions of days is made as far as it is shown, and only up to where the list is known', () => {
    // `far` covers some 3.5 million days, so making a group for each would stall the test. `near`,
    // the last entry, sets how far an unfinished list is known.
    const schedules = [
        listed('0202-05-01 10:00:00', 'far', '0202-05-01 10:00:00', '9999-12-31 11:00:00'),
        listed('2024-05-02 09:00:00', 'near', '2024-05-02 09:00:00', '2024-05-02 10:00:00')
    ];
    const ended = placeListed(schedules, true);
    const day = readTime('2024-05-02');

    // The end day itself is left out. The search runs backwards from 05-01, yet the groups come
    // out in ascending order.
    expect(told(ended, groupsBefore(ended, 2, day))).toEqual(['04-30: far 全天', '05-01: far 全天']);
    expect(told(ended, groupsFrom(ended, 2, day))).toEqual(['05-02: near 09:00 10:00, far 全天', '05-03: far 全天']);
    // Two days are asked for, but the list hasn't ended, so `far` is cut at 05-02, the day of the
    // last entry.
    expect(groupsFrom(placeListed(schedules, false), 2, day)).toHaveLength(1);
});

test('a search repeats what began before its fixed day, and finds later schedules on their first one', () => {
    const found = (start: string, end: string, repeat: RepeatRule, count = 100) =>
        groupsFrom(placeFound({ repeatSchedules: [schedule('x', start, end, repeat)] }, count), count).map(({ day }) =>
            dateText(day)
        );

    // Each start is counted from the first one, so December returns to the 31st after November's
    // 30th. 01-31 lies behind the fixed day 2015-01-15 but is still made, because the start before
    // it, 12-31, was earlier than that day.
    expect(found('2014-10-31 10:00:00', '2014-10-31 11:00:00', 'MONTH')).toEqual([
        '2014-10-31',
        '2014-11-30',
        '2014-12-31',
        '2015-01-31'
    ]);
    expect(found('2015-01-13 10:00:00', '2015-01-13 11:00:00', 'DAY')).toEqual([
        '2015-01-13',
        '2015-01-14',
        '2015-01-15'
    ]);
    expect(found('2024-05-01 10:00:00', '2024-05-01 11:00:00', 'DAY')).toEqual(['2024-05-01']);
    // The cast lets a rule through that the type doesn't know; `shift` returns the time unmoved,
    // so only the first start remains.
    expect(found('2014-05-01 10:00:00', '2014-05-01 11:00:00', 'HOUR' as RepeatRule)).toEqual(['2014-05-01']);
    // Its hundreds of thousands of days are made as far as they are shown.
    expect(placeFound({ repeatSchedules: [schedule('x', '0202-05-01', '0202-05-01', 'DAY')] }, 3)).toHaveLength(3);
    // Three starts are made, a week apart, but each covers two days, so the first three days shown
    // use only two of them.
    expect(found('0202-05-01', '0202-05-02', 'WEEK', 3)).toEqual(['0202-05-01', '0202-05-02', '0202-05-08']);
    // Found schedules have no place of their own for later days: on 05-03 `trip` stands at
    // midnight and so precedes `early` at 08:00, although it ends at 11:00.
    expect(
        told(
            placeFound(
                {
                    noRepeatSchedules: [
                        schedule('early', '2024-05-03 08:00:00', '2024-05-03 09:00:00'),
                        schedule('trip', '2024-05-01 10:00:00', '2024-05-03 11:00:00')
                    ]
                },
                9
            )
        )
    ).toEqual(['05-01: trip 开始 10:00', '05-02: trip 全天', '05-03: trip 结束 11:00, early 08:00 09:00']);
});

test('the filter shows everything that lies on its day', () => {
    const result = {
        noRepeatSchedules: [
            schedule('trip', '2024-04-30 10:00:00', '2024-05-02 11:00:00'),
            schedule('gone', '2024-04-30 10:00:00', '2024-04-30 11:00:00')
        ],
        repeatSchedules: [schedule('daily', '2024-01-01 09:00:00', '2024-01-01 09:15:00', 'DAY')]
    };

    // `gone` ended the day before and drops out. `trip` is cut to the one day but keeps its full
    // length, which is how its row is known to be a middle one.
    expect(told(placeOnDay(result, readTime('2024-05-01')))).toEqual(['05-01: trip 全天, daily 09:00 09:15']);
    // Without a day each schedule gets one row on its first day: two share 04-30, and `daily`
    // stands on 01-01 without being repeated.
    expect(all(placeOnDay(result))).toHaveLength(2);
});

// Shares are rounded to whole numbers: 1 of 8 is 12.5 and gives 13. Where nobody accepted, the
// result is 0 and not a division by zero.
test.each([
    ['', 0],
    ['a a a', 0],
    ['A a a', 33],
    ['A A a', 67],
    ['A a a a a a a a', 13],
    // Who completed without having accepted counts nowhere.
    ['A a N R', 50],
    ['N', 0]
])('of "%s" (capitals: completed; a: accepted, n: no answer, r: refused) %i%% is done', (members, percentage) => {
    const attitudes = { a: 'ACCEPT', n: 'NEUTRAL', r: 'REFUSE' } as const;

    // Splitting an empty string still gives one empty part; the filter removes it, so that the
    // first row really has no members.
    expect(
        progressOf(
            members
                .split(' ')
                .filter(Boolean)
                .map(member => ({
                    attitude: attitudes[member.toLowerCase() as 'a'],
                    isCompleted: member !== member.toLowerCase()
                }))
        )
    ).toBe(percentage);
});

test('an address may name a day that there is not', () => {
    // 2024 is a leap year, so only the first day is read. The other five give `undefined`, even
    // 0001-01-01, which a calendar does have.
    expect(['2024-02-29', '2024-02-30', '2024-13-01', '0001-01-01', 'x', ''].map(readDay)).toEqual([
        readTime('2024-02-29'),
        ...Array(5).fill(undefined)
    ]);
});

// The list form drops the year. The second date is written only when the span ends on another day.
test.each([
    ['2024-05-01 10:00:00', '2024-05-01 11:00:00', '2024-05-01 10:00至11:00', '05-01 10:00-11:00'],
    ['2024-05-01 23:00:00', '2024-05-02 01:00:00', '2024-05-01 23:00 至 2024-05-02 01:00', '05-01 23:00-05-02 01:00'],
    ['2024-05-01', '2024-05-01', '2024-05-01（全天）', '05-01（全天）'],
    ['2024-05-01', '2024-05-02', '2024-05-01 至 2024-05-02', '05-01 至 05-02']
])('%s to %s is told as "%s", in a list as "%s"', (start, end, whole, inList) => {
    const span = { isFullDay: start.length === 10, timeScope: { start, end } };

    expect([spanText(span), spanText(span, true)]).toEqual([whole, inList]);
});

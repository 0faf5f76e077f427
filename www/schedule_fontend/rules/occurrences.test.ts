/*
 * Checks on which days a schedule occurs, what the calendar lists for a day, and the month
 * arithmetic underneath. Schedules are written as one string, read once by `readSpan`, and then
 * asked about day by day through `markDays` or `entriesOf`, which both rest on the same search for
 * an occurrence. The expected values concentrate on edges: midnight, short months, leap years and
 * the end of a repetition.
 */
import { expect, test } from 'vitest';

import type { RepeatRule, Schedule } from '../api/records';
import { entriesOf, markDays, readSpan } from './occurrences';
import { addMonths, DAY, dateText, dayOfMonth, monthOf, monthStart, readTime } from './time';

const schedule = (span: string, repeat: RepeatRule = 'NONE', more: Partial<Schedule> = {}) => {
    // Without a " - " the schedule ends at the moment it starts.
    const [start, end = start] = span.split(' - ');

    return { type: 'MEETING', createTime: '', timeScope: { start, end }, repeat, ...more } as Schedule;
};

/** The marked days between two days, as "01-30 01-31". */
function marked(given: Schedule, from: string, to: string) {
    const days = [];

    // Both ends are included. A day is a plain number, so adding `DAY` gives the next one, and the
    // same numbers later serve as keys into the marks.
    for (let day = readTime(from); day <= readTime(to); day += DAY) {
        days.push(day);
    }
    const marks = markDays([readSpan(given)], days);

    return days
        .filter(day => marks.get(day)?.meeting)
        .map(day => dateText(day).slice(5))
        .join(' ');
}

// A deadline is exclusive: with 03-10, a daily schedule from 03-07 stops on 03-09. Monthly ones
// skip a month without their day, so the 31st gives 03-31 and 05-31, nothing in February or April.
// The end isn't held to that: 01-30 to 01-31 moved by three months ends on 04-30, the day it
// starts. When February's start is skipped, the search falls back to the earlier occurrence, which
// may still be running, as on 02-27 and 02-28.
test.each<[string, RepeatRule, string | undefined, string, string, string]>([
    ['2024-05-01 22:00:00 - 2024-05-02 02:00:00', 'NONE', undefined, '2024-04-29', '2024-05-04', '05-01 05-02'],
    ['2024-05-01 22:00:00 - 2024-05-02 00:00:00', 'NONE', undefined, '2024-04-29', '2024-05-04', '05-01 05-02'],
    ['2023-12-31 - 2024-01-02', 'NONE', undefined, '2023-12-30', '2024-01-04', '12-31 01-01 01-02'],
    // A repeat end that was left behind hides neither a single schedule nor the first occurrence.
    ['2024-03-10 09:00:00', 'NONE', '2024-03-01', '2024-03-08', '2024-03-12', '03-10'],
    ['2024-03-10 09:00:00', 'DAY', '2024-03-10', '2024-03-08', '2024-03-12', '03-10'],
    ['2024-03-10 22:00:00 - 2024-03-11 02:00:00', 'DAY', '2024-03-11', '2024-03-08', '2024-03-13', '03-10 03-11'],
    ['2024-03-07 09:00:00', 'DAY', '2024-03-10', '2024-03-06', '2024-03-12', '03-07 03-08 03-09'],
    [
        '2024-02-27 23:00:00 - 2024-02-28 01:00:00',
        'DAY',
        undefined,
        '2024-02-26',
        '2024-03-01',
        '02-27 02-28 02-29 03-01'
    ],
    ['2023-12-28 - 2023-12-29', 'WEEK', undefined, '2024-01-01', '2024-01-13', '01-04 01-05 01-11 01-12'],
    ['2024-01-31 10:00:00', 'MONTH', undefined, '2024-02-01', '2024-05-31', '03-31 05-31'],
    ['2023-01-29 10:00:00', 'MONTH', undefined, '2023-02-01', '2023-03-31', '03-29'],
    ['2024-01-31 10:00:00 - 2024-02-28 09:00:00', 'MONTH', undefined, '2024-02-27', '2024-03-01', '02-27 02-28'],
    ['2024-01-30 - 2024-01-31', 'MONTH', '8888-12-12T00:00:00.000Z', '2024-04-01', '2024-04-30', '04-30'],
    ['2024-02-29', 'YEAR', undefined, '2024-03-01', '2028-12-31', '02-29'],
    ['2023-12-31 23:00:00 - 2024-01-01 01:00:00', 'YEAR', undefined, '2024-12-30', '2025-01-02', '12-31 01-01'],
    ['2024-05-10 09:00:00', 'YEAR', undefined, '2023-05-01', '2023-05-31', '']
])('%s %s until %s, seen from %s to %s', (span, repeat, deadline, from, to, days) => {
    expect(marked(schedule(span, repeat, { deadline }), from, to)).toBe(days);
});

test('a day lists what fills it first, then by time, with the times that it sees', () => {
    // Full-day entries are told by their creation time, since their clock times are alike and
    // couldn't show how ties are ordered.
    const listed = (day: string, ...schedules: Schedule[]) =>
        entriesOf(schedules.map(readSpan), readTime(day)).map(entry =>
            entry.fullDay ? `all day ${entry.schedule.createTime}`.trim() : `${entry.startTime}-${entry.endTime}`
        );
    const long = schedule('2024-01-30 10:00:00 - 2024-02-02 11:00:00');
    // Lasts four hours. Under 24 hours a schedule keeps its real times on both days it touches;
    // from 24 hours on, they are cut at midnight.
    const night = schedule('2024-01-31 22:00:00 - 2024-02-01 02:00:00');
    const early = schedule('2024-01-01 08:15:00 - 2024-01-01 08:30:00', 'DAY');
    const whole = (createTime: string) => schedule('2024-01-31 - 2024-02-01', 'NONE', { isFullDay: true, createTime });

    expect(listed('2024-01-30', long, early)).toEqual(['08:15-08:30', '10:00-24:00']);
    // The two full-day schedules are given in the wrong order on purpose: both start at 00:00, so
    // `createTime` decides.
    expect(listed('2024-01-31', night, whole('2'), early, whole('1'))).toEqual([
        'all day 1',
        'all day 2',
        '08:15-08:30',
        '22:00-02:00'
    ]);
    // `long` isn't marked as full-day, but 02-01 lies strictly between its first and last day, so
    // it fills the day and moves to the top.
    expect(listed('2024-02-01', long, night)).toEqual(['all day', '22:00-02:00']);
    expect(listed('2024-02-02', long)).toEqual(['00:00-11:00']);
});

test('months are counted across years and keep the day where they have it', () => {
    const moved = (day: string, months: number) => dateText(addMonths(readTime(day), months));

    // The day is cut to the length of the target month: 01-31 becomes 02-29 in 2024 but 02-28 in
    // 2023.
    expect([moved('2024-01-31', 1), moved('2023-01-31', 1), moved('2024-12-31', 2), moved('2024-01-15', -1)]).toEqual([
        '2024-02-29',
        '2023-02-28',
        '2025-02-28',
        '2023-12-15'
    ]);
    // Month numbers run on across years, so adding 1 to December gives January of the next year
    // without special handling.
    expect(dateText(monthStart(monthOf(readTime('2024-12-31 23:59:59')) + 1))).toBe('2025-01-01');
    expect(dayOfMonth(readTime('2024-12-31 23:59:59'))).toBe(31);
});

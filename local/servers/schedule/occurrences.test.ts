/*
 * Checks the calculation of repeated times, with wall-clock texts going in and month-day texts
 * coming out. A small builder turns "start to end" into the record that startsAfter, startsBefore
 * and covers read, and the tables run through the cases.
 */
import { expect, test } from 'vitest';

import { covers, startsAfter, startsBefore } from './occurrences';
import { timeText, wallTime } from './time';

const schedule = (scope: string, repeat = 'NONE', deadline = '8888-12-12') => {
    const [start, end] = scope.split(' to ');

    return { timeScope: { start, end }, repeat: repeat as 'NONE', deadline };
};

// Both bounds are strict: from 03-03 08:00 on, the daily row gives 03-04 as next and 03-02 as
// last, not 03-03 itself. The first row leaves out February, April and June, which have no 31st.
test.each([
    ['2026-01-31 10:00 to 2026-01-31 11:00', 'MONTH', '2026-02-01', '03-31 05-31 07-31', '01-31'],
    ['2024-02-29 to 2024-02-29', 'YEAR', '2026-01-01', '02-29 02-29 02-29', '02-29'],
    ['2026-03-01 08:00 to 2026-03-01 09:00', 'DAY', '2026-03-03 08:00', '03-04 03-05 03-06', '03-02 03-01'],
    ['2026-03-01 08:00 to 2026-03-01 09:00', 'WEEK', '2026-02-01', '03-01 03-08 03-15', ''],
    ['2026-03-01 to 2026-03-01', 'NONE', '2026-02-01', '03-01', ''],
    ['2016-05-10 to 2016-05-10', 'MONTH', '2026-05-10', '06-10 07-10 08-10', '04-10 03-10 02-10']
])('%s, each %s, from %s on', (scope, repeat, from, after, before) => {
    const days = (starts: number[]) => starts.map(start => timeText(start).slice(5, 10)).join(' ');

    expect(days(startsAfter(schedule(scope, repeat), wallTime(from), 3))).toBe(after);
    expect(days(startsBefore(schedule(scope, repeat), wallTime(from), 3))).toBe(before);
});

test('repeating ends before its last day, but the first time always counts', () => {
    const daily = schedule('2026-03-08 to 2026-03-08', 'DAY', '2026-03-10');

    // The 8th and the 9th count, the 10th no longer; asking for nine shows that the deadline ends
    // the list, not the size.
    expect(startsAfter(daily, wallTime('2026-03-01'), 9)).toHaveLength(2);
    expect(startsAfter({ ...daily, deadline: '2026-03-08' }, wallTime('2026-03-01'), 9)).toHaveLength(1);
});

// The weekly row needs an occurrence from the day before: February 6 at 22:00 plus four hours
// reaches 02:00 on the 7th.
test.each([
    ['2026-01-30 22:00 to 2026-01-31 02:00', 'NONE', '2026-01-31', true],
    ['2026-01-30 22:00 to 2026-01-31 02:00', 'NONE', '2026-02-01', false],
    ['2026-01-30 to 2026-02-02', 'NONE', '2026-02-02', true],
    ['2026-01-30 22:00 to 2026-01-31 02:00', 'WEEK', '2026-02-07', true],
    ['2026-01-31 to 2026-01-31', 'MONTH', '2026-02-28', false],
    ['2026-01-31 to 2026-01-31', 'MONTH', '2026-01-30', false]
])('%s, each %s, on %s: %s', (scope, repeat, day, expected) => {
    expect(covers(schedule(scope, repeat), wallTime(day))).toBe(expected);
});

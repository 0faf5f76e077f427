import type { Schedule } from './records';
import { DAY, dayOf, type WallTime, wallTime } from './time';

type Repeating = Pick<Schedule, 'timeScope' | 'repeat' | 'deadline'>;

const NEVER = Number.POSITIVE_INFINITY;
const SHORTEST = { NONE: NEVER, DAY, WEEK: 7 * DAY, MONTH: 28 * DAY, YEAR: 365 * DAY };
const LONGEST = { NONE: NEVER, DAY, WEEK: 7 * DAY, MONTH: 31 * DAY, YEAR: 366 * DAY };

/** What repeats on February 29 leaves out up to seven years. */
const LONGEST_GAP = 7;

/**
 * When occurrence `index` starts. Nothing where the month has no such day: what repeats on the 31st leaves out the
 * short months.
 */
function startOf({ timeScope, repeat }: Repeating, index: number): WallTime | undefined {
    const first = wallTime(timeScope.start);

    if (repeat === 'DAY' || repeat === 'WEEK') {
        return first + index * LONGEST[repeat];
    }
    if (repeat === 'NONE') {
        return index === 0 ? first : undefined;
    }
    const date = new Date(first);
    const day = date.getUTCDate();

    date.setUTCMonth(date.getUTCMonth() + index * (repeat === 'YEAR' ? 12 : 1));

    return date.getUTCDate() === day ? date.getTime() : undefined;
}

/** The first occurrence always counts; a repetition only before the day on which the repeating ends. */
const isWithin = ({ deadline }: Repeating, index: number, start: WallTime) =>
    index === 0 || dayOf(start) < dayOf(wallTime(deadline));

/** The starts of the first `size` occurrences after `time`. */
export function startsAfter(schedule: Repeating, time: WallTime, size: number) {
    const starts: WallTime[] = [];
    const since = time - wallTime(schedule.timeScope.start);
    let gap = 0;

    for (let index = Math.max(0, Math.floor(since / LONGEST[schedule.repeat])); starts.length < size; index++) {
        const start = startOf(schedule, index);

        gap = start === undefined ? gap + 1 : 0;
        if (gap > LONGEST_GAP || (start !== undefined && !isWithin(schedule, index, start))) {
            break;
        }
        if (start !== undefined && start > time) {
            starts.push(start);
        }
    }

    return starts;
}

/** The starts of the last `size` occurrences before `time`, latest first. */
export function startsBefore(schedule: Repeating, time: WallTime, size: number) {
    const starts: WallTime[] = [];
    const since = time - wallTime(schedule.timeScope.start);

    for (let index = Math.ceil(since / SHORTEST[schedule.repeat]); index >= 0 && starts.length < size; index--) {
        const start = startOf(schedule, index);

        if (start !== undefined && start < time && isWithin(schedule, index, start)) {
            starts.push(start);
        }
    }

    return starts;
}

/** Whether an occurrence lies on the day, be it one that began earlier. */
export function covers(schedule: Repeating, day: WallTime) {
    const length = wallTime(schedule.timeScope.end) - wallTime(schedule.timeScope.start);

    return startsBefore(schedule, day + DAY, 1).some(start => start + length >= day);
}

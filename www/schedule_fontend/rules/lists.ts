import type { ListedSchedule, QueryResult, Schedule } from '../api/records';
import { occurrenceOn, readSpan, shift } from './occurrences';
import { clockText, DAY, dayOf, readTime, type WallTime } from './time';

/** One row of a list: a schedule that runs over several days has one for each of them. */
export interface Row {
    schedule: Schedule;
    /** Where it stands in the list. */
    at: WallTime;
    part: 'whole' | 'first' | 'middle' | 'last';
}

export interface DayGroup {
    day: WallTime;
    rows: Row[];
}

/** One occurrence of a schedule in a list. */
export interface Placed {
    schedule: Schedule;
    /** Where its first row stands. Those of its later days stand at the time `laterAt` of their day. */
    at: WallTime;
    laterAt: number;
    /** So many days after the first one it ends. */
    days: number;
    /** Of its days, the list shows these. */
    from: WallTime;
    until: WallTime;
}

/** The search repeats schedules up to here and no further; those that begin later are found on their first day. */
const REPEATED_UNTIL = readTime('2015-01-15');

const daysBetween = (start: WallTime, end: WallTime) => Math.max(0, (dayOf(end) - dayOf(start)) / DAY);

function place(schedule: Schedule, at: WallTime, laterAt = 0): Placed {
    const days = daysBetween(readTime(schedule.timeScope.start), readTime(schedule.timeScope.end));

    return { schedule, at, laterAt, days, from: dayOf(at), until: dayOf(at) + days * DAY };
}

function rowOn({ schedule, at, laterAt, days }: Placed, day: WallTime): Row {
    const number = daysBetween(at, day);

    return {
        schedule,
        at: number ? day + laterAt : at,
        part: days === 0 ? 'whole' : number === 0 ? 'first' : number === days ? 'last' : 'middle'
    };
}

function groupOn(placed: Placed[], day: WallTime): DayGroup {
    const rows = placed.filter(({ from, until }) => from <= day && day <= until).map(each => rowOn(each, day));

    return { day, rows: rows.sort((one, other) => one.at - other.at) };
}

/** The first day with rows that isn't before `day`, or an infinite one. */
const nextDay = (placed: Placed[], day: WallTime) =>
    placed.reduce(
        (next, { from, until }) => (until < day ? next : Math.min(next, Math.max(from, day))),
        Number.POSITIVE_INFINITY
    );

/** The last day with rows that isn't after `day`, or an infinite one. */
const previousDay = (placed: Placed[], day: WallTime) =>
    placed.reduce(
        (last, { from, until }) => (from > day ? last : Math.max(last, Math.min(until, day))),
        Number.NEGATIVE_INFINITY
    );

/** The next days that have rows, from one on. A schedule may have millions, so a list makes only those that it shows. */
export function groupsFrom(placed: Placed[], count: number, start = Number.NEGATIVE_INFINITY) {
    const groups: DayGroup[] = [];

    for (let day = nextDay(placed, start); day < Infinity && groups.length < count; day = nextDay(placed, day + DAY)) {
        groups.push(groupOn(placed, day));
    }

    return groups;
}

/** The last days that have rows before one. */
export function groupsBefore(placed: Placed[], count: number, end: WallTime) {
    const groups: DayGroup[] = [];

    for (
        let day = previousDay(placed, end - DAY);
        day > -Infinity && groups.length < count;
        day = previousDay(placed, day - DAY)
    ) {
        groups.unshift(groupOn(placed, day));
    }

    return groups;
}

/** The running list: the server tells each occurrence with its place. What comes behind the last one isn't known yet. */
export function placeListed(schedules: ListedSchedule[], ended: boolean): Placed[] {
    const known = ended || !schedules.length ? Infinity : dayOf(readTime(schedules[schedules.length - 1].pointTime));

    return schedules.map(schedule => {
        const at = readTime(schedule.pointTime);
        const placed = place(schedule, at, at - dayOf(at));

        return { ...placed, until: Math.min(placed.until, known) };
    });
}

/**
 * What a search found, as far as so many first days show it: what repeats begins on another day each time. The later days of
 * a schedule stand before the times of their day.
 */
export function placeFound(
    { noRepeatSchedules = [], repeatSchedules = [] }: Partial<QueryResult>,
    count: number
): Placed[] {
    const repeated = repeatSchedules.flatMap(schedule => {
        const start = readTime(schedule.timeScope.start);
        const starts = [start];
        // An unknown rule moves nothing, and would do so for ever.
        const repeats = shift(start, schedule.repeat, 1) > start;

        while (repeats && starts.length < count && starts[starts.length - 1] < REPEATED_UNTIL) {
            starts.push(shift(start, schedule.repeat, starts.length));
        }

        return starts.map(at => place(schedule, at));
    });

    return [...noRepeatSchedules.map(schedule => place(schedule, readTime(schedule.timeScope.start))), ...repeated];
}

/** What the filter found for one day. Without a day everything stands where it begins. */
export function placeOnDay({ noRepeatSchedules = [], repeatSchedules = [] }: Partial<QueryResult>, day?: WallTime) {
    return [...noRepeatSchedules, ...repeatSchedules].flatMap((schedule): Placed[] => {
        const dated = readSpan(schedule);

        if (day === undefined) {
            return [{ ...place(schedule, dated.start), days: 0, until: dayOf(dated.start) }];
        }
        const occurrence = occurrenceOn(dated, day);

        return occurrence ? [{ ...place(schedule, occurrence.start), from: day, until: day }] : [];
    });
}

/** The time column of a row, in one or two lines. */
export function timesOf({ schedule: { isFullDay, timeScope }, part }: Row): string[] {
    if (isFullDay || part === 'middle') {
        return ['全天'];
    }
    const start = clockText(readTime(timeScope.start));
    const end = clockText(readTime(timeScope.end));

    return { first: ['开始', start], last: ['结束', end], whole: [start, end] }[part];
}

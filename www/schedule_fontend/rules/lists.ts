import type { ListedSchedule, QueryResult, Schedule } from '../api/records';
import { occurrenceOn, readSpan, shift } from './occurrences';
import { clockText, DAY, dayOf, readTime, type WallTime } from './time';

/** One row of a list: a schedule that runs over several days has one for each of them. */
export interface Row<S extends Schedule = Schedule> {
    schedule: S;
    /** Where it stands in the list. */
    at: WallTime;
    part: 'whole' | 'first' | 'middle' | 'last';
}

export interface DayGroup<S extends Schedule = Schedule> {
    day: WallTime;
    rows: Row<S>[];
}

/** The search repeats schedules up to here and no further; those that begin later are found on their first day. */
const REPEATED_UNTIL = readTime('2015-01-15');

function partOf(day: number, days: number): Row['part'] {
    return days === 0 ? 'whole' : day === 0 ? 'first' : day === days ? 'last' : 'middle';
}

/** The rows of one occurrence that stands at `at`; `later` says where the rows of its further days stand. */
function splitDays<S extends Schedule>(schedule: S, at: WallTime, later: (day: number) => WallTime): Row<S>[] {
    const { start, end } = schedule.timeScope;
    const days = Math.max(0, (dayOf(readTime(end)) - dayOf(readTime(start))) / DAY);

    return Array.from({ length: days + 1 }, (_, day) => ({
        schedule,
        at: day ? later(day) : at,
        part: partOf(day, days)
    }));
}

function groupByDay<S extends Schedule>(rows: Row<S>[]): DayGroup<S>[] {
    const groups: DayGroup<S>[] = [];

    for (const row of [...rows].sort((one, other) => one.at - other.at)) {
        const day = dayOf(row.at);
        const last = groups[groups.length - 1];

        if (last?.day === day) {
            last.rows.push(row);
        } else {
            groups.push({ day, rows: [row] });
        }
    }

    return groups;
}

/** The running list: the server tells each occurrence with its place. */
export const groupListed = (schedules: ListedSchedule[]) =>
    groupByDay(
        schedules.flatMap(schedule => {
            const at = readTime(schedule.pointTime);

            return splitDays(schedule, at, day => at + day * DAY);
        })
    );

/** What a search found. The later days of a schedule stand before the times of their day. */
export function groupFound({ noRepeatSchedules = [], repeatSchedules = [] }: Partial<QueryResult>) {
    const repeated = repeatSchedules.flatMap(schedule => {
        const start = readTime(schedule.timeScope.start);
        const starts = [start];
        // An unknown rule moves nothing, and would do so for ever.
        const repeats = shift(start, schedule.repeat, 1) > start;

        while (repeats && starts[starts.length - 1] < REPEATED_UNTIL) {
            starts.push(shift(start, schedule.repeat, starts.length));
        }

        return starts.flatMap(at => splitDays(schedule, at, day => dayOf(at) + day * DAY));
    });
    const single = noRepeatSchedules.flatMap(schedule => {
        const at = readTime(schedule.timeScope.start);

        return splitDays(schedule, at, day => dayOf(at) + day * DAY);
    });

    return groupByDay([...single, ...repeated]);
}

/** What the filter found for one day. Without a day everything stands where it begins. */
export function groupOfDay({ noRepeatSchedules = [], repeatSchedules = [] }: Partial<QueryResult>, day?: WallTime) {
    const rows = [...noRepeatSchedules, ...repeatSchedules].map((schedule): Row | undefined => {
        const dated = readSpan(schedule);

        if (day === undefined) {
            return { schedule, at: dated.start, part: 'whole' };
        }
        const occurrence = occurrenceOn(dated, day);

        return (
            occurrence && {
                schedule,
                at: Math.max(occurrence.start, day),
                part: partOf(
                    (day - dayOf(occurrence.start)) / DAY,
                    (dayOf(occurrence.end) - dayOf(occurrence.start)) / DAY
                )
            }
        );
    });

    return groupByDay(rows.filter((row): row is Row => row !== undefined));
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

import type { RepeatRule, Schedule } from '../api/records';
import { addMonths, clockText, DAY, dayOf, dayOfMonth, monthOf, readTime, type WallTime } from './time';

interface Occurrence {
    start: WallTime;
    end: WallTime;
}

/** A schedule with its times read, since a month asks for them thousands of times. */
export interface Dated extends Occurrence {
    schedule: Schedule;
    repeat: RepeatRule;
    /** Repetitions come before this day. */
    deadline: WallTime;
}

export function readSpan(schedule: Schedule): Dated {
    const { timeScope, repeat, deadline } = schedule;

    return {
        schedule,
        repeat,
        start: readTime(timeScope.start),
        end: readTime(timeScope.end),
        deadline: deadline ? dayOf(readTime(deadline)) : Number.POSITIVE_INFINITY
    };
}

/** Moves a time by so many periods of the rule; a month without such a day gives its last one. */
export function shift(time: WallTime, repeat: RepeatRule, count: number): WallTime {
    switch (repeat) {
        case 'DAY':
            return time + count * DAY;
        case 'WEEK':
            return time + count * 7 * DAY;
        case 'MONTH':
            return addMonths(time, count);
        case 'YEAR':
            return addMonths(time, count * 12);
        default:
            return time;
    }
}

/** The number of the last repetition that starts before `time`, negative when there is none yet. */
function lastBefore({ start, repeat }: Dated, time: WallTime) {
    if (repeat === 'NONE') {
        return start < time ? 0 : -1;
    }
    const months = monthOf(time) - monthOf(start);
    const guess = {
        DAY: Math.floor((time - start) / DAY),
        WEEK: Math.floor((time - start) / (7 * DAY)),
        MONTH: months,
        YEAR: Math.floor(months / 12)
    }[repeat];

    return shift(start, repeat, guess) < time ? guess : guess - 1;
}

/** The occurrence that lies on the day, be it one that began earlier. One that ends at midnight still touches the day. */
export function occurrenceOn(dated: Dated, day: WallTime): Occurrence | undefined {
    const { start: first, end, repeat, deadline } = dated;
    const last = lastBefore(dated, day + DAY);

    // The first occurrence stands, wherever the repeating ends.
    for (let number = day < deadline ? last : Math.min(last, 0); number >= 0; number--) {
        const start = shift(first, repeat, number);

        // What repeats on the 31st leaves out the short months.
        if (!(repeat === 'MONTH' || repeat === 'YEAR') || dayOfMonth(start) === dayOfMonth(first)) {
            const occurrence = { start, end: shift(end, repeat, number) };

            return occurrence.end >= day ? occurrence : undefined;
        }
    }
}

export interface Marks {
    meeting: boolean;
    task: boolean;
}

/** Which of the days have a meeting, and which a task. */
export function markDays(schedules: Dated[], days: WallTime[]): Map<WallTime, Marks> {
    return new Map(
        days.map(day => {
            const on = (isTask: boolean) =>
                schedules.some(dated => (dated.schedule.type !== 'MEETING') === isTask && occurrenceOn(dated, day));

            return [day, { meeting: on(false), task: on(true) }];
        })
    );
}

export interface DayEntry {
    schedule: Schedule;
    /** Fills the whole day. */
    fullDay: boolean;
    startTime: string;
    endTime: string;
}

function timesOn({ start, end }: Occurrence, day: WallTime, isFullDay: boolean): Omit<DayEntry, 'schedule'> {
    const long = end - start >= DAY;
    const startTime = long && day > dayOf(start) ? '00:00' : clockText(start);
    const endTime = long && day < dayOf(end) ? '24:00' : clockText(end);
    const fullDay = isFullDay || (long && day > dayOf(start) && day < dayOf(end));

    return fullDay ? { fullDay, startTime: '00:00', endTime: '24:00' } : { fullDay, startTime, endTime };
}

const compare = (one: string, other: string) => (one < other ? -1 : one > other ? 1 : 0);

/** What the calendar lists for a day: first what fills it, then by time. */
export function entriesOf(schedules: Dated[], day: WallTime): DayEntry[] {
    const entries: DayEntry[] = [];

    for (const dated of schedules) {
        const occurrence = occurrenceOn(dated, day);

        if (occurrence) {
            entries.push({ schedule: dated.schedule, ...timesOn(occurrence, day, dated.schedule.isFullDay) });
        }
    }

    return entries.sort(
        (one, other) =>
            Number(other.fullDay) - Number(one.fullDay) ||
            compare(one.startTime, other.startTime) ||
            compare(one.schedule.createTime, other.schedule.createTime)
    );
}

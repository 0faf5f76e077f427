/*
 * Turns loosely typed request fields into checked values, or throws a Refusal with a code of
 * ScheduleError. required and allowed differ only in that code, and as assertions they also narrow
 * types for the lines after them. contentOf checks the content of a schedule, for a new one as for
 * a merged update; reminders are checked apart, since each attendee has an own one.
 */
import { Refusal, text } from '../answer';
import { wallTime } from './time';

export const ScheduleError = {
    LOGIN_TIMED_OUT: 'err00104',
    NOT_AUTHENTICATED: 'err00105',
    /** What was sent can't be a schedule, an answer or a comment. */
    BAD_REQUEST: 'err00106',
    NOT_ALLOWED: 'err00107',
    SCHEDULE_GONE: 'err00111',
    COMMENT_GONE: 'err00112'
} as const;

const NO_END = '8888-12-12';
const REMINDERS = { timed: [-1, 0, 15, 30, 60, 120, 1440], fullDay: [-1, 0, 1440, 2880] };

export type Fields = Record<string, unknown>;

/** Refuses what makes no sense. */
export function required(fine: boolean, message: string): asserts fine {
    if (!fine) {
        throw new Refusal(ScheduleError.BAD_REQUEST, message);
    }
}

/** Refuses what the user has no right to. */
export function allowed(fine: boolean, message: string): asserts fine {
    if (!fine) {
        throw new Refusal(ScheduleError.NOT_ALLOWED, message);
    }
}

export function oneOf<T extends string>(value: unknown, values: readonly T[], name: string): T {
    required(values.includes(value as T), `"${name}" is one of ${values.join(', ')}.`);

    return value as T;
}

export const isReminder = (minutes: number, isFullDay: boolean) =>
    REMINDERS[isFullDay ? 'fullDay' : 'timed'].includes(minutes);

/** Minutes, which may arrive as text. */
export function reminder(value: unknown, isFullDay: boolean) {
    // '15' becomes 15. Text that is no number becomes NaN, which is in neither list and so is
    // refused.
    const minutes = value === undefined || value === '' ? -1 : Number(value);

    required(isReminder(minutes, isFullDay), 'There is no such reminder.');

    return minutes;
}

/** What the sponsor may change at any time. */
export function contentOf(fields: Fields) {
    const { start, end } = (fields.timeScope ?? {}) as Fields;
    const isFullDay = fields.isFullDay === true;
    const repeat = oneOf(fields.repeat, ['NONE', 'DAY', 'WEEK', 'MONTH', 'YEAR'] as const, 'repeat');
    // Keeps the day alone; without a deadline NO_END stands in, so the comparison below needs no
    // case of its own.
    const deadline = text(fields.deadline).slice(0, 10) || NO_END;

    required(text(fields.subject).trim() !== '', 'A schedule needs a subject.');
    // Start and end may be equal; a NaN from wallTime fails.
    required(wallTime(start) <= wallTime(end), 'A schedule ends after its start.');
    // Days are compared, not times: a start at 09:00 on the deadline's own day passes.
    required(
        wallTime(deadline) >= wallTime(text(start).slice(0, 10)) || repeat === 'NONE',
        'The repeating ends after the start.'
    );

    return {
        subject: text(fields.subject).trim(),
        location: text(fields.location),
        remark: text(fields.remark),
        isFullDay,
        timeScope: { start: text(start), end: text(end) },
        repeat,
        deadline
    };
}

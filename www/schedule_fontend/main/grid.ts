import { DAY, monthStart, type WallTime } from '../rules/time';

/** The days that the grid of a month shows: six weeks from Sunday to Saturday. */
export function daysOfGrid(month: number): WallTime[] {
    const first = monthStart(month);
    const sunday = first - new Date(first).getUTCDay() * DAY;

    return Array.from({ length: 42 }, (_, at) => sunday + at * DAY);
}

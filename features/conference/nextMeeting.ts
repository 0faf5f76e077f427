import { getURLWithoutParamsNormalized } from '../base/util/uri';
import type { CalendarEntry } from '../calendar-sync/types';

/** How long before its start a meeting is announced. */
const AHEAD = 5 * 60 * 1000;

export const comparableAddress = (url?: string | URL): string => {
    try {
        return url ? getURLWithoutParamsNormalized(new URL(url)) : '';
    } catch {
        return '';
    }
};

/** The other meeting that the user should be told of: one that runs now goes before one that is about to start. */
export function findNextMeeting(
    events: readonly CalendarEntry[],
    current: string,
    now: number
): CalendarEntry | undefined {
    const others = events.filter(({ url }) => url && comparableAddress(url) !== current);

    return (
        others.findLast(({ endDate, startDate }) => startDate < now && endDate > now) ??
        others.find(({ startDate }) => startDate > now && startDate < now + AHEAD)
    );
}

/**
 * Times as the clock on the wall shows them, in milliseconds as if the wall were in Greenwich. So a day always has 24
 * hours, and no time zone comes between what a page sends and what it gets back.
 */
export type WallTime = number;

export const DAY = 86400_000;

const FORM = /^(\d{4})-(\d\d)-(\d\d)(?:[ T](\d\d):(\d\d)(?::(\d\d)(?:\.(\d{3}))?)?)?$/;

/** Reads "YYYY-MM-DD", alone or with a time. Not a number for everything else, such as February 30. */
export function wallTime(text: unknown): WallTime {
    const parts = typeof text === 'string' ? FORM.exec(text) : null;

    if (!parts) {
        return Number.NaN;
    }
    const [year, month, day, hour = 0, minute = 0, second = 0, millisecond = 0] = parts
        .slice(1)
        .map(part => Number(part ?? 0));
    const time = Date.UTC(year, month - 1, day, hour, minute, second, millisecond);
    const exists = new Date(time).getUTCDate() === day && hour < 24 && minute < 60 && second < 60;

    return exists ? time : Number.NaN;
}

export const dayOf = (time: WallTime) => Math.floor(time / DAY) * DAY;

export const dateText = (time: WallTime) => new Date(time).toISOString().slice(0, 10);

export const timeText = (time: WallTime) => new Date(time).toISOString().slice(0, 19).replace('T', ' ');

export function now(): WallTime {
    const date = new Date();

    return date.getTime() - date.getTimezoneOffset() * 60_000;
}

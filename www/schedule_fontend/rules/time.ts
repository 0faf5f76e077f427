/**
 * Times as the clock on the wall shows them, in milliseconds as if the wall were in Greenwich. So a day always has 24
 * hours, and the change to summer time moves no schedule.
 */
export type WallTime = number;

export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

const FORM = /^(\d{4})-(\d\d)-(\d\d)(?:[ T](\d\d):(\d\d)(?::(\d\d)(?:\.\d+)?)?)?$/;

const fromDate = (date: Date): WallTime => date.getTime() - date.getTimezoneOffset() * MINUTE;

export const now = () => fromDate(new Date());

/** Reads "YYYY-MM-DD", alone or with a time. Only a text with a time zone is turned into local time. */
export function readTime(text: string): WallTime {
    const parts = FORM.exec(text);

    if (!parts) {
        return fromDate(new Date(text));
    }
    const [year, month, day, hour, minute, second] = parts.slice(1).map(part => Number(part ?? 0));

    return Date.UTC(year, month - 1, day, hour, minute, second);
}

export const dayOf = (time: WallTime): WallTime => Math.floor(time / DAY) * DAY;
export const today = () => dayOf(now());

/** A month by one number, so that months can be counted across years. */
export function monthOf(time: WallTime) {
    const date = new Date(time);

    return date.getUTCFullYear() * 12 + date.getUTCMonth();
}

export const monthStart = (month: number): WallTime => Date.UTC(Math.floor(month / 12), month % 12);
export const dayOfMonth = (time: WallTime) => new Date(time).getUTCDate();

/** Keeps the day of the month, or takes the last day of a shorter one. */
export function addMonths(time: WallTime, count: number): WallTime {
    const month = monthOf(time) + count;
    const length = dayOfMonth(monthStart(month + 1) - DAY);

    return monthStart(month) + (Math.min(dayOfMonth(time), length) - 1) * DAY + (time - dayOf(time));
}

const WEEKDAYS = ['日', '一', '二', '三', '四', '五', '六'];
const MONTHS = ['一', '二', '三', '四', '五', '六', '七', '八', '九', '十', '十一', '十二'];

const weekday = (time: WallTime) => WEEKDAYS[new Date(time).getUTCDay()];
const part = (time: WallTime, from: number, to: number) => new Date(time).toISOString().slice(from, to);

/** "2015-01-05" */
export const dateText = (time: WallTime) => part(time, 0, 10);
/** "09:30" */
export const clockText = (time: WallTime) => part(time, 11, 16);
/** "2015-01-05 09:30" */
export const dateTimeText = (time: WallTime) => `${dateText(time)} ${clockText(time)}`;
/** "01月05日" */
export const monthDayText = (time: WallTime) => `${part(time, 5, 7)}月${part(time, 8, 10)}日`;
/** "01月 05日, 周一" */
export const groupText = (time: WallTime) => `${part(time, 5, 7)}月 ${part(time, 8, 10)}日, 周${weekday(time)}`;
/** "2015年1月5日" */
export function longText(time: WallTime) {
    const date = new Date(time);

    return `${date.getUTCFullYear()}年${date.getUTCMonth() + 1}月${date.getUTCDate()}日`;
}
/** "2015年1月5日 星期一" */
export const longDayText = (time: WallTime) => `${longText(time)} 星期${weekday(time)}`;
/** "2015 • 一月" */
export const monthText = (month: number) => `${Math.floor(month / 12)} • ${MONTHS[month % 12]}月`;

/** The day that an address names, if there is such a one. */
export function readDay(text = ''): WallTime | undefined {
    const day = dayOf(readTime(text));

    return day && dateText(day) === text.slice(0, 10) ? day : undefined;
}

interface Span {
    isFullDay: boolean;
    timeScope: { start: string; end: string };
}

/** "2015-01-05 09:30至10:30", in a list "01-05 09:30-10:30" */
export function spanText({ isFullDay, timeScope }: Span, inList = false) {
    const [start, end] = [readTime(timeScope.start), readTime(timeScope.end)];
    const isOneDay = dayOf(start) === dayOf(end);
    const day = (time: WallTime) => dateText(time).slice(inList ? 5 : 0);
    const moment = (time: WallTime) => `${day(time)} ${clockText(time)}`;

    if (isFullDay) {
        return isOneDay ? `${day(start)}（全天）` : `${day(start)} 至 ${day(end)}`;
    }
    const between = inList ? '-' : isOneDay ? '至' : ' 至 ';

    return moment(start) + between + (isOneDay ? clockText(end) : moment(end));
}

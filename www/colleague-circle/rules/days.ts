import { dateText } from '../../foundation/phrases/dates';
import type { CircleTopic } from '../api/records';
import { t } from '../phrases';

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sept', 'Oct', 'Nov', 'Dec'];

export interface AlbumDayGroup {
    /** A day of the user's own calendar, as "2026-5-20". */
    key: string;
    isToday: boolean;
    /** "05" and "May", or nothing for today. */
    number: string;
    month: string;
    topics: string[];
}

function dayOf(date: Date, now: Date): AlbumDayGroup {
    const month = date.getMonth();
    const keyOf = (time: Date) => [time.getFullYear(), time.getMonth(), time.getDate()].join('-');

    return {
        key: keyOf(date),
        isToday: keyOf(date) === keyOf(now),
        number: dateText(date, 'DD'),
        month: t.locale() === 'en' ? MONTHS[month] : `${month + 1}月`,
        topics: []
    };
}

/** The posts by day, in their own order. With `withToday` the list begins with today even if there is none. */
export function byDay(topics: Pick<CircleTopic, '_id' | 'date'>[], withToday = false, now = new Date()) {
    const days = withToday ? [dayOf(now, now)] : [];

    for (const { _id, date } of topics) {
        const day = dayOf(new Date(date), now);

        if (days[days.length - 1]?.key !== day.key) {
            days.push(day);
        }
        days[days.length - 1].topics.push(_id);
    }

    return days;
}

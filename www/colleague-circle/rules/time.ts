/*
 * Turns a post's date into words for the reader, either as the time gone by or as a point in time.
 * Both take the present as a parameter with a default, and give an empty text for a date that
 * can't be parsed.
 */
import { dateText } from '../../foundation/phrases/dates';
import { t } from '../phrases';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** How long ago it was. */
export function timeFilter(date: string, now = Date.now()) {
    const gap = now - Date.parse(date);

    if (Number.isNaN(gap)) {
        return '';
    }
    // A date ahead of this clock gives a negative gap, so it lands here too.
    if (gap < MINUTE) {
        return t('format.publishDate.now');
    }
    if (gap < HOUR) {
        return Math.floor(gap / MINUTE) + t('format.publishDate.mins');
    }

    return gap < DAY
        ? Math.floor(gap / HOUR) + t('format.publishDate.hours')
        : Math.floor(gap / DAY) + t('format.publishDate.days');
}

/** When it was: the hour, with the day before it unless it was today. */
export function timeDetail(date: string, now = new Date()) {
    const time = new Date(date);
    const clock = dateText(time, 'HH:mm');
    // Date rolls over month ends: on 1 March, startOf(1) is the last midnight of February.
    const startOf = (daysAgo: number) => new Date(now.getFullYear(), now.getMonth(), now.getDate() - daysAgo);

    if (Number.isNaN(time.getTime())) {
        return '';
    }
    if (time >= startOf(0) && time < startOf(-1)) {
        return clock;
    }
    if (time >= startOf(1) && time < startOf(0)) {
        return t('format.detail.yesterday') + clock;
    }

    return time >= startOf(2) && time < startOf(1)
        ? t('format.detail.twoDaysAgo') + clock
        : dateText(time, t('format.detail.format'));
}

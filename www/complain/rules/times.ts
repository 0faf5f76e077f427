import { dateText } from '../../foundation/phrases/dates';

/** "2022-02-03 09:05", where the phone is. A time that can't be read stays as the server told it. */
export function formatTime(time: number | string | null | undefined) {
    const date = new Date(time || Number.NaN);

    return Number.isNaN(date.getTime()) ? String(time || '') : dateText(date, 'YYYY-MM-DD HH:mm');
}

const twoDigits = (number: number) => String(number).padStart(2, '0');

/** "2022-02-03 09:05", where the phone is. A time that can't be read stays as the server told it. */
export function formatTime(time: number | string | null | undefined) {
    const date = new Date(time || Number.NaN);

    if (Number.isNaN(date.getTime())) {
        return String(time || '');
    }
    const day = [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(twoDigits).join('-');

    return `${day} ${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;
}

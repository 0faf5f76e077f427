const MONTHS = 'January February March April May June July August September October November December'.split(' ');

export const twoDigits = (number: number) => String(number).padStart(2, '0');

/** A time where the phone is, in a form such as "YYYY-MM-DD HH:mm" or "DD MMMM YYYY". */
export function dateText(date: Date, form: string) {
    const parts: Record<string, string> = {
        YYYY: String(date.getFullYear()),
        MMMM: MONTHS[date.getMonth()],
        MM: twoDigits(date.getMonth() + 1),
        DD: twoDigits(date.getDate()),
        HH: twoDigits(date.getHours()),
        mm: twoDigits(date.getMinutes())
    };

    return form.replace(/YYYY|MMMM|MM|DD|HH|mm/g, part => parts[part]);
}

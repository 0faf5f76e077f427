const MONTHS = 'January February March April May June July August September October November December'.split(' ');

/** A day in the form that the language's phrases give, such as "DD MMMM YYYY". */
export function dayText(time: number, form: string) {
    const date = new Date(time);
    const twoDigits = (number: number) => String(number).padStart(2, '0');

    return form
        .replace('YYYY', String(date.getFullYear()))
        .replace('DD', twoDigits(date.getDate()))
        .replace(/MMMM|MM/, token => (token === 'MM' ? twoDigits(date.getMonth() + 1) : MONTHS[date.getMonth()]));
}

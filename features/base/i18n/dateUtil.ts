import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import relativeTime from 'dayjs/plugin/relativeTime';

import './dateLocales';
import { i18nInstance } from './i18next';

dayjs.extend(advancedFormat);
dayjs.extend(localizedFormat);
dayjs.extend(relativeTime);

/** The date locale of an interface language: the first one of its two letters, in the order in which they are loaded. */
export function dateLocaleOf(language = 'en') {
    const [, letters] = /^([a-z]{2})-*(?:[a-z]{2})*$/.exec(language.toLowerCase()) ?? [];

    return (letters && Object.keys(dayjs.Ls).find(locale => locale.startsWith(letters))) || 'en';
}

/** A date that can be written in the interface language, by a pattern or as the time since then. */
export const getLocalizedDateFormatter = (date: Date | number) =>
    dayjs(date).locale(dateLocaleOf(i18nInstance.language));

/** "Dec 17, 2026 9:00 AM - 10:00 AM", or only the start of what has no end yet. */
export function formatPeriod(start: number, end?: number): string {
    const from = getLocalizedDateFormatter(start).format('lll');

    return end ? `${from} - ${getLocalizedDateFormatter(end).format('LT')}` : from;
}

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** "12:05", and "1:12:05" from an hour on. */
export function getLocalizedDurationFormatter(milliseconds: number) {
    const seconds = Math.floor(milliseconds / 1000);
    const hours = Math.floor(seconds / 3600);
    const rest = `${twoDigits(Math.floor(seconds / 60) % 60)}:${twoDigits(seconds % 60)}`;

    return hours > 0 ? `${hours}:${rest}` : rest;
}

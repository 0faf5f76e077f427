/*
 * Turns the stored entries into the sections that the list shows. Each entry is put under today,
 * yesterday or earlier by its calendar day in local time, and its address supplies both the title
 * and the host.
 */
import type { TFunction } from 'i18next';

import { toTitleCase } from '../base/conference/functions';
import { formatPeriod } from '../base/i18n/dateUtil';
import { createSection, type Section } from '../base/ui/components/SectionedItemList';
import { parseURIString, safeDecodeURIComponent } from '../base/util/uri';
import type { RecentListEntry } from './types';

const isSameDay = (a: Date, b: Date) => a.toDateString() === b.toDateString();

/**
 * `setDate` carries over the ends of months: one day before 1 January is 31 December. Counting
 * calendar days also holds when the clocks change.
 */
function daysAgo(days: number) {
    const date = new Date();

    date.setDate(date.getDate() - days);

    return date;
}

/** As the meeting itself is named on the screen. */
export const getMeetingTitle = (url: string): string =>
    toTitleCase(safeDecodeURIComponent(parseURIString(url)?.room ?? ''));

/** The meetings by day, the newest first. Only those on another server than the user's own name it. */
export function toDisplayableList(entries: readonly RecentListEntry[], t: TFunction, defaultURL: string): Section[] {
    const sections = {
        today: createSection(t('dateUtils.today'), 'today'),
        yesterday: createSection(t('dateUtils.yesterday'), 'yesterday'),
        earlier: createSection(t('dateUtils.earlier'), 'earlier')
    };
    const home = parseURIString(defaultURL)?.host;

    // The store keeps the newest last; `toReversed` makes a copy, so the state stays untouched.
    for (const entry of entries.toReversed()) {
        // Entries without an `address` fall back to `conference`. A duration of 0 is passed on
        // below as 0, not as an end equal to the start.
        const { address = entry.conference, date, duration } = entry;
        const day = new Date(date);
        const host = parseURIString(address)?.host;
        const section = isSameDay(day, new Date())
            ? sections.today
            : isSameDay(day, daysAgo(1))
              ? sections.yesterday
              : sections.earlier;

        section.data.push({
            key: String(date),
            lines: [host === home ? undefined : host, formatPeriod(date, duration && date + duration)],
            title: getMeetingTitle(address),
            url: address
        });
    }

    // Keeps the order in which the sections were declared and leaves out empty ones.
    return Object.values(sections).filter(({ data }) => data.length > 0);
}

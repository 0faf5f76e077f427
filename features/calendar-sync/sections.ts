/*
 * Groups calendar entries into the list's sections, one for each day on which something starts.
 */
import type { TFunction } from 'i18next';

import { formatPeriod, getLocalizedDateFormatter } from '../base/i18n/dateUtil';
import { createSection, type Section } from '../base/ui/components/SectionedItemList';
import type { CalendarEntry } from './types';

/** The entries by day, in the order in which they come. */
export function toSections(events: readonly CalendarEntry[], t: TFunction): Section[] {
    const sections = new Map<string, Section>();
    const today = new Date().toDateString();

    for (const { endDate, id, startDate, title, url } of events) {
        // The local date with its year, so the same day of another month or year gets its own
        // section.
        const day = new Date(startDate).toDateString();
        const section =
            sections.get(day) ??
            (day === today
                ? createSection(t('calendarSync.today'), 'today')
                : createSection(getLocalizedDateFormatter(startDate).format('MMM Do, YYYY'), day));

        sections.set(day, section);
        // Occurrences of a series share an id, so the start is needed to keep the keys apart.
        section.data.push({
            id,
            key: `${id}-${startDate}`,
            lines: [url, formatPeriod(startDate, endDate)],
            title,
            url
        });
    }

    return [...sections.values()];
}

/*
 * Covers the calendar from the permission to the sections on the screen. The first two tests play
 * a whole client and replace only the phone's side, so actions, middleware and reducer run
 * together; they settle the client before looking at what a reading has stored. The next two go
 * one level lower and replace the native library, to check what is saved and how often the user is
 * asked. The last ones call the pure functions for sections and links directly.
 */
import RNCalendarEvents, { type CalendarEventReadable } from 'react-native-calendar-events';
import { expect, test, vi } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { updateFlags } from '../base/flags/actions';
import { i18nInstance } from '../base/i18n/i18next';
import { addKnownDomains } from '../base/known-domains/actions';
import { refreshCalendar, updateCalendarEvent } from './actions';
import { findMeetingLink } from './functions';
import { phoneCalendar } from './phoneCalendar';
import { toSections } from './sections';

const HOUR = 60 * 60 * 1000;

test('the calendar is read when it may say something new, and only if the user lets it', async () => {
    const event = (id: string, start: number, more = {}) => ({
        endDate: new Date(Date.now() + start + HOUR).toISOString(),
        id,
        startDate: new Date(Date.now() + start).toISOString(),
        title: id,
        ...more
    });
    // Neither "authorized" nor "denied", to show that every other status ends as a refusal and
    // that nothing is read then.
    const authorize = vi.spyOn(phoneCalendar, 'authorize').mockResolvedValue('restricted');
    const readEvents = vi.spyOn(phoneCalendar, 'readEvents');
    const client = await playDeployment();
    const calendar = () => client.getState()['features/calendar-sync'];
    const shown = () => calendar().events.map(({ id, url }) => [id, url]);

    // The feature is still switched off here, so the middleware lets the request pass without
    // acting on it, even with the permission forced.
    client.dispatch(refreshCalendar(true));
    expect(authorize).not.toHaveBeenCalled();

    client.dispatch(updateFlags({ 'calendar.enabled': true }));
    client.dispatch(refreshCalendar());
    await client.settle();
    expect(calendar().authorization).toBe('denied');
    expect(readEvents).not.toHaveBeenCalled();

    authorize.mockResolvedValue('authorized');
    // Each event lasts an hour: "running" began 30 minutes ago and has 30 left, while "over" ended
    // two hours ago and falls out, as does the all-day one. "running" has no title and takes its
    // name from the room in its link. The link of "later" leads to a server not yet known, so its
    // url stays undefined.
    readEvents.mockImplementation(async () => [
        event('later', 3 * HOUR, { location: 'https://other.test/room' }),
        event('running', -HOUR / 2, { description: 'See (https://meet.quorvane.example/Daily).', title: null }),
        event('over', -3 * HOUR),
        event('holiday', 0, { allDay: true })
    ]);
    client.dispatch(refreshCalendar(true));
    await client.settle();
    expect(authorize).toHaveBeenLastCalledWith(true);
    expect(shown()).toEqual([
        ['running', 'https://meet.quorvane.example/Daily'],
        ['later', undefined]
    ]);
    expect(calendar().events.map(({ title }) => title)).toEqual(['Daily', 'later']);

    // No refresh is requested: the new domain alone makes the middleware read again, and the same
    // location now counts as a meeting.
    client.dispatch(addKnownDomains('other.test'));
    await client.settle();
    expect(shown()[1]).toEqual(['later', 'https://other.test/room']);
    client.dispatch(addKnownDomains('Other.test'));
    expect(readEvents).toHaveBeenCalledTimes(2);

    // Who could read it before sees the old entries when reading fails.
    readEvents.mockRejectedValueOnce(new Error('away'));
    client.dispatch(refreshCalendar());
    await client.settle();
    expect([shown().length, calendar().isLoadingEvents]).toEqual([2, false]);
});

test('a link shows before it is written, and goes again when it cannot be', async () => {
    vi.spyOn(phoneCalendar, 'authorize').mockResolvedValue('authorized');
    vi.spyOn(phoneCalendar, 'describe').mockRejectedValue(new Error('read-only'));
    // Two occurrences of one series, 1 and 25 hours ahead, share an id. They have no end, so their
    // start serves as the end and keeps them in the list.
    vi.spyOn(phoneCalendar, 'readEvents').mockImplementation(async () => [
        ...[1, 25].map(hours => ({
            id: 'lunch',
            startDate: new Date(Date.now() + hours * HOUR).toISOString(),
            title: 'Lunch'
        }))
    ]);
    const client = await playDeployment();
    const links = () => client.getState()['features/calendar-sync'].events.map(({ url }) => url);

    client.dispatch(updateFlags({ 'calendar.enabled': true }));
    client.dispatch(refreshCalendar());
    await client.settle();
    // Not settled before the next check on purpose: the thunk changes the store before its first
    // await, so the link is there as soon as dispatch returns.
    client.dispatch(updateCalendarEvent('lunch'));
    // Tomorrow's lunch remains without one.
    expect(links()).toEqual([expect.stringMatching(/^https:/), undefined]);
    // By now the writing has failed and the calendar has been read again, without the link.
    await client.settle();
    expect(links()).toEqual([undefined, undefined]);
    expect(client.getState()['features/base/dialog'].component).toBe('MessageDialog');
});

// For a series the exception date has to be the occurrence passed to describe, 24 December, and
// not the start that the event itself reports, 1 January. A single event gets empty options.
test.each<[string, Partial<CalendarEventReadable>, object]>([
    ['an event', {}, {}],
    ['one occurrence of a series', { recurrence: 'weekly' }, { exceptionDate: '2026-12-24T09:00:00.000Z' }]
])('a link is written into %s', async (_, more, options) => {
    const lunch = { description: 'Canteen', id: '7', startDate: '2026-01-01T09:00:00.000Z', title: 'Lunch', ...more };
    const saveEvent = vi.spyOn(RNCalendarEvents, 'saveEvent').mockResolvedValue('7');

    vi.spyOn(RNCalendarEvents, 'findEventById').mockResolvedValue(lunch);
    await phoneCalendar.describe('7', Date.UTC(2026, 11, 24, 9), 'Link');
    expect(saveEvent).toHaveBeenCalledWith('Lunch', { description: 'Canteen\n\nLink', id: '7' }, options);
});

// Both calls find the status undetermined and come to the question; the second gets the promise of
// the first, which is still pending, and so the same answer.
test('the user is asked once, however many readings come', async () => {
    vi.spyOn(RNCalendarEvents, 'checkPermissions').mockResolvedValue('undetermined');
    const ask = vi.spyOn(RNCalendarEvents, 'requestPermissions').mockResolvedValue('denied');

    expect(await Promise.all([phoneCalendar.authorize(false), phoneCalendar.authorize(true)])).toEqual([
        'denied',
        'denied'
    ]);
    expect(ask).toHaveBeenCalledTimes(1);
});

test('entries stand under their day, also when that is a month away', () => {
    // Today is 17 December 2026. Months count from 0, so month 12 below rolls over to January
    // 2027: the same day number a month later must not land under "Today".
    vi.useFakeTimers({ now: new Date(2026, 11, 17, 8) });
    const entry = (month: number, day: number) => ({
        endDate: +new Date(2026, month, day, 10),
        id: 'x',
        startDate: +new Date(2026, month, day, 9),
        title: 'Talk'
    });
    // The last entry belongs to the first day although others stand between them; it joins the
    // existing section, which makes two entries there.
    const sections = toSections([entry(11, 17), entry(11, 18), entry(12, 17), entry(11, 17)], i18nInstance.t);

    // The real clock returns before the checks, so a failing one cannot leave it frozen for other
    // tests.
    vi.useRealTimers();
    expect(sections.map(({ data, title }) => [title, data.length])).toEqual([
        ['Today', 2],
        ['Dec 18th, 2026', 1],
        ['Jan 17th, 2027', 1]
    ]);
    expect(sections[0].data[0].lines).toEqual([undefined, 'Dec 17, 2026 9:00 AM - 10:00 AM']);
});

// In order: an address without a room; a port, which makes it another host; a link inside markup;
// an unknown server passed over for the next link; brackets and an apostrophe that belong to the
// room's name, while the closing quote does not; and a Chinese full stop that ends the link.
test.each([
    ['https://meet.test/', undefined],
    ['https://meet.test:8443/a', undefined],
    ['<a href="https://meet.test/a?b=1">', 'https://meet.test/a?b=1'],
    ['https://x.test/a then https://meet.test/b!', 'https://meet.test/b'],
    ["See 'https://meet.test/Anna's%20Room%20(2)'.", "https://meet.test/Anna's%20Room%20(2)"],
    ['会议链接：https://meet.test/周会。请准时参加', 'https://meet.test/周会']
])('in %s the meeting is %s', (text, link) => expect(findMeetingLink([text], ['meet.test'])).toBe(link));

import RNCalendarEvents, { type CalendarEventReadable } from 'react-native-calendar-events';

let question: Promise<string> | undefined;

/** Readings that come at the same time wait for the same answer. */
const ask = () =>
    (question ??= RNCalendarEvents.requestPermissions().finally(() => {
        question = undefined;
    }));

/** The phone's calendar. Nothing else knows how it is reached. */
export const phoneCalendar = {
    /** "authorized", or why the calendar can't be read. Who was never asked is asked now, others only `again`. */
    async authorize(again: boolean): Promise<string> {
        const status = await RNCalendarEvents.checkPermissions();

        return status === 'undetermined' || (again && status !== 'authorized') ? ask() : status;
    },
    readEvents: (from: Date, to: Date): Promise<CalendarEventReadable[]> =>
        RNCalendarEvents.fetchAllEvents(from.toISOString(), to.toISOString()),
    /**
     * Adds a text below what the event's description says. What is saved gets the phone's time zone, with which a series
     * from elsewhere could move by an hour, so of a series only the occurrence at `start` is changed.
     */
    async describe(eventId: string, start: number, text: string) {
        const event = await RNCalendarEvents.findEventById(eventId);

        if (!event) {
            throw new Error('The event is gone');
        }
        const description = [event.description, text].filter(Boolean).join('\n\n');
        const occurrence = event.recurrence ? { exceptionDate: new Date(start).toISOString() } : {};

        await RNCalendarEvents.saveEvent(event.title, { description, id: eventId } as any, occurrence);
    }
};

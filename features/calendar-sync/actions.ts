/*
 * Brings the phone's appointments into the store and writes links to new meetings back into them.
 * A refresh is only a request: the middleware answers it by dispatching the reading, which settles
 * the permission, fetches the events, looks for a meeting link in each and stores what is left,
 * sorted by start. Adding a link goes the other way, store first and calendar second, and ends
 * with another refresh, so that the store finally shows what the calendar holds.
 */
import { openDialog } from '../base/dialog/actions';
import type { ActionOf, Thunk } from '../base/redux/types';
import { getDefaultURL } from '../base/settings/functions';
import { generateRoomWithoutSeparator } from '../base/util/generateRoomName';
import { getShareInfoText } from '../invite/texts';
import { getMeetingTitle } from '../recent-list/functions';
import { findMeetingLink } from './functions';
import { logger } from './logger';
import { phoneCalendar } from './phoneCalendar';

const DAY = 24 * 60 * 60 * 1000;
/** How far ahead the calendar is read, in days. */
const DAYS_AHEAD = 10;

export const refreshCalendar = (forcePermission = false, isInteractive = true): ActionOf<'REFRESH_CALENDAR'> => ({
    type: 'REFRESH_CALENDAR',
    forcePermission,
    isInteractive
});

export const setCalendarAuthorization = (authorization?: string): ActionOf<'SET_CALENDAR_AUTHORIZATION'> => ({
    type: 'SET_CALENDAR_AUTHORIZATION',
    authorization
});

/**
 * Number of the latest reading. It is shared by all of them, so that one that has been waiting can
 * tell whether another began meanwhile.
 */
let lastRead = 0;

/** Reads what is on now and in the next days. Of two readings at once the later one counts. */
export function fetchCalendarEntries(forcePermission: boolean): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        const reading = ++lastRead;
        const now = Date.now();

        dispatch({ type: 'SET_LOADING_CALENDAR_EVENTS', isLoadingEvents: true });
        try {
            const authorization = await phoneCalendar.authorize(forcePermission);
            const isAllowed = authorization === 'authorized';

            // Any other answer, such as "restricted", is stored as "denied", the one value for
            // which the tab shows its permission message.
            dispatch(setCalendarAuthorization(isAllowed ? authorization : 'denied'));

            // The range starts a day back to take in what began earlier and is still running; what
            // is over is filtered out below. Without permission the list is empty, which also
            // clears entries from before.
            const events = isAllowed
                ? await phoneCalendar.readEvents(new Date(now - DAY), new Date(now + DAYS_AHEAD * DAY))
                : [];

            // Leaving here still runs the finally block, where the same comparison leaves the
            // loading flag to the later reading.
            if (reading !== lastRead) {
                return;
            }
            // Taken after the waiting, so that domains added meanwhile count.
            const knownDomains = getState()['features/base/known-domains'];

            dispatch({
                type: 'SET_CALENDAR_EVENTS',
                events: events
                    .filter(({ allDay }) => !allDay)
                    .map(({ description, endDate, id, location, startDate, title, url }) => {
                        const link = findMeetingLink([url, location, description, title], knownDomains);

                        // An event without an end counts as ending when it starts. One with
                        // neither title nor link gets an empty title and is dropped by the filter
                        // below.
                        return {
                            endDate: Date.parse(endDate ?? startDate),
                            id,
                            startDate: Date.parse(startDate),
                            // Not everybody gives an event a title.
                            title: title || (link ? getMeetingTitle(link) : ''),
                            url: link
                        };
                    })
                    .filter(({ endDate, title }) => title && endDate > now)
                    .sort((a, b) => a.startDate - b.startDate)
            });
            dispatch({ type: 'SET_CALENDAR_ERROR' });
        } catch (error) {
            logger.error('The calendar cannot be read', error);
            dispatch({ type: 'SET_CALENDAR_ERROR', error });
        } finally {
            if (reading === lastRead) {
                dispatch({ type: 'SET_LOADING_CALENDAR_EVENTS', isLoadingEvents: false });
            }
        }
    };
}

export const openUpdateCalendarEventDialog =
    (eventId: string): Thunk =>
    dispatch => {
        dispatch(
            openDialog('ConfirmationDialog', {
                descriptionKey: 'calendarSync.confirmAddLink',
                onSubmit: () => void dispatch(updateCalendarEvent(eventId))
            })
        );
    };

/**
 * Makes up a meeting for an event that has none, and writes the way into it below the event's description. Of a series
 * it's the next occurrence that gets it.
 */
export function updateCalendarEvent(eventId: string): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        const state = getState();
        const { events } = state['features/calendar-sync'];
        // The entries are sorted by start, so the first with this id is the earliest occurrence of
        // a series.
        const next = events.find(({ id }) => id === eventId);
        const url = `${getDefaultURL(state)}${generateRoomWithoutSeparator()}`;

        if (!next) {
            return;
        }
        // Shown before it is written, or somebody adds a second one meanwhile.
        dispatch({
            type: 'SET_CALENDAR_EVENTS',
            events: events.map(event => (event === next ? { ...event, url } : event))
        });
        try {
            await phoneCalendar.describe(eventId, next.startDate, await getShareInfoText(state, url));
        } catch (error) {
            logger.error('The event cannot be changed', error);
            dispatch(openDialog('MessageDialog', { contentKey: 'calendarSync.error.generic' }));
        }
        // Needed after a failure too: the new reading replaces the entry that was changed in
        // advance, and the link that was never written disappears.
        dispatch(refreshCalendar());
    };
}

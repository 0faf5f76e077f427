/*
 * Plays a client through several meetings while another calendar event is running, and looks in
 * the notification state for the reminder after each step.
 */
import { expect, test } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { reloadNow } from '../meeting-entry/actions';
import { CALENDAR_NOTIFICATION_ID } from '../notifications/constants';
import { dismissCalendarNotification } from './actions';

test('who wants no reminders in a meeting has none after a lost line either, but in the next meeting', async () => {
    const client = await playDeployment();
    const isReminded = async () => {
        // Eleven seconds outlast the reminder interval of ten, so at least one look at the
        // calendar falls into each wait.
        await client.settle(11_000);

        return client
            .getState()
            ['features/notifications'].notifications.some(({ uid }) => uid === CALENDAR_NOTIFICATION_ID);
    };
    const event = {
        endDate: Date.now() + 3600_000,
        id: '1',
        startDate: Date.now() - 1000,
        title: 'Lunch',
        url: 'https://meet.test/lunch'
    };

    client.dispatch({ type: 'SET_CALENDAR_EVENTS', events: [event] });
    await client.open('talk');
    expect(await isReminded()).toBe(true);
    client.dispatch(dismissCalendarNotification());
    client.dispatch(reloadNow());
    expect(await isReminded()).toBe(false);
    // Opening "other" ends the dismissal made in "talk", so the return to "talk" must bring the
    // reminder back too.
    for (const meeting of ['other', 'talk']) {
        await client.open(meeting);
        expect(await isReminded()).toBe(true);
    }
});

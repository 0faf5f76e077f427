/*
 * Drives the recent list's reducer under a fake clock, then checks the rows made from its state.
 * The order matters: the sections are built while the clock still stands at 1 January 2027, since
 * today and yesterday are taken from it.
 */
import { expect, test, vi } from 'vitest';

import { i18nInstance } from '../base/i18n/i18next';
import { deleteRecentListEntry } from './actions';
import { toDisplayableList } from './functions';
import { reducer } from './reducer';
import type { RecentListEntry } from './types';

test('the latest thirty meetings are kept, each once, and shown by day', () => {
    vi.useFakeTimers({ now: new Date(2026, 11, 1, 9) });
    let state: RecentListEntry[] = [];
    const open = (address: string) => {
        state = reducer(state, { type: '_STORE_CURRENT_CONFERENCE', locationURL: new URL(address) });
    };

    open('https://meet.test/friendlyteacherspaintfairly');
    for (let room = 0; room < 30; room++) {
        // Months count from 0, so 11 is December. Rooms 0 to 15 fall on the 1st, rooms 16 to 29 on
        // the 31st.
        vi.setSystemTime(new Date(2026, 11, 1 + (room > 15 ? 30 : 0), 9, room));
        open(`https://meet.test/Room${room}`);
    }
    vi.setSystemTime(new Date(2026, 11, 31, 12));
    open('https://meet.test/FriendlyTeachersPaintFairly?jwt=1#config.x=1');
    vi.setSystemTime(new Date(2027, 0, 1, 8));
    open('https://other.test/team/%E5%91%A8%E4%BC%9A');
    // A minute and a half gives 90000 ms; from 8:00 that ends at 8:01:30, shown as 8:01.
    vi.advanceTimersByTime(90_000);
    state = reducer(state, {
        type: '_UPDATE_CONFERENCE_DURATION',
        locationURL: new URL('https://other.test/team/%E5%91%A8%E4%BC%9A?jwt=2')
    });
    expect([state.length, state.at(-1)?.duration]).toEqual([30, 90_000]);

    const sections = toDisplayableList(state, i18nInstance.t, 'https://meet.test/');
    const [[latest], [second]] = sections.map(({ data }) => data);

    vi.useRealTimers();
    expect(sections.map(({ title }) => title)).toEqual(['Today', 'Yesterday', 'Earlier']);
    expect(latest).toMatchObject({ lines: ['other.test', 'Jan 1, 2027 8:00 AM - 8:01 AM'], title: '周会' });
    expect(second).toMatchObject({
        lines: [undefined, 'Dec 31, 2026 12:00 PM'],
        title: 'Friendly Teachers Paint Fairly',
        url: 'https://meet.test/FriendlyTeachersPaintFairly'
    });

    // Room0 and Room1 have been pushed out by now, so the list starts with Room2 and index 3 is
    // Room5.
    const { conference: url, date } = state[3];

    // One millisecond off must match nothing and return the very same array.
    expect(reducer(state, deleteRecentListEntry({ date: date + 1, url }))).toBe(state);
    expect(reducer(state, deleteRecentListEntry({ date, url }))).toHaveLength(29);
});

/*
 * Checks the pure rules of the feed with tables of input and expected result: times, picture
 * shapes, the address the page was opened with, days of an album and links. The time and day tests
 * share one fixed moment, so they don't depend on the clock.
 */
import { expect, test } from 'vitest';

import { byDay } from './days';
import { readEntry } from './entry';
import { isWebAddress } from './links';
import { shapeOf } from './shape';
import { timeDetail, timeFilter } from './time';

/**
 * 20 May 2026, 15:00, as months count from 0. Local parts keep the days the same in whatever time
 * zone the tests run.
 */
const now = new Date(2026, 4, 20, 15, 0);
const ago = (minutes: number) => new Date(now.getTime() - minutes * 60_000).toISOString();

// Units are rounded down: 59 seconds are no minute yet, and 61 minutes are 1 hour. A time ahead of
// the clock reads as just now.
test.each([
    [-5, 'just now'],
    [59 / 60, 'just now'],
    [1, '1 mins ago'],
    [61, '1 hours ago'],
    [25 * 60, '1 day(s) ago']
])('%s minutes ago: %s', (minutes, expected) => {
    expect(timeFilter(ago(minutes), now.getTime())).toBe(expected);
});

// Calendar days count, not spans of 24 hours: 23:10 on the 19th is under 16 hours ago, yet
// yesterday. From the third day back, and for tomorrow, the date is shown.
test.each([
    [new Date(2026, 4, 20, 9, 5), '09:05'],
    [new Date(2026, 4, 19, 23, 10), 'Yesterday 23:10'],
    [new Date(2026, 4, 18, 8, 0), '2 days ago 08:00'],
    [new Date(2026, 4, 17, 8, 0), '05-17 08:00'],
    [new Date(2026, 4, 21, 1, 0), '05-21 01:00']
])('%s reads %s', (date, expected) => {
    expect(timeDetail(date.toISOString(), now)).toBe(expected);
});

// A ratio of 4 is "much", one of exactly 3 is not. Unknown sizes are "normal".
test.each([
    [400, 100, 'width-height-much'],
    [100, 400, 'height-width-much'],
    [300, 100, 'height-width'],
    [300, 200, 'height-width'],
    [200, 300, 'normal'],
    [300, 300, 'normal'],
    [null, null, 'normal']
])('a picture of %s by %s is %s', (width, height, expected) => {
    expect(shapeOf({ width, height })).toBe(expected);
});

/**
 * Has a query of its own, to show that "?", "&" and "=" within braces don't split the value.
 */
const page = 'http://x/?a=1&b=2';

// toMatchObject compares only the fields that a row names. Where userId stands inside braces,
// plain or escaped as %7B, it belongs to the shared page and must not open a colleague's.
test.each([
    ['', '', { kind: 'feed' }],
    ['?orgId=o1&dev=1', '', { kind: 'feed', orgId: 'o1' }],
    ['', '#?userId=u1&orgId=o2', { kind: 'person', userId: 'u1', orgId: 'o2' }],
    ['', '#views/album.html?userId=u1&orgId=o2', { kind: 'person', userId: 'u1', orgId: 'o2' }],
    [
        '',
        `#?type={share}&url={${page}}&icon={m1}&summary={100% 你好}&orgId={7}`,
        { url: page, icon: 'm1', summary: '100% 你好', orgId: '7' }
    ],
    [
        '',
        `#${encodeURIComponent(encodeURIComponent(`?type={share}&url={${page}}&summary={你好}`))}`,
        { url: page, summary: '你好' }
    ],
    ['', `#${escape(`?type={share}&url={${page}}&summary={100% 你}`)}`, { url: page, icon: '', summary: '100% 你' }],
    ['', `#?type={share}&url={${page}}&summary={}`, { kind: 'share', url: page, summary: page }],
    ['', `#?type={share}&url={http://x/}&orgId={userId}`, { kind: 'share', orgId: 'userId' }],
    [
        '?orgId=o1',
        `#?type={share}&url={http://x/?a=1&userId=u1&orgId=o2}`,
        { kind: 'share', url: 'http://x/?a=1&userId=u1&orgId=o2', orgId: 'o1' }
    ],
    ['', `#${encodeURI('?type={share}&url={http://x/?a&userId=u1}')}`, { kind: 'share', url: 'http://x/?a&userId=u1' }]
])('opened with %j %j', (search, hash, expected) => {
    expect(readEntry({ search, hash })).toMatchObject(expected);
});

test('posts of one day stand together, also over two pages; other years are other days', () => {
    // Newest first, as byDay only compares with the last day it made. "c" and "d" differ in the
    // year alone.
    const topics = [
        ['a', new Date(2026, 4, 20, 9)],
        ['b', new Date(2026, 4, 20, 0, 1)],
        ['c', new Date(2026, 4, 5, 23)],
        ['d', new Date(2025, 4, 5, 23)]
    ].map(([_id, date]) => ({ _id: String(_id), date: (date as Date).toISOString() }));
    // `from` cuts off the first posts, as a later page would begin.
    const drawn = (withToday: boolean, from = 0) =>
        byDay(topics.slice(from), withToday, now).map(({ isToday, number, month, topics }) =>
            [isToday ? 'today' : `${number} ${month}`, ...topics].join(' ')
        );

    expect(drawn(false)).toEqual(['today a b', '05 May c', '05 May d']);
    // From "c" on there is no post of today, so today stands first and empty.
    expect(drawn(true, 2)).toEqual(['today', '05 May c', '05 May d']);
});

// A colon after a slash is no scheme, and one before a port needs a dot in the name:
// "example.com:8080" passes, "javascript:1" doesn't. Blanks and line breaks are taken out before
// the test.
test.each([
    ['https://example.com/?a=b:c', true],
    ['HTTP://example.com', true],
    ['example.com/a:b', true],
    ['example.com:8080/x', true],
    ['//example.com', true],
    ['', true],
    ['javascript:alert(1)', false],
    ['java\nscript:alert(1)', false],
    [' javascript:1/alert()', false],
    ['file:///etc/hosts', false],
    ['applocal://www/', false],
    ['data:text/html,x', false]
])('the link %j may be opened: %s', (address, expected) => {
    expect(isWebAddress(address)).toBe(expected);
});

/*
 * Checks findNextMeeting with a table of short texts that read turns into calendar entries,
 * measured from a fixed time instead of the clock.
 */
import { expect, test } from 'vitest';

import { findNextMeeting } from './nextMeeting';

const MINUTE = 60000;
const NOW = 1000 * MINUTE;

/** "daily -5 10" is a meeting in the room "daily" that began 5 minutes ago and ends in 10. */
const read = (text: string) => {
    const [title, start, end] = text.split(' ');

    return {
        endDate: NOW + Number(end) * MINUTE,
        startDate: NOW + Number(start) * MINUTE,
        id: title,
        title,
        url: title === 'lunch' ? undefined : `https://meet.test/${title}?jwt=1`
    };
};

// Among running meetings the place in the list decides: "two" wins as the last entry, though it
// began earlier. The five-minute limit itself is excluded. The query in each address shows that
// parameters don't matter when the current meeting is left out.
test.each([
    ['runs before one that is about to start', ['soon 3 30', 'running -5 10'], 'running'],
    ['the latest of those that run', ['one -5 10', 'two -9 9'], 'two'],
    ['the first of those about to start', ['one 4 10', 'two 1 9'], 'one'],
    ['in exactly five minutes', ['later 5 10'], undefined],
    ['over', ['past -9 -1'], undefined],
    ['the meeting that the user is in', ['current -5 10'], undefined],
    ['no meeting', ['lunch -5 10'], undefined]
])('%s', (_, events, title) => {
    expect(findNextMeeting(events.map(read), 'https://meet.test/current', NOW)?.title).toBe(title);
});

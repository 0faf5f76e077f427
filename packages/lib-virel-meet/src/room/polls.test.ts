/*
 * Floods a Polls store with 40,000 messages from a single occupant and checks whether the first
 * poll is still listed afterwards.
 */
import { expect, test } from 'vitest';

import { Polls } from './polls';
import type { Occupant } from './room';

const ben = { id: 'ben' } as Occupant;
const answers = Array(100).fill('Yes');
const ask = (pollId: string, of = answers) => ({ type: 'new-poll', pollId, question: '', answers: of });
const vote = (isGiven: boolean) => ({ type: 'answer-poll', pollId: 'first', answers: answers.map(() => isGiven) });

test.each([
    ['many others', (at: number) => ask(`${at}`, []), false],
    ['another one asked again and again', () => ask('again'), true],
    ['its votes given and taken back', (at: number) => vote(at % 2 > 0), true]
])('a flood of polls is soon over, and the first one is kept while there is room: %s', (_, message, isKept) => {
    const polls = new Polls();
    polls.watch(ben, ask('first'));
    // Even without answers such a poll takes about 58 characters as JSON, so 40,000 of them exceed
    // 2,000,000 and the oldest goes.
    for (let at = 0; at < 40_000; at++) {
        polls.watch(ben, message(at));
    }
    expect(polls.list().some(({ id }) => id === 'first')).toBe(isKept);
});

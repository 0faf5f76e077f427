/*
 * Checks isSent with pairs of posts: one as the server lists it, one as it was sent. Both sides
 * are built by the same small helpers.
 */
import { expect, test } from 'vitest';

import type { CircleTopic, NewTopic, TopicContent } from '../api/records';
import { isSent } from './sent';

const post = (content: TopicContent, people: string[] = []): NewTopic => ({
    useMajia: false,
    content,
    remindWho: people.map(username => ({ username, nickname: '' }))
});
const words = (text: string) => post({ kind: 'text', text });
const pictures = (...ids: string[]) =>
    post({ kind: 'textImg', textImg: { text: '', imgs: ids.map(mediaId => ({ mediaId, width: 1, height: 1 })) } });
/**
 * isSent leaves the summary out, so "The A" against an empty one still matches.
 */
const link = (url: string | false, summary = '') =>
    post({ kind: 'quote', quote: { text: '', url, icon: '', summary } });
/**
 * The server's form of a media id. It has an "a" of its own in "media", so the row for other
 * pictures looks for "c", which occurs nowhere in it.
 */
const address = (id: string) => `http://media/images/${id}?domain_id=1`;

test.each([
    ['the same words', true, words('Hi'), words('Hi')],
    ['other words', false, words('Hi'), words('Ho')],
    ['the same pictures', true, pictures(address('a'), address('b')), pictures('a', 'b')],
    ['other pictures', false, pictures(address('a')), pictures('c')],
    ['fewer pictures', false, pictures(address('a')), pictures('a', 'b')],
    ['the same link, of which the server made a card', true, link('http://a', 'The A'), link('http://a')],
    ['another link', false, link('http://a'), link('http://b')],
    ['a link that the server marked as none', true, link(false), link('a b')],
    ['other people', false, words('Hi'), post({ kind: 'text', text: 'Hi' }, ['u-ben'])]
])('%s found after a lost answer: %s', (_what, expected, found, sent) => {
    // The helpers build only the fields that isSent reads, hence the cast.
    expect(isSent(found as unknown as CircleTopic, sent)).toBe(expected);
});

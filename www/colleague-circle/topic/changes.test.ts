/*
 * Checks that the store ends up showing what the server holds when answers are lost, late or
 * refused. Each test keeps a post in the store, replaces the client's calls by spies, makes one
 * change and then compares the post in the store with what the spies played.
 */
import { afterEach, expect, test, vi } from 'vitest';

import { HttpError, Refusal } from '../../foundation/http';
import { startWith } from '../accounts';
import { client } from '../api';
import { type CircleAccount, CircleStatus, type CircleTopic, type NewReply, type TopicReply } from '../api/records';
import { isLiked, removeReply, sendComment, setLike } from './changes';
import { keep, load, topicOf } from './store';

afterEach(() => vi.restoreAllMocks());
// A like counts as the user's own by account id, so there must be a current account before the
// tests run.
startWith([{ _id: 'me' } as CircleAccount]);

// The third value is what the server still has after the failed removal, and it decides whether
// the comment goes.
test.each([
    ['whose answer got lost', new HttpError('network'), [], true],
    ['that was made on another phone', new Refusal(CircleStatus.REPLY_NOT_EXIST), [], true],
    ['that never arrived', new HttpError('network'), [{ _id: 'r' }], false]
])("a comment's removal %s is looked up", async (_, error, left, isGone) => {
    const topic = { _id: 't', replies: [{ _id: 'r' }] } as CircleTopic;

    keep(topic);
    vi.spyOn(client, 'delReply').mockRejectedValue(error);
    vi.spyOn(client, 'getTopicById').mockResolvedValue({ ...topic, replies: left } as CircleTopic);
    await removeReply('t', 'r');
    expect(topicOf('t')!.replies).toHaveLength(isGone ? 0 : 1);
});

test.each([
    ['reaches the server', false, undefined, 1],
    ['was given on another phone already', true, undefined, 0],
    ['has its answer lost', false, new HttpError('network'), 1]
])('a like that %s is shown, and is there', async (what, isThere, error, sent) => {
    // The case's name serves as the id, so that the cases do not share a post in the store.
    const topic = { _id: what, favors: [], replies: [] } as unknown as CircleTopic;
    let likes = isThere;

    keep(topic);
    // Reads likes at the moment of the call, and so tells the server's state before or after the
    // turn.
    vi.spyOn(client, 'getTopicById').mockImplementation(async () => ({
        ...topic,
        favors: likes ? [{ favorer: { _id: 'me', nickname: '', avatar: '' } }] : []
    }));
    // The call flips the like rather than setting it. Sent for a like that is already there, it
    // would take it away, which is why that case expects no call.
    const turn = vi.spyOn(client, 'favorTopic').mockImplementation(async () => {
        // The feed comes as it was before.
        await load(Promise.resolve([topic]));
        expect(isLiked(topicOf(what)!)).toBe(true);
        likes = !likes;
        // Thrown after the flip: the server has the like, and only its answer is lost.
        if (error) {
            throw error;
        }
    });

    await setLike(what);
    expect([isLiked(topicOf(what)!), likes, turn.mock.calls.length]).toEqual([true, true, sent]);
});

test('an answer from before a comment neither takes that away nor keeps back what others wrote', async () => {
    const topic = { _id: 'old', favors: [], replies: [] } as unknown as CircleTopic;
    const replies = ['mine', 'theirs'].map(_id => ({ _id }) as TopicReply);
    let arrive = (_: CircleTopic[]) => {};

    keep(topic);
    vi.spyOn(client, 'replyTopic').mockResolvedValue({ _id: 'mine' } as NewReply);
    vi.spyOn(client, 'getTopicById').mockResolvedValue({ ...topic, replies });
    // The feed is asked for before the comment is sent, but answers only when arrive is called
    // after it.
    const loaded = load(new Promise(resolve => (arrive = resolve)));

    await sendComment('old', 'Hello');
    arrive([topic]);
    await loaded;
    // The late answer has no comments, yet the user's own one stays.
    expect(topicOf('old')!.replies).toHaveLength(1);
    // The other person's comment comes with a later look at the post, which the test has to wait
    // for.
    await vi.waitFor(() => expect(topicOf('old')!.replies).toEqual(replies));
});

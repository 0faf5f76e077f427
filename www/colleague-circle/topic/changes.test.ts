import { afterEach, expect, test, vi } from 'vitest';

import { HttpError, Refusal } from '../../foundation/http';
import { client } from '../api';
import { CircleStatus, type CircleTopic } from '../api/records';
import { removeReply } from './changes';
import { keep, topicOf } from './store';

afterEach(() => vi.restoreAllMocks());

test.each([
    ['whose answer got lost', new HttpError('network'), [], true],
    ['that was made on another phone', new Refusal(CircleStatus.REPLY_NOT_EXIST), [], true],
    ['that never arrived', new HttpError('network'), [{ _id: 'r' }], false]
])("a comment's removal %s is looked up", async (_, error, left, isGone) => {
    const topic = { _id: 't', replies: [{ _id: 'r' }] } as CircleTopic;

    keep([topic]);
    vi.spyOn(client, 'delReply').mockRejectedValue(error);
    vi.spyOn(client, 'getTopicById').mockResolvedValue({ ...topic, replies: left } as CircleTopic);
    await removeReply('t', 'r');
    expect(topicOf('t')!.replies).toHaveLength(isGone ? 0 : 1);
});

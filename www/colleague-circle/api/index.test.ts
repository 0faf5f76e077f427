import { expect, test, vi } from 'vitest';

import { client } from './index';

const send = vi.hoisted(() => vi.fn());

vi.mock('./client', () => ({ send }));

test('a post can be shown when its people or lists are gone, and one that is none counts for its page', async () => {
    const nobody = { _id: '', nickname: '' };

    send.mockResolvedValue([
        {
            _id: 't',
            owner: null,
            favors: [null, { favorer: null }],
            replies: [null, { _id: 'r', replier: null }],
            remindWho: 'nobody'
        },
        null
    ]);
    expect(await client.getTopics('')).toMatchObject([
        { _id: '' },
        { owner: nobody, favors: [], replies: [{ replier: nobody }], remindWho: [] }
    ]);
});

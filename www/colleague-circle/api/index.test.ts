import { expect, test, vi } from 'vitest';

import { client } from './index';

const send = vi.hoisted(() => vi.fn());

vi.mock('./client', () => ({ send }));

test('a post can be shown when accounts of its people are gone', async () => {
    const nobody = { _id: '', nickname: '' };

    send.mockResolvedValue([
        { _id: 't', owner: null, favors: [{ favorer: null }], replies: [{ _id: 'r', replier: null }], remindWho: null }
    ]);
    expect(await client.getTopics('')).toMatchObject([
        { owner: nobody, favors: [], replies: [{ replier: nobody }], remindWho: [] }
    ]);
});

import { expect, onTestFinished, test, vi } from 'vitest';

import { getYouTubeLiveStreams } from './googleClient';

vi.mock('@react-native-google-signin/google-signin', () => ({
    GoogleSignin: { getTokens: async () => ({ accessToken: 'secret' }) }
}));

const broadcast = (title: string, boundStreamId?: string, lifeCycleStatus = 'ready') => ({
    contentDetails: { boundStreamId },
    snippet: { title },
    status: { lifeCycleStatus }
});

test('an account offers each of its live streams once, under a title', async () => {
    const addresses: string[] = [];

    onTestFinished(() => void vi.unstubAllGlobals());
    vi.stubGlobal('fetch', async (address: string) => {
        const id = new URL(address).searchParams.get('id');

        addresses.push(address);

        return Response.json(
            id
                ? { items: id === 'gone' ? [] : [{ cdn: { ingestionInfo: { streamName: `key of ${id}` } } }] }
                : {
                      items: [
                          broadcast('Monday', 'a'),
                          broadcast('Tuesday', 'a'),
                          broadcast('Last year', 'b', 'complete'),
                          broadcast('Planned'),
                          broadcast('Deleted', 'gone'),
                          broadcast('Launch', 'c')
                      ]
                  }
        );
    });
    expect(await getYouTubeLiveStreams()).toEqual([
        { key: 'key of a', title: 'Monday' },
        { key: 'key of c', title: 'Launch' }
    ]);
    expect(addresses.join()).not.toContain('secret');
});

/*
 * Runs `getYouTubeLiveStreams` against a mocked Google library and a stubbed `fetch`. The phone
 * starts with an expired token, to which the stub answers 401, so the list is reached only after
 * the client has cleared that token, fetched another and asked again.
 */
import { expect, onTestFinished, test, vi } from 'vitest';

import { getYouTubeLiveStreams } from './googleClient';

const phone = { accessToken: 'expired secret' };

// Vitest lifts this above the imports, which works because `phone` is read only once a method is
// called.
vi.mock('@react-native-google-signin/google-signin', () => ({
    GoogleSignin: {
        clearCachedAccessToken: async () => Object.assign(phone, { accessToken: 'secret' }),
        getTokens: async () => ({ ...phone })
    }
}));

const broadcast = (title: string, boundStreamId?: string, lifeCycleStatus = 'ready') => ({
    contentDetails: { boundStreamId },
    snippet: { title },
    status: { lifeCycleStatus }
});

test('an account offers each of its live streams once, under a title, also when its token has expired', async () => {
    const addresses: string[] = [];

    onTestFinished(() => void vi.unstubAllGlobals());
    vi.stubGlobal('fetch', async (address: string, { headers }: { headers: Record<string, string> }) => {
        const id = new URL(address).searchParams.get('id');

        addresses.push(address);
        if (headers.Authorization !== 'Bearer secret') {
            return new Response('', { status: 401 });
        }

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
    // Tuesday shares its stream with Monday, last year's is complete, the planned one has no
    // stream, and the stream of the deleted one isn't found.
    expect(await getYouTubeLiveStreams()).toEqual([
        { key: 'key of a', title: 'Monday' },
        { key: 'key of c', title: 'Launch' }
    ]);
    // Both tokens contain this word, so either of them in an address would show.
    expect(addresses.join()).not.toContain('secret');
});

/*
 * Answers two lookups from a fixed list of streams. A client reads a broadcast's boundStreamId
 * from the first route and passes it as "id" to the second, which gives the stream key as
 * streamName.
 */
import type { FastifyInstance } from 'fastify';

const STREAMS = [
    { id: 'stream-1', title: 'All hands, live', key: 'abcd-1234-efgh-5678' },
    {
        id: 'stream-2',
        title: '新品发布会 — a product launch with a title that needs more than one line',
        key: 'zyxw-9876-vuts-5432'
    }
];

/** The live streams of a Google account. The token "none" is of an account without any. */
export function registerYouTube(app: FastifyInstance) {
    // Only the exact header "Bearer none" gives an empty list; any other value, or no header,
    // gives all streams.
    app.get('/youtube/liveBroadcasts', ({ headers }) => ({
        items:
            headers.authorization === 'Bearer none'
                ? []
                : STREAMS.map(({ id, title }) => ({
                      id: `broadcast-${id}`,
                      snippet: { title },
                      status: { lifeCycleStatus: 'ready' },
                      contentDetails: { boundStreamId: id }
                  }))
    }));
    app.get('/youtube/liveStreams', request => {
        const { id } = request.query as { id?: string };

        // An unknown or missing id matches nothing and gives empty items, not an error.
        return {
            items: STREAMS.filter(stream => stream.id === id).map(({ key }) => ({
                id,
                cdn: { ingestionInfo: { streamName: key } }
            }))
        };
    });
}

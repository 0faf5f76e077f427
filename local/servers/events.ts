import type { FastifyInstance, FastifyReply } from 'fastify';

/**
 * Tells open pages at `path` (server-sent events) what happens. A path that ends in "/:topic" has listeners for each
 * topic.
 */
export function registerEvents(app: FastifyInstance, path: string) {
    const listeners = new Map<FastifyReply, string | undefined>();

    app.get<{ Params: { topic?: string } }>(path, (request, reply) => {
        reply.hijack();
        reply.raw.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-cache' });
        // Who loses the connection asks again at once: the servers start anew after a change, too.
        reply.raw.write('retry: 100\n\n');
        listeners.set(reply, request.params.topic);
        request.raw.on('close', () => listeners.delete(reply));
    });

    return (data: string, topic?: string) => {
        for (const [{ raw }, wanted] of listeners) {
            if (wanted === topic) {
                raw.write(`data: ${data}\n\n`);
            }
        }
    };
}

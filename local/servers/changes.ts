import type { FastifyInstance, FastifyReply } from 'fastify';

/** Tells open pages at `/control/changes` (server-sent events) which parts of the build are new. */
export function registerChanges(app: FastifyInstance) {
    const listeners = new Set<FastifyReply>();

    app.get('/control/changes', (request, reply) => {
        reply.hijack();
        reply.raw.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-cache' });
        // Who loses the connection asks again at once: the servers start anew after a change, too.
        reply.raw.write('retry: 100\n\n');
        listeners.add(reply);
        request.raw.on('close', () => listeners.delete(reply));
    });

    return (parts: string[]) => {
        for (const { raw } of listeners) {
            raw.write(`data: ${parts.join(' ')}\n\n`);
        }
    };
}

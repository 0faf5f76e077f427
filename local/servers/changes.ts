import type { FastifyInstance, FastifyReply } from 'fastify';

/** Tells open pages at `/control/changes` (server-sent events) that there is a new build. */
export function registerChanges(app: FastifyInstance) {
    const listeners = new Set<FastifyReply>();

    app.get('/control/changes', (request, reply) => {
        reply.hijack();
        reply.raw.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-cache' }).write('\n');
        listeners.add(reply);
        request.raw.on('close', () => listeners.delete(reply));
    });

    return () => {
        for (const { raw } of listeners) {
            raw.write('data: built\n\n');
        }
    };
}

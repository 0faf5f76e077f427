/*
 * Adds a hook that lets pages of the allowed origins read the answers of this server, and answers
 * their preflight requests itself.
 */
import type { FastifyInstance } from 'fastify';

/** Pages opened from local files have the origin "null"; each phone has a host name below "localhost". */
const ALLOWED = /^(null|https?:\/\/([\w-]+\.)*localhost(:\d+)?)$/;

export function allowOrigins(app: FastifyInstance) {
    app.addHook('onRequest', async (request, reply) => {
        const { origin } = request.headers;

        // Such a request still goes on to its route, only without these headers.
        if (!origin || !ALLOWED.test(origin)) {
            return;
        }
        // With credentials browsers do not accept "*", so the origin itself is repeated, and Vary
        // keeps caches from reusing the answer for another one.
        reply.headers({
            'Access-Control-Allow-Origin': origin,
            'Access-Control-Allow-Credentials': 'true',
            'Access-Control-Expose-Headers': 'whqtxkacwv',
            Vary: 'Origin'
        });
        if (request.method === 'OPTIONS') {
            // Sending and returning the reply ends the request here, before any route.
            return reply
                .code(204)
                .headers({
                    'Access-Control-Allow-Methods': 'GET, POST, PUT, DELETE',
                    'Access-Control-Allow-Headers': request.headers['access-control-request-headers'] ?? '',
                    'Access-Control-Max-Age': '600'
                })
                .send();
        }
    });
}

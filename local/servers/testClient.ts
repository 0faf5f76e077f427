import type { FastifyInstance } from 'fastify';

/** Sends JSON to a server without a port, and gives the reply's record. */
export const client =
    (app: FastifyInstance, base: string, headers: Record<string, string> = {}) =>
    async (method: 'GET' | 'POST' | 'DELETE', path: string, payload?: object) =>
        (await app.inject({ method, url: base + path, payload, headers })).json();

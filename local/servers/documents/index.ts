import type { FastifyInstance } from 'fastify';

import { bodyOf, text } from '../answer';

const PLAN = `Plan 2026

1. Move the meeting rooms to the second floor.
2. 新员工培训从三月开始。
3. Everybody has a say until Friday.
`;

/** What a page that wants to show a document loads first. The editor itself is a page of its own. */
const EDITOR_API = `(function () {
    var server = new URL(document.currentScript.src).origin;

    window.DocsAPI = {
        DocEditor: function (id, config) {
            var frame = document.createElement('iframe');

            frame.src = server + '/editor/#' + encodeURIComponent(JSON.stringify(config));
            frame.title = config.document.title;
            document.getElementById(id).replaceWith(frame);
        }
    };
})();`;

/** A document server, and the platform's service that takes back what was written there. */
export function register(app: FastifyInstance) {
    const documents = new Map([['plan-2026', PLAN]]);

    app.get('/www/archive/settings.js', (request, reply) => {
        const server = `${request.protocol}://${request.host}`;

        return reply
            .type('text/javascript')
            .send(`window.archiveSettings = ${JSON.stringify({ documentServer: server, callbackServer: server })};`);
    });

    app.get('/web-apps/apps/api/documents/api.js', (_request, reply) => reply.type('text/javascript').send(EDITOR_API));

    app.get<{ Params: { key: string } }>('/documents/:key', ({ params: { key } }, reply) => {
        const content = documents.get(key);

        return content === undefined
            ? reply.code(404).send({ message: 'There is no such document.' })
            : reply.type('text/plain; charset=utf-8').header('Cache-Control', 'no-store').send(content);
    });

    /** "error" 0 tells the editor that the document is safe. */
    app.post('/v1/only-office-callback/quorvane', (request, reply) => {
        const { key, content } = bodyOf(request);

        if (!documents.has(text(key)) || typeof content !== 'string') {
            return reply.code(400).send({ error: 1 });
        }
        documents.set(text(key), content);

        return { error: 0 };
    });
}

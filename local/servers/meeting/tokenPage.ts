import type { FastifyInstance } from 'fastify';

import type { Context } from '../context';
import type { Tokens } from './tokens';

const escapeMarkup = (text: string) => text.replace(/[&<>"']/g, letter => `&#${letter.charCodeAt(0)};`);

const page = (title: string, content: string) =>
    `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${title}</title><style>body{font:16px system-ui;max-width:24rem;margin:2rem auto;padding:0 1rem}
a{display:block;padding:.8rem;border-bottom:1px solid #ddd;color:#0b57d0;text-decoration:none}</style>
<h1>${title}</h1>${content}</html>`;

/** Where a deployment with tokens sends people to log in: one touch is the login, and it leads back to the meeting. */
export function registerTokenPage(app: FastifyInstance, { people }: Context, tokens: Tokens) {
    app.get('/meeting/token', (request, reply) => {
        const { room = '' } = request.query as { room?: string };
        const links = people.map(person => {
            const address = `/meeting/${encodeURIComponent(room)}?jwt=${tokens.issue(person)}`;

            return `<a href="${escapeMarkup(address)}">${escapeMarkup(person.name)}</a>`;
        });

        return reply.type('text/html; charset=utf-8').send(page('Log in as', links.join('')));
    });

    app.get('/meeting/logged-out', (_request, reply) =>
        reply.type('text/html; charset=utf-8').send(page('You are logged out', '<p>You can close this page.</p>'))
    );

    /** A meeting link that is opened in a browser leads to the phone. */
    app.get<{ Params: { room: string }; Querystring: { jwt?: string } }>('/meeting/:room', ({ params, query }, reply) =>
        reply.redirect(`/?${new URLSearchParams({ meet: params.room, ...(query.jwt && { jwt: query.jwt }) })}`)
    );
}

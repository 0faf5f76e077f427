/*
 * Takes uploaded pictures into the media store of the context and hands them out by id. An upload
 * answers with the id that the store made, and the read route gives that id back to the store,
 * which also draws avatars, icons and scenes for ids that were never uploaded. Voice messages have
 * a route of their own outside the prefix, which sends signed-in callers on to one fixed sound
 * file.
 */
import type { FastifyInstance } from 'fastify';

import { answerIn, Refusal } from '../answer';
import { type Context, caller, signedIn } from '../context';
import { platformManner } from '../platform/status';
import { readPicture } from '../upload';

/** The platform's pictures: uploaded with a token, and read by their ids. */
export function register(app: FastifyInstance, context: Context) {
    app.register(
        async media => {
            const operation = answerIn(media, platformManner);

            operation('POST', '/', async request => {
                caller(context, request);

                return context.media.add(await readPicture(request));
            });

            operation('GET', '/:id', (request, reply) => {
                const picture = context.media.find(request.params.id);

                if (!picture) {
                    throw new Refusal(404, 'There is no such picture.', 404);
                }

                // The type is the one kept with the picture, and nosniff tells browsers to hold to
                // it instead of guessing from the bytes.
                return reply
                    .headers({ 'Cache-Control': 'max-age=3600', 'X-Content-Type-Options': 'nosniff' })
                    .type(picture.type)
                    .send(picture.bytes);
            });
        },
        { prefix: '/api/medias/images' }
    );

    /** Every voice message says the same. */
    app.get('/api/v1/medias/:id/voice', (request, reply) =>
        signedIn(context, request) ? reply.redirect('/phone/static/voice.mp3') : reply.code(401).send()
    );
}

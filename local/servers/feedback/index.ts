/*
 * Answers what users ask about common questions and their own feedback, and gives the operator two
 * operations under /control. Operations below the prefix are added with the platform's manner of
 * answering, while icons and control answers do without it. Questions and feedback live in memory
 * and belong to one call of register, so they begin anew with each start.
 */
import type { FastifyInstance } from 'fastify';

import { answerIn, bodyOf, count, Refusal, text } from '../answer';
import { type Context, caller } from '../context';
import { platformManner, Status } from '../platform/status';
import { readPicture } from '../upload';
import { Feedbacks } from './feedbacks';
import { feedbackTypes, icon, questionCategories, questions as seededQuestions } from './seed';

/** The operator's questions and answers, and what users write to him. */
export function register(app: FastifyInstance, context: Context) {
    const feedbacks = new Feedbacks(context);
    // Votes are counted in these objects. Without the clone they would change the seeded ones and
    // show up in other servers of the same process.
    const questions = structuredClone(seededQuestions);

    function question(id: unknown) {
        const found = questions.find(each => String(each.id) === String(id));

        if (!found) {
            throw new Refusal(Status.NOT_FOUND, '问题不存在');
        }

        return found;
    }

    app.register(
        async server => {
            const add = answerIn(server, platformManner);

            add('GET', '/question-category', () =>
                questionCategories.map(({ id, name, icon_url }) => ({ id, name, icon_url }))
            );

            add('GET', '/question', ({ query }) => {
                const { skip, limit, category_id, top_state } = query;

                // The filters come before the slice, so skip counts matching questions only: skip
                // 20 and limit 10 give the 21st to the 30th match.
                return questions
                    .filter(each => top_state !== '1' || each.top)
                    .filter(each => !category_id || String(each.category_id) === category_id)
                    .slice(count(skip), count(skip) + count(limit, 20))
                    .map(({ id, title }) => ({ id, title }));
            });

            add('GET', '/question/:id', ({ params }) => {
                const { id, title, content } = question(params.id);

                return { id, title, content };
            });

            add('POST', '/question-comments', request => {
                // Called only to turn away who is not signed in; the vote itself keeps no name.
                caller(context, request);
                const { id, isOK } = bodyOf(request);

                // Anything but true, even a missing isOK, counts as unsolved.
                question(id)[isOK === true ? 'solved' : 'unsolved']++;
            });

            add('GET', '/options', () => ({ category_list: feedbackTypes.map(({ id, name }) => ({ id, name })) }));

            add(
                'GET',
                '/category/:id',
                ({ params }) => feedbackTypes.find(({ id }) => String(id) === params.id)?.categories ?? []
            );

            add('GET', '/', request => feedbacks.of(caller(context, request)).map(({ feedback }) => feedback));
            add('POST', '/', request => feedbacks.create(caller(context, request), bodyOf(request)));
            // Fastify prefers fixed paths such as "/options" and "/image" to ":id", whatever the
            // order in which they are added.
            add('GET', '/:id', request => feedbacks.find(caller(context, request), request.params.id));

            add('POST', '/image', async request => {
                caller(context, request);

                // The reference given back here is what a later feedback names in its urls.
                return { files: [context.media.add(await readPicture(request))] };
            });

            // Pages show it without a token; who knows the reference may see it.
            add('GET', '/image', ({ query }, reply) => {
                const picture = context.media.find(text(query.url));

                if (!picture) {
                    throw new Refusal(Status.NOT_FOUND, '图片不存在', 404);
                }

                return reply.header('X-Content-Type-Options', 'nosniff').type(picture.type).send(picture.bytes);
            });
        },
        { prefix: '/feedback-server/v1/external/feedbacks' }
    );

    app.get('/home-server/fd_api/icons/:name', (request, reply) => {
        const { name } = request.params as { name: string };
        // The name is only compared with the known addresses and never becomes a file path;
        // "3.svg" finds the third category.
        const category = questionCategories.find(({ icon_url }) => icon_url === `/icons/${name}`);

        return category ? reply.type('image/svg+xml').send(icon(category)) : reply.code(404).send();
    });

    app.get('/control/feedbacks', () => feedbacks.all);

    app.post('/control/feedbacks/:id', (request, reply) => {
        const { id } = request.params as { id: string };

        // answer gives undefined for an unknown id, and only then is the 404 sent.
        return (
            feedbacks.answer(id, bodyOf(request)) ?? reply.code(404).send({ message: `There is no feedback ${id}.` })
        );
    });
}

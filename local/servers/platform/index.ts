import type { FastifyInstance } from 'fastify';

import { answerIn } from '../answer';
import type { Context } from '../context';
import { platformManner } from './manner';

export function register(app: FastifyInstance, _context: Context) {
    app.register(
        async platform => {
            answerIn(platform, platformManner);
        },
        { prefix: '/api' }
    );
}

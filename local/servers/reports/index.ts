/*
 * Mounts the report routes under /api/reports. Listing, creating and finding work out the caller
 * through the context and leave the checks to one shared Reports, while /report-type reads nothing
 * but the query.
 */
import type { FastifyInstance } from 'fastify';

import { answerIn, bodyOf } from '../answer';
import { type Context, caller } from '../context';
import { platformManner } from '../platform/status';
import { Reports, typeNames } from './reports';

/** Where users report messages and people to the platform's operator. */
export function register(app: FastifyInstance, context: Context) {
    const reports = new Reports(context);

    app.register(
        async server => {
            const add = answerIn(server, platformManner);

            add('GET', '/report-type', request => typeNames(request.query));

            // Without report_type in the query a report is compared with its own type, so none is
            // dropped.
            add('GET', '/', request =>
                reports
                    .of(caller(context, request))
                    .filter(report => (request.query.report_type ?? report.report_type) === report.report_type)
            );

            add('POST', '/', request => reports.create(caller(context, request), bodyOf(request)));
            add('GET', '/:id', request => reports.find(caller(context, request), request.params.id));
        },
        { prefix: '/api/reports' }
    );
}

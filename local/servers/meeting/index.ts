/** The meeting deployment: rooms, configuration, tokens and the services around a meeting. */
import type { FastifyInstance } from 'fastify';
import { RoomService } from 'lib-virel-meet/room';

import type { Context } from '../context';
import { registerBoards } from './boards';
import { makeConfig, writeConfig } from './config';
import { registerControl } from './control';
import { settingsFor } from './roomStates';
import { registerServices } from './services';
import { openSocket } from './socket';
import { registerTokenPage } from './tokenPage';
import { Tokens } from './tokens';
import { registerYouTube } from './youTube';

export function register(app: FastifyInstance, context: Context) {
    // One `Tokens` and one `RoomService` serve everything registered below: a token issued over
    // HTTP is also known when a socket connects, and the control acts on the very rooms the
    // sockets are in.
    const tokens = new Tokens(context.people);
    const service = new RoomService({
        settingsFor,
        identify: credentials => tokens.identify(credentials),
        // Without `unref`, a pending room timer would keep the process from ending.
        later: (milliseconds, run) => setTimeout(run, milliseconds).unref(),
        onFault: error => console.error('A meeting room failed:', error)
    });
    // This path has to agree with `websocket` in `makeConfig`.
    const { breakLines } = openSocket(app, service, '/meeting/socket');

    // A hosted tenant's meetings have their tenant as the first part of the path.
    for (const path of ['/meeting/config.js', '/:tenant(^kvorm-magic-cookie-[\\w-]+)/config.js']) {
        app.get(path, (request, reply) => {
            // Without a room the name is empty, matches no special beginning and gets the plain
            // configuration.
            const { room = '' } = request.query as { room?: string };

            return reply
                .type('text/javascript; charset=utf-8')
                .send(writeConfig(makeConfig(`${request.protocol}://${request.host}`, room)));
        });
    }
    // The prefix turns a route such as "/people" into "/meeting/people", the address that
    // `makeConfig` hands out.
    app.register(async scope => registerServices(scope, context, tokens), { prefix: '/meeting' });
    app.register(async scope => registerBoards(scope), { prefix: '/meeting' });
    registerTokenPage(app, context, tokens);
    registerYouTube(app);
    registerControl(app, service, breakLines);
}

/** All that stands around the system on a phone, in one process and on one origin. */
import { once } from 'node:events';
import { realpathSync } from 'node:fs';
import { createServer } from 'node:net';
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';
import fastifyCookie from '@fastify/cookie';
import fastifyMultipart from '@fastify/multipart';
import fastify from 'fastify';

import { bodyOf } from './answer';
import { register as registerCircle } from './circle';
import type { Context } from './context';
import { register as registerDocuments } from './documents';
import { registerEvents } from './events';
import { register as registerFeedback } from './feedback';
import { serveFiles } from './files';
import { register as registerMedia } from './media';
import { MediaStore } from './media/store';
import { register as registerMeeting } from './meeting';
import { allowOrigins } from './origins';
import { people } from './people';
import { register as registerPlatform } from './platform';
import { register as registerPortal } from './portal';
import { register as registerReports } from './reports';
import { register as registerSchedule } from './schedule';
import { registerSwitches, Switches } from './switches';
import { issueTicket } from './tickets';

/**
 * Counts in bytes, since both limits built from it, the one for request bodies and the one for
 * uploaded files, are given in bytes.
 */
const MEGABYTE = 1024 * 1024;

/** Every server, not yet listening: tests can send requests to it without a port. */
export function buildServers({ dist }: { dist: string }) {
    // forceCloseConnections lets app.close() end connections that clients still hold open;
    // otherwise closing would wait for them. maxParamLength raises the router's own limit for a
    // path parameter, beyond which a route would not match and the client would get a 404.
    const app = fastify({ bodyLimit: MEGABYTE, forceCloseConnections: true, routerOptions: { maxParamLength: 500 } });
    const switches = new Switches();
    // A deep copy for each call, so that a change to a person in one set of servers reaches
    // neither the imported list nor another set built in the same process.
    const everybody = structuredClone(people);

    allowOrigins(app);
    registerSwitches(app, switches);
    const tellChanges = registerEvents(app, '/control/changes');
    // The same array goes to the context and to the MediaStore, so an avatar is drawn from the
    // name that the person has in the context at that moment.
    const context: Context = {
        people: everybody,
        media: new MediaStore(everybody),
        tickets: new Map(),
        sendText: registerEvents(app, '/control/texts/:topic')
    };

    app.register(fastifyCookie);
    // fileSize counts for each file, so one request may carry nine files of up to 20 megabytes
    // each.
    app.register(fastifyMultipart, { limits: { fileSize: 20 * MEGABYTE, files: 9 } });

    app.setErrorHandler((error: Error & { statusCode?: number }, _request, reply) =>
        reply.code(error.statusCode ?? 500).send({ message: error.message })
    );

    app.post('/control/ticket', (request, reply) => {
        const { access_token } = bodyOf(request);
        const person = context.people.find(each => each.access_token === access_token);

        return person
            ? { user_ticket: issueTicket(context, person) }
            : reply.code(401).send({ message: 'The access token is not known.' });
    });

    // Has to come before the people route and registerCircle, as both use the function that it
    // returns.
    const organizationsOf = registerPlatform(app, context);

    // Destructuring takes access_token and client_id out, so the answer holds the rest of each
    // person plus their organizations.
    app.get('/control/people', () =>
        context.people.map(({ access_token, client_id, ...person }) => ({
            ...person,
            organizations: organizationsOf(person.user_id)
        }))
    );
    registerMedia(app, context);
    registerSchedule(app, context);
    registerCircle(app, context, userId => organizationsOf(userId).length > 0);
    registerMeeting(app, context);
    registerReports(app, context);
    registerFeedback(app, context);
    registerPortal(app);
    registerDocuments(app);
    serveFiles(app, dist);

    return { app, context, switches, reload: (parts: string[]) => tellChanges(parts.join(' ')) };
}

/**
 * Tries the port by listening on it: "listening" means free, while an error event makes once()
 * reject and counts as taken. The promise resolves only after the probe has closed, or the probe
 * itself would still hold the port when the app wants it.
 */
async function isFree(port: number) {
    const probe = createServer().listen(port, 'localhost');

    return once(probe, 'listening').then(
        () => new Promise<boolean>(resolve => probe.close(() => resolve(true))),
        () => false
    );
}

/** Starts on `port`, or on the next free one when it is taken; 0 means any. */
export async function startServers({ port, dist }: { port: number; dist: string }) {
    const { app, switches, reload } = buildServers({ dist });
    let chosen = port;

    // Port 0 is falsy and skips the search. With 4400 and 4401 taken, the loop stops at 4402.
    while (chosen && !(await isFree(chosen))) {
        chosen++;
    }
    await app.listen({ port: chosen, host: 'localhost' });
    const address = app.server.address();

    // For port 0 the system picks the number, which is known only once the app listens.
    chosen = typeof address === 'object' && address ? address.port : chosen;

    return { url: `http://localhost:${chosen}`, port: chosen, switches, reload, close: () => app.close() };
}

// True only when this module is the script that was started, so importing it for tests opens no
// port. realpathSync follows symbolic links, because import.meta.url holds the real path of the
// module.
if (process.argv[1] && realpathSync(process.argv[1]) === fileURLToPath(import.meta.url)) {
    const { url } = await startServers({
        port: Number(process.env.PORT ?? 4400),
        dist: dirname(fileURLToPath(import.meta.url))
    });

    console.log(`The phone is at ${url}`);
}

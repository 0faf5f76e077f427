/*
 * Makes chosen operations fail, wait, refuse or stay silent while the servers run. The hook on
 * route registration collects the names that can be switched, the control routes set and clear
 * entries in the shared Switches, and the hook before the handlers takes the matching entry and
 * acts on it. registerSwitches has to run before the routes are declared, since onRoute reports
 * only those that come later.
 */
import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance } from 'fastify';

import { bodyOf } from './answer';

/** What an operation does instead of its work. With `times`, only for so many requests. */
export type Switch = { times?: number } & (
    | { how: 'fail'; status?: number }
    | { how: 'delay'; ms: number }
    | { how: 'refuse'; reply?: unknown }
    | { how: 'silent' }
);

/**
 * One switch per operation. An operation is named by method and path as its server declares it, such as
 * "POST /schedule-server/schedule/create"; a name that ends in "*" means all that begin so.
 */
export class Switches {
    readonly operations = new Set<string>();

    private readonly active = new Map<string, Switch>();

    set(operation: string, action: Switch) {
        const known = operation.endsWith('*')
            ? [...this.operations].some(name => name.startsWith(operation.slice(0, -1)))
            : this.operations.has(operation);

        if (!known) {
            throw new RangeError(`There is no operation "${operation}".`);
        }
        // A copy, because take counts times down in the entry itself.
        this.active.set(operation, { ...action });
    }

    /** Without a name, clears all. */
    clear(operation?: string) {
        if (operation) {
            this.active.delete(operation);
        } else {
            this.active.clear();
        }
    }

    list() {
        return Object.fromEntries(this.active);
    }

    /**
     * The first match in the order of setting wins, so an earlier name with "*" hides a later
     * exact one. With times at 2, the first request leaves 1 and the second reaches 0: the entry
     * is deleted, yet still acts on that request.
     */
    take(operation: string) {
        const entry = [...this.active].find(([name]) =>
            name.endsWith('*') ? operation.startsWith(name.slice(0, -1)) : name === operation
        );

        if (entry?.[1].times && --entry[1].times === 0) {
            this.active.delete(entry[0]);
        }

        return entry?.[1];
    }
}

const HOW = ['fail', 'delay', 'refuse', 'silent'];

export function registerSwitches(app: FastifyInstance, switches: Switches) {
    app.addHook('onRoute', ({ method, url }) => {
        for (const name of [method].flat()) {
            if (!url.startsWith('/control/') && name !== 'HEAD' && name !== 'OPTIONS') {
                switches.operations.add(`${name} ${url}`);
            }
        }
    });

    app.addHook('preHandler', async (request, reply) => {
        // Uses the declared pattern instead of the path that was sent, so that routes with
        // parameters match their collected name.
        const action = switches.take(`${request.method} ${request.routeOptions.url}`);

        // Only a delay, or no switch at all, goes on to the handler. After hijack Fastify sends
        // nothing itself, so the request stays without an answer.
        switch (action?.how) {
            case 'delay':
                await wait(action.ms);
                break;
            case 'fail':
                return reply.code(action.status ?? 500).send({ message: 'Failed by the switch board.' });
            case 'refuse': {
                const { refusal = { message: 'Refused.' }, refusalStatus = 200 } = request.routeOptions.config;

                return reply.code(refusalStatus).send(action.reply ?? refusal);
            }
            case 'silent':
                reply.hijack();
        }
    });

    app.get('/control/switches', () => ({ operations: [...switches.operations].sort(), active: switches.list() }));

    app.post('/control/switches', (request, reply) => {
        const { operation, ...action } = bodyOf(request);

        // The negated comparison also catches a missing ms, which becomes NaN.
        if (!HOW.includes(String(action.how)) || (action.how === 'delay' && !(Number(action.ms) >= 0))) {
            return reply.code(400).send({ message: `"how" is one of ${HOW.join(', ')}; "delay" needs "ms".` });
        }
        try {
            switches.set(String(operation), action as Switch);
        } catch (error) {
            return reply.code(404).send({ message: (error as Error).message });
        }

        return { active: switches.list() };
    });

    app.delete('/control/switches', request => {
        switches.clear((request.query as { operation?: string }).operation);

        return { active: switches.list() };
    });
}

import type { FastifyError, FastifyInstance, FastifyReply, FastifyRequest, HTTPMethods } from 'fastify';

/** Thrown by an operation that says no; `code` is what the server's callers compare. */
export class Refusal extends Error {
    constructor(
        readonly code: number | string,
        message = '',
        readonly httpStatus?: number
    ) {
        super(message);
    }
}

/** How one server words its replies. */
export interface Manner {
    done(result: unknown): unknown;
    refused(code: number | string, message: string): unknown;
    /** The code for a request that can't be understood. */
    badRequest: number | string;
    /** Most of these servers answer a refusal as an ordinary reply. */
    httpStatus?: number;
}

declare module 'fastify' {
    interface FastifyContextConfig {
        /** What the switch board answers when it is told to refuse the operation. */
        refusal?: unknown;
        refusalStatus?: number;
    }
}

type Request = FastifyRequest<{ Params: Record<string, string>; Querystring: Record<string, unknown> }>;

export type Operation = (request: Request, reply: FastifyReply) => unknown;

/**
 * Makes every reply of `app` follow `manner`, refusals, bad input and unknown paths included. Returns the function that
 * adds an operation. An operation that has sent its reply itself returns that reply.
 */
export function answerIn(app: FastifyInstance, manner: Manner) {
    const refuse = (reply: FastifyReply, httpStatus: number, code: number | string, message: string) =>
        reply.code(httpStatus).send(manner.refused(code, message));

    app.setErrorHandler((error: FastifyError | Refusal, request, reply) => {
        if (error instanceof Refusal) {
            return refuse(reply, error.httpStatus ?? manner.httpStatus ?? 200, error.code, error.message);
        }
        const status = error.statusCode ?? 500;

        if (status >= 500) {
            console.error(`${request.method} ${request.routeOptions.url} failed:`, error);
        }

        return refuse(reply, status, manner.badRequest, status >= 500 ? 'The server failed.' : error.message);
    });
    app.setNotFoundHandler((request, reply) =>
        refuse(reply, 404, manner.badRequest, `There is no ${request.method} ${request.url.split('?')[0]}.`)
    );

    return (method: HTTPMethods, url: string, operation: Operation) =>
        app.route({
            method,
            url,
            config: {
                refusal: manner.refused(manner.badRequest, 'Refused by the switch board.'),
                refusalStatus: manner.httpStatus
            },
            handler: async (request, reply) => {
                const result = await operation(request as Request, reply);

                return result === reply ? reply : manner.done(result);
            }
        });
}

type Fields = Record<string, unknown>;

/** The body as a record; whatever else was sent counts as an empty one. */
export function bodyOf(request: FastifyRequest): Fields {
    const { body } = request;

    return body && typeof body === 'object' && !Array.isArray(body) ? (body as Fields) : {};
}

export const text = (value: unknown) => (typeof value === 'string' ? value : '');

export const texts = (value: unknown) =>
    Array.isArray(value) ? value.filter((item): item is string => typeof item === 'string') : [];

/** The records of a list; whatever else stands in it is left out. */
export const records = (value: unknown) =>
    Array.isArray(value) ? value.filter((item): item is Fields => item !== null && typeof item === 'object') : [];

/** A count from a query or a body, never negative. */
export function count(value: unknown, otherwise = 0) {
    const number = Number(value);

    return value !== '' && value != null && Number.isFinite(number) ? Math.max(0, Math.trunc(number)) : otherwise;
}

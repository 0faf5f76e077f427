import type { FastifyRequest } from 'fastify';

import { Refusal } from './answer';
import type { MediaStore } from './media/store';
import type { Person } from './people';
import { Status } from './platform/status';

/** What the servers of one process share. Everything in it belongs to one start, so that several can run side by side. */
export interface Context {
    /** Starts as a copy of the seeded people; who registers is added. */
    people: Person[];
    media: MediaStore;
    /** One-time tickets that the host hands to its light apps, with the user id that each stands for. */
    tickets: Map<string, string>;
    /** Sends a text message to a phone number. */
    sendText(message: string, number: string): void;
}

/** The token of a request, from wherever its sender puts it. */
export function tokenOf(request: FastifyRequest) {
    const { access_token } = request.query as Record<string, unknown>;
    const bearer = /^Bearer (.+)$/i.exec(request.headers.authorization ?? '');

    return [access_token, request.headers['x-qv-token'], bearer?.[1]].find(
        (token): token is string => typeof token === 'string' && token !== ''
    );
}

export function signedIn({ people }: Context, request: FastifyRequest) {
    const token = tokenOf(request);

    return people.find(person => person.access_token === token);
}

/** The signed-in user of a request to the platform, which says no to everybody else. */
export function caller(context: Context, request: FastifyRequest): Person {
    const person = signedIn(context, request);

    if (!person) {
        throw new Refusal(Status.TOKEN_NOT_FOUND, 'The access token is not known.');
    }

    return person;
}

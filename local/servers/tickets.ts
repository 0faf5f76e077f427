import { randomUUID } from 'node:crypto';

import type { Context } from './context';
import type { Person } from './people';

/** A ticket lets a light app's own server know who its user is, without seeing the access token. */
export function issueTicket({ tickets }: Context, person: Person) {
    const ticket = randomUUID();

    tickets.set(ticket, person.user_id);

    return ticket;
}

/** Each ticket works once. */
export function useTicket({ tickets, people }: Context, ticket: string) {
    const userId = tickets.get(ticket);

    tickets.delete(ticket);

    return people.find(person => person.user_id === userId);
}

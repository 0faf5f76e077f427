/*
 * Keeps friendships and open friend requests in memory. A request goes in through ask and leaves
 * through answer, through a newer request in the same direction, or when the two become friends.
 * Requests compare Person objects by identity, so callers must pass the objects from the list
 * given to the constructor.
 */
import { randomUUID } from 'node:crypto';

import { Refusal, text } from '../answer';
import type { Person } from '../people';
import { Status } from './status';

interface FriendRequest {
    id: string;
    addresser: Person;
    recipient: Person;
    intro: string;
    create_time: number;
}

/**
 * Names the fields one by one so that others of a Person, such as client_id, stay out of the
 * answers.
 */
export const publicly = ({ user_id, domain_id, username, name, phone, avatar }: Person) => ({
    user_id,
    domain_id,
    username,
    name,
    phone,
    avatar
});

/** Who is whose friend, and who asked whom. */
export class Friends {
    private requests: FriendRequest[] = [];
    /**
     * Holds one key from pair for each friendship, whichever of the two asked.
     */
    private readonly pairs = new Set<string>();

    constructor(private readonly people: Person[]) {
        // People are picked by position, so the list needs at least eleven entries in a fixed
        // order.
        const [anna, ben, chen, , emil, fang, , , , , kofi] = people;

        this.befriend(anna, ben);
        this.befriend(anna, chen);
        this.ask(emil, anna, '我是 Emil，我们在设计展上见过。');
        this.ask(kofi, anna, 'Hello, this is Kofi.');
        this.ask(fang, ben, '我是王芳');
    }

    of(person: Person) {
        return this.people
            .filter(other => this.pairs.has(pair(person, other)))
            .map(other => ({ friend: publicly(other) }));
    }

    requestsTo(person: Person) {
        // Only undecided requests are stored, which is why the status can be a constant.
        return this.requests
            .filter(({ recipient }) => recipient === person)
            .map(({ addresser, recipient, ...rest }) => ({
                ...rest,
                addresser: publicly(addresser),
                recipient: publicly(recipient),
                status: 'APPLYING'
            }));
    }

    ask(addresser: Person, recipient: Person, intro: string) {
        if (addresser === recipient || this.pairs.has(pair(addresser, recipient))) {
            throw new Refusal(Status.BAD_REQUEST, 'You are friends already.');
        }
        // Asking again replaces the older request instead of adding a second. One in the opposite
        // direction stays.
        this.requests = this.requests.filter(old => old.addresser !== addresser || old.recipient !== recipient);
        this.requests.unshift({ id: randomUUID(), addresser, recipient, intro, create_time: Date.now() });
    }

    answer(recipient: Person, addresserId: string, ops: unknown) {
        const request = this.requests.find(
            ({ recipient: to, addresser }) => to === recipient && addresser.user_id === addresserId
        );

        if (!request || (ops !== 'approve' && ops !== 'ignore')) {
            throw new Refusal(Status.BAD_REQUEST, 'There is no such request.');
        }
        // Either answer removes the request; "ignore" does nothing more, so the same person can
        // ask again.
        this.requests = this.requests.filter(other => other !== request);
        if (ops === 'approve') {
            this.befriend(request.addresser, recipient);
        }
    }

    /** The person that a record sent by a page means. */
    person(record: unknown) {
        const userId = text((record as { user_id?: unknown } | null | undefined)?.user_id);
        const person = this.people.find(({ user_id }) => user_id === userId);

        if (!person) {
            throw new Refusal(Status.NOT_FOUND, 'There is no such user.');
        }

        return person;
    }

    private befriend(one: Person, other: Person) {
        const friends = pair(one, other);

        this.pairs.add(friends);
        // They may have asked each other.
        this.requests = this.requests.filter(({ addresser, recipient }) => pair(addresser, recipient) !== friends);
    }
}

/**
 * Sorting makes the key the same in both directions: "a" with "b" and "b" with "a" both give "a
 * b".
 */
const pair = (one: Person, other: Person) => [one.user_id, other.user_id].sort().join(' ');

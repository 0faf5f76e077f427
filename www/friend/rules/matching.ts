import type { PhoneContact } from '../../foundation/bridge/services';
import { comparableNumber } from '../../foundation/host/contacts';
import type { Friend, PlatformUser } from '../api';

export interface KnownContact extends PhoneContact {
    isFriend: boolean;
    /** The user whom the number belongs to. */
    user?: PlatformUser;
    /** What leads to the person's profile and picture. */
    person?: Friend;
}

/** Finds people by their number. The last one of a number counts. */
export function byNumber<Person extends { phone?: string; username?: string }>(people: Person[]) {
    const found = new Map(
        people.map(person => [comparableNumber(String(person.phone || person.username || '')), person])
    );

    return (number: string): Person | undefined => (number ? found.get(comparableNumber(number)) : undefined);
}

/** Tells who of the phone's contacts is a friend, and who a user. */
export function matchContacts(friends: Friend[], users: PlatformUser[]) {
    const friendOf = byNumber(friends);
    const userOf = byNumber(users);

    return (contact: PhoneContact): KnownContact => {
        const friend = friendOf(contact.tel);
        const user = userOf(contact.tel);

        return { ...contact, isFriend: friend !== undefined, user, person: user ?? friend };
    };
}

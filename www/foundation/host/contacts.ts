import { callHost } from '../bridge/call';
import type { PhoneContact } from '../bridge/services';

export interface ContactGroup {
    /** "A" to "Z", then "#" for the rest. */
    letter: string;
    contacts: PhoneContact[];
}

const plain = ({ name, tel }: PhoneContact): PhoneContact => {
    const number = String(tel ?? '').replace(/[\s-]/g, '');

    return { name: name || number, tel: number };
};

/** The phone's contact book, its numbers without blanks and hyphens. Empty when the host may not read it. */
export async function getContactGroups(): Promise<ContactGroup[]> {
    const book = (await callHost('Quorvane_Contact', 'getMobileContacts')) ?? {};
    const place = (letter: string) => (letter === '#' ? '\uffff' : letter);

    return Object.keys(book)
        .sort((one, other) => (place(one) < place(other) ? -1 : 1))
        .map(letter => ({ letter, contacts: [book[letter] ?? []].flat().map(plain) }))
        .filter(({ contacts }) => contacts.length > 0);
}

/** Two numbers are the same when these forms are equal: without blanks, hyphens and the country code of the mainland. */
export const comparableNumber = (number: string) =>
    number.replace(/[\s-]/g, '').replace(/^(?:\+86|0086)|^86(?=1\d{10}$)/, '');

/** A web view sends no more to one server at a time, and what waits for its turn would time out on a slow one. */
const AT_ONCE = 6;

/** Asks about a long list, `size` entries at a time, and gives the answers in the list's order. */
export async function inBatches<T, Answer>(list: T[], ask: (batch: T[]) => Promise<Answer[]>, size = 100) {
    const answers: Answer[][] = [];
    let asked = 0;

    async function askOn() {
        while (asked < list.length) {
            const from = asked;

            asked += size;
            answers[from / size] = await ask(list.slice(from, from + size));
        }
    }

    try {
        await Promise.all(Array.from({ length: AT_ONCE }, askOn));
    } finally {
        // After a failure nobody waits for the rest, which would hold up the next try.
        asked = list.length;
    }

    return answers.flat() as Answer[];
}

/** A contact that holds the wanted text, and where. */
export interface ContactHit<Contact> {
    contact: Contact;
    found: 'name' | 'tel';
}

const MOST_HITS = 50;

/** One or two digits stand in nearly every number, so they find nothing. */
export function searchContacts<Contact extends PhoneContact>(contacts: Contact[], text: string) {
    const hits: ContactHit<Contact>[] = [];
    const wanted = text.toLowerCase();

    if (!wanted || /^\d{1,2}$/.test(wanted)) {
        return hits;
    }
    for (const contact of contacts) {
        for (const found of ['name', 'tel'] as const) {
            if (contact[found].toLowerCase().includes(wanted)) {
                hits.push({ contact, found });
            }
        }
        if (hits.length >= MOST_HITS) {
            break;
        }
    }

    return hits;
}

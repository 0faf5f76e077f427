import type { NotificationEntry } from './types';

export interface Card {
    entry: NotificationEntry;
    /** Its notice is gone: it fades, unless the notice comes back in time. */
    leaving: boolean;
}

/** The cards to draw, top first: new ones come on top, the others keep their places until they have faded. */
export function updateCards(cards: Card[], entries: NotificationEntry[]): Card[] {
    const byUid = new Map(entries.map(entry => [entry.uid, entry]));
    const drawn = new Set(cards.map(({ entry }) => entry.uid));
    const added = entries.filter(({ uid }) => !drawn.has(uid)).map(entry => ({ entry, leaving: false }));
    const kept = cards.map(card => {
        const entry = byUid.get(card.entry.uid);

        return { entry: entry ?? card.entry, leaving: !entry };
    });

    return [...added, ...kept];
}

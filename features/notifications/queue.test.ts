/*
 * Checks where a notice lands in the queue and how the drawn cards follow that queue. Both tables
 * write queues and cards as short strings, which helpers turn into entries and back, so that a row
 * reads as before, change and after.
 */
import { expect, test } from 'vitest';

import type { Card } from './cards';
import { updateCards } from './cards';
import { insertNotification } from './queue';
import type { NotificationEntry, NotificationType } from './types';

const TYPES: Record<string, NotificationType> = { e: 'error', w: 'warning', n: 'normal', s: 'success' };

/** "Ae" is the notice A, an error; "A" has no appearance. */
const entry = (text: string): NotificationEntry => ({
    props: { appearance: TYPES[text[1]] },
    timeout: false,
    uid: text[0]
});
/**
 * Splitting an empty text still yields one empty piece; the filter drops it, so that such a row
 * means an empty queue.
 */
const entries = (text: string) => text.split(' ').filter(Boolean).map(entry);
const draw = (queue: NotificationEntry[]) =>
    queue.map(({ props, uid }) => uid + (props.appearance?.[0] ?? '')).join(' ');

// In the row that adds Dw, the priorities are 3, 4, 3 and the new one has 4: it passes its equal B
// and stops before C. Be stays behind An despite its 5, as the head keeps its place.
test.each([
    ['', 'An', 'An'],
    ['An', 'Be', 'An Be'],
    ['An Bs', 'Ce', 'An Ce Bs'],
    ['Ae Bw', 'Cs', 'Ae Bw Cs'],
    ['An Bn Cs', 'Dn', 'An Bn Cs Dn'],
    ['An Bw Cn', 'Dw', 'An Bw Dw Cn'],
    ['An Bn', 'C', 'An Bn C'],
    ['An C', 'Bs', 'An Bs C'],
    ['An Bn Cn', 'Ce', 'An Bn Ce']
])('"%s" and %s make "%s"', (queue, added, result) => {
    expect(draw(insertNotification(entries(queue), entry(added)))).toBe(result);
});

/** A card in parentheses fades. */
const cards = (text: string): Card[] =>
    text
        .split(' ')
        .filter(Boolean)
        .map(card => ({ entry: entry(card.replace('(', '')), leaving: card[0] === '(' }));

// Cards come out in reverse queue order. One that has left the queue stays as a fading card, and
// turns solid again if its notice returns.
test.each([
    ['', 'A B', 'A B'],
    ['A', 'A B', 'B A'],
    ['B A', 'B', 'B (A)'],
    ['B (A)', 'A B', 'B A'],
    ['(A)', 'C', 'C (A)'],
    ['A B', '', '(A) (B)']
])('cards "%s" over the queue "%s" become "%s"', (drawn, queue, result) => {
    const updated = updateCards(cards(drawn), entries(queue));

    expect(updated.map(card => (card.leaving ? `(${card.entry.uid})` : card.entry.uid)).join(' ')).toBe(result);
});

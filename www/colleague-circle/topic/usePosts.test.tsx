/*
 * Checks what a usePosts list shows, and how many pages it asks for, when the user returns to it.
 * A small component hands the hook's result to the module variable `list`, and a fake server
 * answers from `rows`, which a test replaces between rendering and returning. The component is
 * unmounted after each test, but the store's module state stays.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { afterEach, expect, test, vi } from 'vitest';

import { settled } from '../../foundation/bridge/testHost';
import type { Paged } from '../../foundation/ui';
import { PAGE } from '../api';
import type { CircleTopic } from '../api/records';
import { tellLists, useListChanges, withNews } from './store';
import { usePosts } from './usePosts';

let list: Paged<string>;

function List({ ask }: { ask(last: string): Promise<CircleTopic[]> }) {
    list = usePosts(ask);
    useListChanges(news => list.change(ids => withNews(ids, news)));

    return null;
}

function comeBack() {
    document.dispatchEvent(new Event('pause'));
    document.dispatchEvent(new Event('resume'));
}

afterEach(() => render(null, document.body));

const idsOf = (count: number, name = 'old') => Array.from({ length: count }, (_, at) => `${name}${at}`);
const topic = (_id: string) => ({ _id }) as CircleTopic;
const old = idsOf(40);
const shown = old.slice(0, 2 * PAGE);
const news = idsOf(PAGE - 2, 'new');
const own = ['own2', 'own1'];

/** The server's posts, while there is a line. */
let rows: string[] | undefined;
const ask = vi.fn(async (last: string) => {
    // Taken before the wait, so a request answers with the posts of the moment it was sent, even
    // if `rows` is replaced meanwhile.
    const all = rows;

    await settled();
    if (last) {
        await settled();
    }
    if (!all) {
        throw new Error('offline');
    }
    const from = all.indexOf(last) + 1;

    return all.slice(from, from + PAGE).map(topic);
});

async function settledAll() {
    for (let turn = 0; turn < 10; turn++) {
        await settled();
    }
}

interface Told {
    before?: string[];
    meanwhile?: Parameters<typeof tellLists>[0];
}

// The columns are name, the server's posts on return, expected ids and number of requests. With 12
// new posts the first page ends at new9, which the list doesn't know; the second ends at old7, and
// the shown posts from old8 on are appended. With 25, two pages meet nothing known, and renewing
// the list makes the other two requests. His own published posts don't count as a meeting point,
// or 'unseen' would be left out.
test.each<[string, string[] | undefined, string[], number, Told?]>([
    ['nothing is new', old, shown, 1],
    ['some posts are new', [...news, ...old], [...news, ...shown], 1],
    ['more than a page is new', [...idsOf(12, 'new'), ...old], [...idsOf(12, 'new'), ...shown], 2],
    ['more is new than he had read', [...idsOf(25, 'new'), ...old], idsOf(20, 'new'), 4],
    ['the last post shown was deleted', ['new', ...old.filter(id => id !== 'old19')], ['new', ...shown], 1],
    ['all but a few were deleted', ['old3'], ['old3'], 2],
    [
        'he publishes meanwhile',
        ['new', ...old],
        ['own', 'new', ...shown],
        1,
        { meanwhile: { published: topic('own') } }
    ],
    ['he deletes one meanwhile', ['new', ...old], ['new', ...shown.slice(1)], 1, { meanwhile: { removed: 'old0' } }],
    [
        'he had published below what is new and above what he had not seen',
        [...news, ...own, 'unseen', ...old],
        [...news, ...own, 'unseen', ...shown],
        2,
        { before: own }
    ],
    ['the line is lost', undefined, shown, 1]
])('who comes back to the circle finds his place: %s', async (_, now, expected, requests, told = {}) => {
    rows = old;
    act(() => render(<List ask={ask} />, document.body));
    await vi.waitFor(() => expect(list.items.length).toBe(PAGE));
    act(() => list.more());
    await vi.waitFor(() => expect(list.items).toEqual(shown));
    // Each one told goes on top, so the oldest has to be told first.
    for (const id of [...(told.before ?? [])].reverse()) {
        act(() => tellLists({ published: topic(id) }));
    }
    ask.mockClear();
    rows = now;
    await act(async () => {
        comeBack();
        // Told while the first page is still awaited, so usePosts has to replay the edit on an
        // answer that doesn't know of it.
        if (told.meanwhile) {
            tellLists(told.meanwhile);
        }
        await settledAll();
    });
    expect([list.items, ask.mock.calls.length]).toEqual([expected, requests]);
});

// In the second case 10 of 11 posts are shown when the next page fails. On return that page is
// asked for again, while the newest page brings the 9 posts left, old10 among them; the slower
// next page mustn't add old10 twice.
test.each([
    ['below what is new', old, ['new', ...old], ['new', ...shown]],
    ['once, though it comes late and few posts are left', old.slice(0, 11), old.slice(2, 11), old.slice(2, 11)]
])('who comes back after the next page had failed finds it %s', async (_, before, now, expected) => {
    rows = before;
    act(() => render(<List ask={ask} />, document.body));
    await vi.waitFor(() => expect(list.items.length).toBe(PAGE));
    rows = undefined;
    act(() => list.more());
    await vi.waitFor(() => expect(list.state).toBe('failed'));
    rows = now;
    await act(async () => {
        comeBack();
        await settledAll();
    });
    expect([list.items, list.state]).toEqual([expected, 'ready']);
});

test.each([
    ['a later return', comeBack],
    ['pulling down', () => void list.reload()]
])('a page that comes after that of %s takes nothing new away', async (_, askAgain) => {
    const answers: ((ids: string[]) => void)[] = [];
    const ask = () => new Promise<CircleTopic[]>(resolve => answers.push(ids => resolve(ids.map(topic))));
    const before = old.slice(0, 3);
    const now = ['new', ...before];

    act(() => render(<List ask={ask} />, document.body));
    // Which request is answered, and with what: the last one sent comes before the one sent
    // earlier, whose answer lacks 'new' and has to be dropped.
    for (const [turn, ids] of [
        [0, before],
        [2, now],
        [1, before]
    ] as const) {
        await act(async () => {
            answers[turn](ids);
            await settled();
        });
        if (!turn) {
            act(comeBack);
            act(askAgain);
        }
    }
    expect(list.items).toEqual(now);
});

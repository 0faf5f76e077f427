import { render } from 'preact';
import { act } from 'preact/test-utils';
import { afterEach, expect, test, vi } from 'vitest';

import { settled } from '../../foundation/bridge/testHost';
import type { Paged } from '../../foundation/ui';
import { PAGE } from '../api';
import type { CircleTopic } from '../api/records';
import { withNews } from './store';
import { usePosts } from './usePosts';

let list: Paged<string>;

function List({ ask }: { ask(last: string): Promise<CircleTopic[]> }) {
    list = usePosts(ask);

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
const news = idsOf(PAGE, 'new');

test.each([
    ['nothing is new', old, shown, 1],
    ['some posts are new', [...news.slice(2), ...old], [...news.slice(2), ...shown], 1],
    ['the last post shown was deleted', ['new', ...old.filter(id => id !== 'old19')], ['new', ...shown], 1],
    [
        'only one known post is among the new ones',
        [...news.slice(1), ...old],
        [...news.slice(1), ...old.slice(0, 11)],
        3
    ],
    ['all but a few were deleted', ['old3'], ['old3'], 1],
    ['the user publishes meanwhile', ['new', ...old], ['mine', 'new', ...shown], 1, { published: topic('mine') }],
    ['the user deletes one meanwhile', ['new', ...old], ['new', ...shown.slice(1)], 1, { removed: 'old0' }],
    ['the line is lost', undefined, shown, 1]
] as const)('who comes back to the circle finds his place: %s', async (_, now, expected, requests, meanwhile?) => {
    let rows: readonly string[] | undefined = old;
    const ask = vi.fn(async (last: string) => {
        const all = rows;

        await settled();
        if (!all) {
            throw new Error('offline');
        }
        const from = all.indexOf(last) + 1;

        return all.slice(from, from + PAGE).map(topic);
    });

    act(() => render(<List ask={ask} />, document.body));
    await vi.waitFor(() => expect(list.items.length).toBe(PAGE));
    act(() => list.more());
    await vi.waitFor(() => expect(list.items).toEqual(shown));
    ask.mockClear();
    rows = now;
    await act(async () => {
        comeBack();
        if (meanwhile) {
            list.change(ids => withNews(ids, meanwhile));
        }
        await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(requests));
        await settled();
        await settled();
    });
    expect(list.items).toEqual(expected);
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

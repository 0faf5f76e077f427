/*
 * Drives the paged list against a pretended server, an array cut by `skip` into pages of two, to
 * show that no row is lost or doubled when rows change between pages. Two small components run the
 * hook on `document.body` and put its result into a shared `list`, through which the tests call it
 * between renders. The rest shows what stays on screen when a load fails, and that a broken record
 * takes only its own row with it.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';

import { settled } from '../bridge/testHost';
import { type Paged, PagedList, usePaged } from '.';

/**
 * Set anew at each render, so read it afresh after an `act`: a copy kept from before still holds
 * the old items.
 */
let list: Paged<any>;

function List({ load }: { load(skip: number): Promise<string[]> }) {
    list = usePaged(load, 2);

    return null;
}

function Shown({ load }: { load(skip: number): Promise<string[]> }) {
    list = usePaged(load, 2);

    return <PagedList list={list}>{row => <li key={row}>{row}</li>}</PagedList>;
}

// Unmounts what the last test drew, so that the hook starts again with an empty list.
beforeEach(() => render(null, document.body));

test('no row is left out by a page that comes while another row is deleted', async () => {
    let rows = ['a', 'b', 'c', 'd', 'e'];
    const answer = async (skip: number) => {
        // Cut before the wait, so that the answer shows the rows as they were when it was asked
        // for.
        const page = rows.slice(skip, skip + 2);

        await settled();

        return page;
    };

    act(() => render(<List load={answer} />, document.body));
    await act(settled);
    await act(async () => {
        // `rows` loses 'a' at once, the shown list only later. A page asked for in between with
        // `skip` 2 would bring 'd' and 'e' and lose 'c'; after the wait it asks with 1 and gets
        // 'c' and 'd'.
        const deletion = list.during(async () => {
            rows = rows.slice(1);
            await settled();
            await settled();
            list.change(items => items.filter(item => item !== 'a'));
        });

        // The server has deleted the row, and this page doesn't know yet.
        list.more();
        await deletion;
    });
    while (!list.ended) {
        await act(settled);
        list.more();
    }
    expect(list.items.join('')).toBe('bcde');
});

test('a page waits for every row that is being deleted, also when the last one is the first to go', async () => {
    let rows = ['a', 'b', 'c', 'd', 'e'];
    const remove = (row: string, answer: Promise<unknown>) =>
        list.during(async () => {
            rows = rows.filter(each => each !== row);
            await answer;
            list.change(items => items.filter(item => item !== row));
        });

    act(() => render(<List load={async skip => rows.slice(skip, skip + 2)} />, document.body));
    await act(settled);
    await act(async () => {
        // Begins first and ends last. If the page waited for 'b' alone, 'a' would still be
        // counted, and `skip` 1 would pass over 'c'.
        const slow = remove('a', settled().then(settled));

        remove('b', settled());
        list.more();
        await slow;
    });
    await act(settled);
    expect(list.items.join('')).toBe('cd');
});

test('who comes back finds what is new, and the place where he was', async () => {
    let rows = ['a', 'b', 'c', 'd', 'e'];
    let isOnline = true;
    const answer = async (skip: number) => {
        if (!isOnline) {
            throw new Error('offline');
        }

        return rows.slice(skip, skip + 2);
    };
    const renew = () => act(() => list.renew());

    act(() => render(<List load={answer} />, document.body));
    await act(settled);
    act(() => list.more());
    await act(settled);
    rows = ['new', 'a', 'c', 'd', 'e'];
    await renew();
    // Two pages were there, so two are loaded again. The second is full, so the list goes on
    // although 'e' isn't shown.
    expect([list.items.join(' '), list.ended]).toEqual(['new a c d', false]);
    isOnline = false;
    rows = [];
    await renew();
    expect([list.items.join(' '), list.state, document.querySelector('.toast')]).toEqual(['new a c d', 'ready', null]);
    isOnline = true;
    rows = ['e'];
    await renew();
    // One row is less than a page, so the second isn't asked for and the old rows go.
    expect([list.items.join(' '), list.ended]).toEqual(['e', true]);
});

test.each([
    ['is pulled down', 'reload', true],
    ['is pulled down in vain', 'reload', false],
    ['is renewed in vain', 'renew', false]
] as const)('a list that %s while its end is in sight goes on from there', async (_, how, isAnswered) => {
    // Tells once that the end is in sight, as browsers do, and then only of changes.
    vi.stubGlobal(
        'IntersectionObserver',
        class {
            constructor(private readonly tell: (entries: object[]) => void) {}
            observe() {
                queueMicrotask(() => this.tell([{ isIntersecting: true }]));
            }
            disconnect() {}
        }
    );
    onTestFinished(() => void vi.unstubAllGlobals());
    const rows = ['a', 'b', 'c', 'd', 'e'];
    let isSlow = true;
    let isOnline = true;
    // While `isSlow`, a later page gets no answer at all, so only a newer request can bring the
    // list on.
    const answer = (skip: number) =>
        new Promise<string[]>((resolve, reject) => {
            if (!isOnline) {
                reject(new Error('offline'));
            } else if (!skip || !isSlow) {
                resolve(rows.slice(skip, skip + 2));
            }
        });

    act(() => render(<Shown load={answer} />, document.body));
    await vi.waitFor(() => expect(list.items.length).toBe(2));
    isOnline = isAnswered;
    // `load` runs before this call returns and so still meets `isOnline` as set above; later pages
    // find the server back.
    list[how]().finally(() => (isOnline = true));
    isSlow = false;
    await vi.waitFor(() => expect(list.items).toEqual(rows));
});

/**
 * Throws for a null name only when it is drawn itself, while a null person already fails in the
 * callback that reads `person.id`.
 */
const Name = ({ of }: { of: { name: string } }) => <b>{of.name.trim()}</b>;

function People({ people }: { people: any[] }) {
    list = usePaged(async () => [...people], 9);

    return (
        <PagedList list={list}>
            {person => (
                <li key={person.id}>
                    <Name of={person} />
                </li>
            )}
        </PagedList>
    );
}

test('a record that cannot be read is missing alone, until a better one comes', async () => {
    const silent = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const people: any[] = [{ id: 1, name: 'a' }, { id: 2, name: null }, null, { id: 4, name: 'd' }];
    const names = () => [...document.querySelectorAll('li')].map(row => row.textContent);

    onTestFinished(() => silent.mockRestore());
    act(() => render(<People people={people} />, document.body));
    await act(settled);
    expect(names()).toEqual(['a', 'd']);

    // The same id keeps the same key, so the row that failed has to be drawn again in its old
    // place.
    people[1] = { id: 2, name: 'b' };
    await act(() => list.reload());
    expect(names()).toEqual(['a', 'b', 'd']);
});

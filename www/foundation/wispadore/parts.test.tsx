import { render } from 'preact';
import { act } from 'preact/test-utils';
import { beforeEach, expect, test } from 'vitest';

import { settled } from '../bridge/testHost';
import { HttpError } from '../http';
import { type DataSource, dataSource, type ListView, Tabbar, useListView } from '.';

const page = document.createElement('div');

beforeEach(() => {
    render(null, page);
    sessionStorage.clear();
});

let list: ListView<string>;

function List({ source }: { source: DataSource<string> }) {
    list = useListView(source, 2);

    return null;
}

const view = (name: string) => (props: { path: string }) => (
    <p>
        {name} {props.path} <input />
    </p>
);

test('tabs keep what their views hold, and hand them the rest of the path', async () => {
    const tabs = [
        { route: 'people', title: 'People', view: view('people') },
        { route: 'rooms', title: 'Rooms', view: view('rooms') }
    ];
    const draw = (path?: string) => act(() => render(<Tabbar path={path} tabs={tabs} />, page));
    const seen = () => page.querySelector('div:not([hidden]) > p')!.textContent!.trim();

    await draw();
    page.querySelector('input')!.value = 'typed';
    act(() => page.querySelectorAll<HTMLElement>('[role=tab]')[1].click());
    expect(seen()).toBe('rooms');
    await draw('people/42/edit');
    expect(seen()).toBe('people 42/edit');
    expect(page.querySelector('input')!.value).toBe('typed');
    await draw('constructor');
    expect(seen()).toBe('people 42/edit');
});

test('a list asks for each whole page once, until it is refreshed', async () => {
    const asked: number[] = [];
    let offline = false;
    const ask = async (at: number, size: number) => {
        asked.push(at);
        if (offline) {
            throw new HttpError('network');
        }

        return ['a', 'b', 'c', 'd', 'e'].slice(at * size, at * size + size);
    };
    const open = () => {
        render(null, page);
        act(() => render(<List source={dataSource('letters', ask)} />, page));

        return act(settled);
    };
    const loadAll = async () => {
        while (!list.ended) {
            list.more();
            list.more();
            await act(settled);
        }
    };

    await open();
    await loadAll();
    expect(list.items.join('')).toBe('abcde');
    await open();
    // A row that is deleted meanwhile stays away, and moves none of the later pages.
    await act(async () => {
        list.more();
        list.change(items => items.slice(1));
    });
    await loadAll();
    expect(list.items.join('')).toBe('bcde');
    // The last page is short, so it may have grown.
    expect(asked).toEqual([0, 1, 2, 2]);

    act(() => list.toggle('b'));
    act(() => list.toggle('c'));
    act(() => list.toggle('b'));
    expect(list.selected).toEqual(['c']);
    await act(() => list.reload());
    expect([list.items.join(''), list.selected, asked.pop()]).toEqual(['ab', [], 0]);

    // What the server was asked before a change may not tell of it.
    await act(async () => {
        list.reload();
        list.change(items => [...items, 'new']);
    });
    expect(asked.splice(-2)).toEqual([0, 0]);

    offline = true;
    await act(() => list.reload());
    expect([list.items.join(''), document.querySelector('.toast')?.textContent]).toEqual(['ab', 'Loading failed']);
});

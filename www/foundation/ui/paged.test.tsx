import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test } from 'vitest';

import { settled } from '../bridge/testHost';
import { type Paged, usePaged } from '.';

let list: Paged<string>;

function List({ load }: { load(skip: number): Promise<string[]> }) {
    list = usePaged(load, 2);

    return null;
}

test('no row is left out by a page that comes while another row is deleted', async () => {
    let rows = ['a', 'b', 'c', 'd', 'e'];
    const answer = async (skip: number) => {
        const page = rows.slice(skip, skip + 2);

        await settled();

        return page;
    };

    act(() => render(<List load={answer} />, document.body));
    await act(settled);
    await act(async () => {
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

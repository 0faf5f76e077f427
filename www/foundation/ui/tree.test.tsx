import { render } from 'preact';
import { expect, test } from 'vitest';

import { settled } from '../bridge/testHost';
import { Branch, MoreRows } from '.';

test('a tree loads each level once, page by page', async () => {
    const asked: string[] = [];
    let fails = true;
    const size = 2;
    /** Every branch holds three others. A new one before them pushes the second into the next page. */
    const load = async (id: string, skip: number) => {
        asked.push(`${id}+${skip}`);

        return fails ? undefined : ['a', 'b', 'b', 'c'].map(name => ({ id: id + name })).slice(skip, skip + size);
    };
    const list = (id: string, first: { id: string }[]) => (
        <MoreRows first={first} size={size} load={skip => load(id, skip)}>
            {({ id }) => (
                <Branch key={id} title={id} load={() => load(id, 0)}>
                    {children => list(id, children)}
                </Branch>
            )}
        </MoreRows>
    );
    const tap = async (text: string) => {
        [...document.querySelectorAll('button')].find(button => button.textContent === text)!.click();
        await settled();
    };
    const visible = () =>
        [...document.querySelectorAll('button')]
            .filter(button => !button.closest('[hidden]'))
            .map(button => button.textContent)
            .join(' ');

    render(<ul>{list('', [{ id: 'x' }, { id: 'y' }])}</ul>, document.body);
    await tap('x');
    expect(visible()).toBe('x y More');
    fails = false;
    await tap('x');
    expect(visible()).toBe('x xa xb More y More');
    await tap('More');
    expect(visible()).toBe('x xa xb xc More y More');
    await tap('x');
    expect(visible()).toBe('x y More');
    await tap('x');
    expect(visible()).toBe('x xa xb xc More y More');
    expect(asked).toEqual(['x+0', 'x+0', 'x+2']);
});

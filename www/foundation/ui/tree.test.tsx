import { render } from 'preact';
import { expect, test } from 'vitest';

import { settled } from '../bridge/testHost';
import { Branch, MoreRows } from '.';

test('a tree loads each level once, page by page', async () => {
    const asked: string[] = [];
    let fails = true;
    const size = 2;
    /** Every branch holds three others. */
    const load = async (id: string, skip: number) => {
        asked.push(`${id}+${skip}`);

        return fails ? undefined : ['a', 'b', 'c'].map(name => id + name).slice(skip, skip + size);
    };
    const list = (id: string, first: string[]) => (
        <MoreRows first={first} size={size} load={skip => load(id, skip)}>
            {child => (
                <Branch key={child} title={child} load={() => load(child, 0)}>
                    {children => list(child, children)}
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

    render(<ul>{list('', ['x', 'y'])}</ul>, document.body);
    await tap('x');
    expect(visible()).toBe('x y More');
    fails = false;
    await tap('x');
    expect(visible()).toBe('x xa xb More y More');
    await tap('More');
    expect(visible()).toBe('x xa xb xc y More');
    await tap('x');
    expect(visible()).toBe('x y More');
    await tap('x');
    expect(visible()).toBe('x xa xb xc y More');
    expect(asked).toEqual(['x+0', 'x+0', 'x+2']);
});

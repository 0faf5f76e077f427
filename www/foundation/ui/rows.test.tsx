/*
 * Follows a failed picture from its letters back to the image, which a pull on the list around it
 * brings about.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test } from 'vitest';

import { Avatar, PullArea } from '.';

test('a person whose picture fails is drawn by letters until the user refreshes', async () => {
    const page = document.createElement('div');
    // Each touch has its own `act`, so the pull is drawn before the finger lifts: 300 moves it by
    // 90 at most, beyond the 60 that count.
    const touch = (type: string, clientY: number) =>
        act(() => {
            page.querySelector('.paged')!.dispatchEvent(Object.assign(new Event(type), { touches: [{ clientY }] }));
        });

    act(() =>
        render(
            <PullArea onPull={async () => undefined}>
                <Avatar name='Anna' src='anna.png' />
            </PullArea>,
            page
        )
    );
    act(() => void page.querySelector('img')!.dispatchEvent(new Event('error')));
    expect(page.querySelector('.avatar')!.textContent).toBe('A');

    touch('touchstart', 0);
    touch('touchmove', 300);
    touch('touchend', 300);
    await expect.poll(() => page.querySelector('img')?.getAttribute('src')).toBe('anna.png');
});

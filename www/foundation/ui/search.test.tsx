import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test } from 'vitest';

import { playHost } from '../bridge/testHost';
import { listenToBackKey } from '../page/backKey';
import { SearchPage } from '.';

test('who left a search by the back key can search again, though the field kept the focus', () => {
    const host = playHost();
    const stop = listenToBackKey('event');
    const search = () => document.querySelector('input')!;
    const type = (text: string) =>
        act(() => {
            search().value = text;
            search().dispatchEvent(new Event('input', { bubbles: true }));
        });

    act(() =>
        render(
            <SearchPage placeholder='Search' cancel='Cancel' results={text => `Found ${text}`}>
                Everybody
            </SearchPage>,
            document.body
        )
    );
    act(() => search().focus());
    type('a');
    expect(document.body.textContent).toContain('Found a');
    act(() => host.press('backbutton'));
    expect(document.body.textContent).not.toContain('Found');
    type('b');
    expect(document.body.textContent).toContain('Found b');
    stop();
    host.restore();
});

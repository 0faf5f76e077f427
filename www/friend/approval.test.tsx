import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test, vi } from 'vitest';

import { playHost, settled } from '../foundation/bridge/testHost';
import { api } from './api';
import { Approval } from './screens/Approval';

test('an agreed request stands in the list also when that was loaded before the answer came', async () => {
    const host = playHost();
    const request = { id: 'r', addresser: { name: 'Omar' }, recipient: {}, intro: '', status: '', create_time: 1 };
    let waiting = [request];
    let answer = () => {};

    vi.spyOn(api, 'getApprovalList').mockImplementation(async () => waiting as never);
    vi.spyOn(api, 'editRelationships').mockImplementation(() => {
        waiting = [];

        return new Promise<void>(resolve => (answer = resolve));
    });
    act(() => render(<Approval params={{}} />, document.body));
    await act(settled);
    [...document.querySelectorAll('button')].find(({ textContent }) => textContent === 'Agree')!.click();
    window.dispatchEvent(new Event('focus'));
    await act(settled);
    answer();
    await act(settled);
    expect(document.body.textContent).toContain('Agreed');
    host.restore();
    vi.restoreAllMocks();
});

import { render } from 'preact';
import { act } from 'preact/test-utils';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { playHost, settled, type TestHost } from '../foundation/bridge/testHost';
import { HttpError, Refusal } from '../foundation/http';
import { api } from './api';
import { Approval } from './screens/Approval';

const request = {
    id: 'r',
    addresser: { user_id: 'omar', name: 'Omar' },
    recipient: {},
    intro: '',
    status: '',
    create_time: 1
};
let host: TestHost;
let waiting: object[];

beforeEach(() => {
    localStorage.clear();
    waiting = [request];
    vi.spyOn(api, 'getApprovalList').mockImplementation(async () => waiting as never);
});
afterEach(() => {
    render(null, document.body);
    host.restore();
    vi.restoreAllMocks();
});

async function open(mayAdd?: boolean | { enabled: boolean }) {
    host = playHost({ Quorvane_Contact: { isFriendOperationEnabled: () => mayAdd! } });
    act(() => render(<Approval params={{}} />, document.body));
    await act(settled);
}

const agree = () =>
    [...document.querySelectorAll('button')].find(({ textContent }) => textContent === 'Agree')!.click();

test('an agreed request stands in the list also when that was loaded before the answer came', async () => {
    let answer = () => {};

    vi.spyOn(api, 'editRelationships').mockImplementation(() => {
        waiting = [];

        return new Promise<void>(resolve => (answer = resolve));
    });
    await open();
    agree();
    host.press('pause');
    host.press('resume');
    await act(settled);
    answer();
    await act(settled);
    expect(document.body.textContent).toContain('Agreed');
});

test.each([
    ['whose answer got lost', new HttpError('network'), ['omar'], true],
    ['that was answered on another phone', new Refusal(400, 'There is no such request.'), ['omar'], true],
    ['that never arrived', new HttpError('network'), [], false]
])('an agreement %s is looked up', async (_, error, friends, isAgreed) => {
    vi.spyOn(api, 'editRelationships').mockRejectedValue(error);
    vi.spyOn(api, 'getMyFriends').mockResolvedValue(friends.map(user_id => ({ user_id }) as never));
    await open();
    agree();
    await act(settled);
    expect(document.body.textContent!.includes('Agreed')).toBe(isAgreed);
    expect(document.querySelector('.toast') !== null).toBe(!isAgreed);
});

test('a request from nobody is missing alone', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    waiting = [{ ...request, id: 'nobody', addresser: null }, request];
    await open();
    expect(document.querySelectorAll('li')).toHaveLength(1);
    expect(document.body.textContent).toContain('Omar');
});

test.each([
    [true, true],
    [{ enabled: true }, true],
    [false, false],
    [{ enabled: false }, false]
])('when the host answers %j the user may add friends: %s', async (answer, may) => {
    await open(answer);
    expect(JSON.stringify(host.calls).includes('goSearchPage')).toBe(may);
});

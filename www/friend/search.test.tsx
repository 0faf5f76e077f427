/*
 * Runs the contact search against a played host with one contact and no friends. Before each test
 * the screen is rendered and "anna" typed, so the tests start from a filled search field.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { playHost, settled, type TestHost } from '../foundation/bridge/testHost';
import { Refusal } from '../foundation/http';
import { api } from './api';
import { SearchResults } from './screens/SearchResults';

let host: TestHost;

beforeEach(async () => {
    vi.spyOn(api, 'getMyFriends').mockResolvedValue([]);
    host = playHost({
        Quorvane_Contact: { getMobileContacts: () => ({ A: { name: 'Anna', tel: '138 0000' } }) }
    });
    act(() => render(<SearchResults />, document.body));
    await act(settled);
    const field = document.querySelector('input')!;

    field.value = 'anna';
    field.dispatchEvent(new Event('input', { bubbles: true }));
    await act(settled);
});
afterEach(() => {
    render(null, document.body);
    host.restore();
    vi.restoreAllMocks();
});

test('each search asks the platform, also for the same text', async () => {
    const search = vi.spyOn(api, 'searchFriends').mockResolvedValue([]);

    // The text stays "anna" for both clicks, so the second call shows that an unchanged text is
    // searched again.
    for (const times of [1, 2]) {
        [...document.querySelectorAll('button')].find(({ textContent }) => textContent === 'Search')!.click();
        await act(settled);
        expect(search).toHaveBeenCalledTimes(times);
    }
});

test("a number that the platform refuses to look up opens as nobody's", async () => {
    vi.spyOn(api, 'checkPhoneInQuorvane').mockRejectedValue(new Refusal(500, 'busy'));
    // The row appears only after the typed text has settled. Until then querySelector gives null,
    // the click throws, and waitFor tries again.
    await vi.waitFor(() => document.querySelector<HTMLElement>('.row')!.click());
    await act(settled);
    // The refusal leaves the person without id and name, but the number still reaches the host.
    expect(host.calls.find(({ action }) => action === 'jumpInUserPage')?.args).toEqual([
        expect.objectContaining({ user_id: '', username: '', mobile: '1380000', registered: false })
    ]);
});

/*
 * Checks what the name form sends and tells when an answer gets lost or somebody else renames the
 * organization meanwhile. Before each test the form is on screen with 'New' typed over 'Old'; save
 * then runs the page hook as the host would, and the mocked api plays the platform.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { playHost, settled, type TestHost, usable } from '../foundation/bridge/testHost';
import { HttpError } from '../foundation/http';
import { addItem, SESSION } from '../foundation/kit';
import { api } from './api';
import { Names } from './screens/Names';

let host: TestHost;
const org = { org_code: 'o', name: 'Old', en_name: null };

const type = (text: string) => {
    const field = document.querySelector('input')!;

    field.value = text;
    // Setting the value from code fires no event, so the form would not notice the text.
    field.dispatchEvent(new Event('input', { bubbles: true }));

    return act(settled);
};
const save = async () => {
    host.run('pageHooks.editOrgName()');
    await act(settled);
};

beforeEach(async () => {
    host = playHost();
    addItem(SESSION.ORG, org, true);
    act(() => render(<Names params={{ orgcode: 'o' }} />, document.body));
    await act(settled);
    await type('New');
    await usable();
});
afterEach(() => {
    render(null, document.body);
    host.restore();
    vi.restoreAllMocks();
});

test('a rename whose answer got lost counts when the platform has the new names', async () => {
    vi.spyOn(api, 'editProfile').mockRejectedValue(new HttpError('network'));
    vi.spyOn(api, 'getOrgInfo').mockResolvedValue({ ...org, name: 'New' } as never);
    await save();
    expect(document.body.textContent).toContain('Modify the organization name successfully');
});

// Only the name was typed, so en_name goes out as 'Theirs' from the fresh read, not as the null in
// the session.
test('the names that somebody else has changed meanwhile stay', async () => {
    const send = vi.spyOn(api, 'editProfile').mockResolvedValue(null);

    vi.spyOn(api, 'getOrgInfo').mockResolvedValue({ ...org, en_name: 'Theirs' } as never);
    await save();
    expect(send.mock.calls).toEqual([['o', { name: 'New', en_name: 'Theirs', tw_name: '' }]]);
});

test('while nobody knows which names the platform has, the old ones can be sent, too', async () => {
    const send = vi.spyOn(api, 'editProfile').mockRejectedValue(new HttpError('network'));
    const read = vi.spyOn(api, 'getOrgInfo').mockRejectedValue(new HttpError('network'));

    // Serves a single read; later ones reject again, so after the failed send nobody can tell
    // which name holds. The second read then says 'New', which makes 'Old' a real change.
    read.mockResolvedValueOnce(org as never);
    await save();
    document.querySelector<HTMLElement>('[role=alertdialog] button')!.click();
    await type('Old');
    read.mockResolvedValueOnce({ ...org, name: 'New' } as never);
    await save();
    expect(send.mock.calls.map(([, names]) => (names as { name: string }).name)).toEqual(['New', 'Old']);
});

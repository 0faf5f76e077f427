/*
 * Checks that editing one field of a member saves just that field. The screen gets the member
 * through its options, the mail address is changed, and the call to the API is compared as a
 * whole.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { playHost, settled, type TestHost, usable } from '../foundation/bridge/testHost';
import { api } from './api';
import type { OrgEmployee } from './records';
import { Employee } from './screens/Employee';

/**
 * The null job title matters: it must neither block saving nor turn up among the changes.
 */
const founder = {
    user_id: 'u',
    username: '138',
    name: 'Jun',
    mobile: '',
    email: 'old@x.example',
    sort_order: 1,
    positions: [{ org_id: 'o', org_name: 'Org', org_path: '/o/', job_title: null, primary: true }]
} as OrgEmployee;

let host: TestHost;

beforeEach(() => {
    host = playHost();
});
afterEach(() => {
    render(null, document.body);
    host.restore();
    vi.restoreAllMocks();
});

test('the mail address of a member without a job title can be corrected', async () => {
    const send = vi.spyOn(api, 'saveEmployee').mockResolvedValue(null);

    act(() => render(<Employee params={{ orgcode: 'o' }} options={founder} />, document.body));
    const field = document.querySelector<HTMLInputElement>('[type=email]')!;

    field.value = 'new@x.example';
    // Setting the value from code fires no event, so the form learns of the new text only through
    // this one.
    field.dispatchEvent(new Event('input', { bubbles: true }));
    await usable();
    document.querySelector<HTMLElement>('.button.wide')!.click();
    await act(settled);
    // Comparing all calls also proves that there was just one. The user id as the third argument
    // makes it a change instead of a new member.
    expect(send.mock.calls).toEqual([['o', { email: 'new@x.example' }, 'u']]);
});

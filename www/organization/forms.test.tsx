/*
 * Checks the member and department forms inside a real Screen, so that leaving and coming back can
 * be played through. `open` shows a form and returns the way out, and `save` fills in one field
 * and submits. The forms have to send only what changed, and to bring back an entry whose saving
 * failed too late for the user to see.
 */
import type { ComponentChildren } from 'preact';
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { playHost, settled, type TestHost, usable } from '../foundation/bridge/testHost';
import { HttpError } from '../foundation/http';
import { Screen, ScreenContext } from '../foundation/nav/screen';
import { api } from './api';
import type { OrgEmployee } from './records';
import { Department } from './screens/Department';
import { Employee } from './screens/Employee';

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

/** Opens a screen; the returned function leaves it. */
async function open(content: ComponentChildren) {
    // Each opening gets a Screen of its own, so nothing can be carried over through this object
    // from one form to the next.
    const screen = new Screen();

    screen.show({ again: false, params: {} });
    act(() => render(<ScreenContext.Provider value={screen}>{content}</ScreenContext.Provider>, document.body));
    await act(settled);

    return () => {
        // The screen is told that it is hidden before its content is removed.
        screen.hide();
        render(null, document.body);
    };
}

const field = (type: string) => document.querySelector<HTMLInputElement>(`[type=${type}]`)!;

/**
 * Types into the first field of this type, then presses the wide button once the page is usable.
 */
async function save(type: string, text: string) {
    field(type).value = text;
    field(type).dispatchEvent(new Event('input', { bubbles: true }));
    await usable();
    document.querySelector<HTMLElement>('.button.wide')!.click();
    await act(settled);
}

beforeEach(() => {
    host = playHost();
});
afterEach(() => {
    render(null, document.body);
    host.restore();
    vi.restoreAllMocks();
});

// The platform may send null or leave the title out, and neither may count as a change.
test.each([null, undefined])('the mail address of a member whose job title is %s can be corrected', async job_title => {
    const send = vi.spyOn(api, 'saveEmployee').mockResolvedValue(null);
    // Copies the position too, so `founder` stays the same for both runs.
    const member = { ...founder, positions: [{ ...founder.positions[0], job_title }] };

    await open(<Employee params={{ orgcode: 'o' }} options={member} />);
    await save('email', 'new@x.example');
    expect(send.mock.calls).toEqual([['o', { email: 'new@x.example' }, 'u']]);
});

test('a form that failed after the user had left it is there when he opens the next one, once', async () => {
    // Set when addOrg is called, so it can be used only after the form has been submitted.
    let fail: (reason: unknown) => void;
    const form = <Department params={{ orgcode: 'o' }} />;

    vi.spyOn(api, 'getOrgInfo').mockResolvedValue({ id: 'o', org_code: 'o', name: 'Org', path: '/o/' } as never);
    vi.spyOn(api, 'getContacts').mockResolvedValue({});
    vi.spyOn(api, 'addOrg').mockImplementation(
        () =>
            new Promise((_, reject) => {
                fail = reject;
            })
    );
    const leave = await open(form);

    await save('text', 'Purchase');
    // The order matters: the form is gone before the request fails, so it can't show the failure
    // itself.
    leave();
    fail!(new HttpError('network'));
    await settled();
    // The first opening gets the failed entry back. The second has to be empty, as the entry is
    // handed out once.
    for (const name of ['Purchase', '']) {
        const close = await open(form);

        expect(field('text').value).toBe(name);
        close();
    }
});

/*
 * Drives the `Register` screen through its buttons as a user who logs in, with a played host
 * behind it and the calls of `api` replaced by spies. Each test gets a freshly rendered screen,
 * and `ipAddress` is shared with the host so that a test can change the answer after rendering.
 * Spies and fake timers have to be in place before the click that needs them.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { playHost, settled, type TestHost } from '../foundation/bridge/testHost';
import { api } from './api';
import { Register } from './screens/Register';

let host: TestHost;
let ipAddress: string;

/**
 * Finds by the text shown at that moment, so the same button answers to /Obtain/ before the
 * countdown and to /Reacquire/ during it.
 */
const button = (name: RegExp) =>
    [...document.querySelectorAll('button')].find(({ textContent }) => name.test(textContent!))!;

/**
 * Waits until pending work has brought up the dialog, closes it with its first button and gives
 * back its text. A dialog with the class `leaving` is passed over, so one that was answered before
 * isn't taken for the new one.
 */
async function answer() {
    await act(settled);
    const told = document.querySelector('.modal:not(.leaving) [role=alertdialog]')!;

    told.querySelector('button')!.click();
    await act(settled);

    return told.textContent;
}

/**
 * The async advance lets promises settle between timers, and `act` has the resulting state
 * rendered before the next expectation.
 */
const pass = (ms: number) =>
    act(async () => {
        await vi.advanceTimersByTimeAsync(ms);
    });

beforeEach(() => {
    // Fields come into sight above the keyboard.
    Element.prototype.scrollIntoView = () => undefined;
    ipAddress = '10.0.0.7';
    // `getIpAddress` reads the variable when it is called, not when the host is made.
    host = playHost({ Quorvane_DeviceInfo: { getIpAddress: () => ({ ipAddress }) } });
    act(() => render(<Register params={{ type: '1', phone: '13800000001' }} />, document.body));
});
afterEach(() => {
    vi.useRealTimers();
    render(null, document.body);
    host.restore();
    vi.restoreAllMocks();
});

test('a phone without an address gets no code', async () => {
    const send = vi.spyOn(api, 'getVerifyCode').mockResolvedValue(undefined);

    ipAddress = '';
    button(/Obtain/).click();
    expect(await answer()).toContain('Obtain code failed');
    expect(send).not.toHaveBeenCalled();
    // Only a failure without an answer stops the countdown; this one leaves it running, so the
    // button stays locked.
    expect(button(/Reacquire/).disabled).toBe(true);
});

test('a clock that is set back holds up no further code', async () => {
    vi.spyOn(api, 'getVerifyCode').mockResolvedValue(undefined);
    // Comes before the click, since the countdown takes its start time and sets its interval from
    // there on.
    vi.useFakeTimers();
    button(/Obtain/).click();
    await pass(1000);
    // Moves `Date` back by an hour, while `performance.now()`, which the countdown reads, runs on.
    vi.setSystemTime(Date.now() - 3600_000);
    await pass(58_000);
    // 59 of the 61 seconds are over: 2000 ms are left, and ceil(2) - 1 gives 1.
    expect(button(/Reacquire/).textContent).toContain('(1S)');
    await pass(3000);
    expect(button(/Obtain/).disabled).toBe(false);
});

test('a number without an account is looked up again, as an administrator may have added it', async () => {
    // The answer carries no `user`, so there is no status that counts as usable.
    const look = vi.spyOn(api, 'preUserRegistry').mockResolvedValue({ pin_code: 'p' });
    // The phone field is disabled, which leaves the code field as the first match.
    const field = document.querySelector<HTMLInputElement>('input:not(:disabled)')!;

    field.value = '123456';
    field.dispatchEvent(new Event('input', { bubbles: true }));
    // The code stays the same in both rounds. The second lookup happens only because `verify`
    // drops the ticket of a number without an account.
    for (const times of [1, 2]) {
        await act(settled);
        button(/Login/).click();
        expect(await answer()).toContain('User does not exist');
        expect(look).toHaveBeenCalledTimes(times);
    }
});

/*
 * Checks the approval screen against a small platform kept in `requests`, which the tests change
 * behind the screen's back. They cover decisions whose request fails, and what the list shows
 * after the app returns to the front.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { playHost, settled, type TestHost, usable } from '../foundation/bridge/testHost';
import { HttpError } from '../foundation/http';
import { Refusal, Status } from '../foundation/kit';
import { api } from './api';
import type { OrgApplication } from './records';
import { Approval } from './screens/Approval';

let host: TestHost;
/** What the platform has. */
let requests: OrgApplication[];

/**
 * The name doubles as the id, so requests with different names are different requests.
 */
const request = (name: string) =>
    ({ id: name, org_code: 'o', status: 'APPLYING', addresser: { name, phone: '138', avatar: '' } }) as OrgApplication;

beforeEach(async () => {
    host = playHost();
    requests = [request('Nia')];
    // Reads `requests` anew on each call, so a later assignment takes effect with the next load.
    // `wanted` is a string, and a request matches when its status occurs in it. Skipping and
    // limiting come after the filter, as paging needs.
    vi.spyOn(api, 'approvalPetitions').mockImplementation(async (_code, wanted, skip, limit) =>
        requests.filter(({ status }) => wanted.includes(status)).slice(skip, skip + limit)
    );
    act(() => render(<Approval params={{ orgcode: 'o' }} />, document.body));
    await act(settled);
});
afterEach(() => {
    render(null, document.body);
    host.restore();
    vi.restoreAllMocks();
});

// Each row gives the status that the platform holds afterwards, the error that the screen
// receives, and the text that it should show. The same network error leads to two different texts,
// so the screen can't go by the error alone.
test.each([
    ['whose answer got lost', 'APPROVED', new HttpError('network'), 'Joined'],
    ['that never arrived', 'APPLYING', new HttpError('network'), 'Error, please try again!'],
    ['that came too late', 'APPROVED', new Refusal(Status.APPROVALED), 'The application has been processed']
] as const)('a decision %s is told as it is', async (_, status, failure, told) => {
    vi.spyOn(api, 'decide').mockImplementation(async () => {
        // The status changes before the error is thrown, so a screen that asks again finds the
        // true outcome.
        requests = requests.map(each => ({ ...each, status }));
        throw failure;
    });
    document.querySelector<HTMLElement>('.tick')!.click();
    await usable();
    document.querySelector<HTMLElement>('.bottom-buttons button')!.click();
    await act(settled);
    // Takes the last button of the dialog, which confirms the decision.
    [...document.querySelectorAll<HTMLElement>('.modal button')].pop()!.click();
    await act(settled);
    expect(document.body.textContent).toContain(told);
});

test('a request that came while another app was in front is there, and what was ticked still is', async () => {
    document.querySelector<HTMLElement>('.tick')!.click();
    // The new request goes in front, moving Nia from the first row to the second. A tick kept by
    // position would end up on Omar.
    requests = [request('Omar'), ...requests];
    host.press('pause');
    host.press('resume');
    await act(settled);
    expect(
        [...document.querySelectorAll('li')].map(row => [row.textContent, row.querySelector('input')!.checked])
    ).toEqual([
        ['OOmar138', false],
        ['NNia138', true]
    ]);
});

test('who comes back to an organization without any request still reads that there is none', async () => {
    requests = [];
    // The first round empties a filled list, and the second reloads one that is already empty.
    for (const _ of ['the last one gone', 'still none']) {
        host.press('pause');
        host.press('resume');
        await act(settled);
        // The end anchor makes sure that nothing follows the message, such as a leftover row.
        expect(document.body.textContent).toMatch(/No review info$/);
    }
});

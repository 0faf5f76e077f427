/*
 * Follows the app store from a tap on a user's phone to what the server has kept. Both tests share
 * one browser and one set of servers, so what the first installs is still there in the second. The
 * helpers find an app's row by its name and then work inside it, because buttons such as Add have
 * the same name in several rows. Refusals and lost answers are set up just before the step that
 * should meet them, so those lines can't change places. Whether something was kept is read from
 * the store opened again, or from another user's phone.
 */
import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { inFront, openApp, pressBack } from './appPhone';
import { type Surroundings, startSurroundings } from './browser';

let surroundings: Surroundings;

beforeAll(async () => {
    surroundings = await startSurroundings();
});
// A failed start leaves the variable undefined; the `?.` keeps that from adding a second error
// here.
afterAll(() => surroundings?.close());

async function openPhone(user: string) {
    const phone = await surroundings.openPage();

    await phone.goto(`${surroundings.url}?user=${user}`);

    return { phone, view: inFront(phone) };
}

/**
 * The inner locator starts from the page because `has` is looked up inside the row itself. One
 * made from `view` would bring the way through the iframe with it and match nothing.
 */
const row = (view: Locator, name: string) =>
    view.locator('.app-item').filter({ has: view.page().getByText(name, { exact: true }) });
const tap = (view: Locator, name: string) => view.getByRole('button', { name, exact: true }).click();

async function search(phone: Page, text: string) {
    await phone.getByRole('button', { name: /searchEvent/ }).click();
    await phone.getByPlaceholder('Enter Keywords').fill(text);
}

test('an employee finds apps and installs them', async () => {
    const { phone, view } = await openPhone('ben');

    await phone.getByRole('button', { name: 'App store' }).click();
    // Three in a row, and on to another tab: each is installed once the host is free for it.
    for (const name of ['Notices', 'Notes', 'Approvals']) {
        await row(view, name).getByRole('button', { name: 'Add' }).click();
    }
    await view.getByRole('tab', { name: 'Life' }).click();
    await row(view, 'Canteen').waitFor();
    await view.getByRole('tab', { name: 'Office' }).click();
    await expect.poll(() => row(view, 'Approvals').getByText('Added').count()).toBe(1);

    await search(phone, 'group-buying');
    await row(view, 'Group buying').getByRole('button', { name: 'Group buying' }).click();
    // The list has Add buttons as well, so the details must stand before the next tap.
    await view.locator('.screenshots').waitFor();
    await tap(view, 'Add');
    await view.getByText('Added').waitFor();
    await pressBack(phone);
    await view.getByRole('tab', { name: 'Life' }).click();
    await row(view, 'Group buying').getByText('Added').waitFor();

    // A page that fails is asked for again, and the list goes on.
    surroundings.switches.set('GET /api/users/:user/apps', { how: 'refuse', times: 1 });
    await view.getByRole('tab', { name: 'All' }).click();
    await view.getByText('Refused by').waitFor();
    await tap(view, 'Try again');
    await row(view, 'Notices').waitFor();

    // Whoever leaves before it is their turn gets them all the same.
    const wanted = ['Meeting rooms', 'Surveys', 'Printing'];
    // Listening starts before the taps, as an answer that came earlier would be missed. Requests
    // without a body give null, hence the empty text.
    const installed = phone.waitForResponse(reply => /quorvane\.printing/.test(reply.request().postData() ?? ''));

    for (const name of wanted) {
        await row(view, name).getByRole('button', { name: 'Add' }).click();
    }
    await pressBack(phone);
    await installed;
    await phone.getByRole('button', { name: 'App store' }).click();
    for (const name of wanted) {
        await row(view, name).getByText('Added').waitFor();
    }
});

test('a solution that is acquired for one department shows there and nowhere else', async () => {
    const { phone, view } = await openPhone('anna');

    await phone.getByRole('button', { name: 'Solutions' }).click();
    await row(view, '在线教育').getByRole('button', { name: 'Purchase' }).click();
    // Nothing happens before the terms are accepted.
    await tap(view, 'Purchase');
    await view.getByRole('radio').click();
    // Its answer gets lost, but the organization has the solution.
    await phone.route('**/suite-apps*', async route => {
        // The server does its work first, and then the page sees a failed request.
        await route.fetch();
        await route.abort();
    });
    await tap(view, 'Purchase');
    await tap(view, '去设置应用权限');
    await tap(view, 'Submit');
    await view.getByText('Nobody would see').waitFor();
    await tap(view, 'Cancel');
    await view.getByRole('button', { name: /select the visible range/ }).click();
    // The host draws this picker outside the app's iframe, so it is looked up on the phone and not
    // in `view`.
    await phone.getByText('设计部').click();
    await phone.getByRole('button', { name: 'Done' }).click();
    // What could not be saved is sent again as it was chosen.
    surroundings.switches.set('POST /api/organizations/:org/apps/:app/scopes', { how: 'fail', times: 1 });
    await tap(view, 'Submit');
    await view.getByText('Failed to modify application visible range').waitFor();
    await tap(view, 'Try again');
    await row(view, '在线教育').getByText('Added').waitFor();

    // Whoever opens the permissions again and changes nothing takes the app from nobody.
    const permissions = '/www/appstore/index_authority.html?orgid=org-quorvane&appid=agent-3';
    const again = await openApp(surroundings, 'anna', permissions, []);

    await tap(again.view, 'Submit');
    // The permissions page is the one app open on this phone; when it closes itself, no iframe
    // remains.
    await expect.poll(() => again.phone.locator('iframe').count()).toBe(0);

    for (const [user, count] of [
        ['ben', 0],
        ['dora', 1]
    ] as const) {
        const other = await openPhone(user);

        await other.phone.getByRole('button', { name: 'App store' }).click();
        // `count()` doesn't wait. Without a row that is sure to come, a list still loading would
        // pass for the expected 0.
        await row(other.view, 'Notices').waitFor();
        expect(await row(other.view, '在线教育').count()).toBe(count);
    }
});

/*
 * Follows two people from their first login until they are friends, with a phone for each and a
 * plain browser page in between. Nia gets an account, founds an organization and shares an
 * invitation; Omar applies through its link, is let in by her, and logs in with the number he
 * gave. Each step uses what an earlier one left behind, so their order is fixed. Uncaught errors
 * of all the pages gather in one list, which is checked last.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { inFront, lose, tapBar } from './appPhone';
import { type Surroundings, startSurroundings } from './browser';

let surroundings: Surroundings;

beforeAll(async () => {
    surroundings = await startSurroundings();
});
afterAll(() => surroundings?.close());

const errors: string[] = [];

async function openPage(address: string) {
    const page = await surroundings.openPage();

    page.on('pageerror', error => errors.push(String(error)));
    await page.goto(address);

    return page;
}

async function openPhone(page: string) {
    // The address has a `#`, a `?` and an `&` of its own. Unencoded, the `#` would end the query,
    // and the app would open without its route.
    const phone = await openPage(`${surroundings.url}?user=anna&open=${encodeURIComponent(page)}`);
    const view = inFront(phone);

    // `tap` and `shows` look into the web view in front, while `home` and `app` press what belongs
    // to the phone around it.
    return {
        phone,
        view,
        tap: (name: string | RegExp) => view.getByRole('button', { name, exact: true }).click(),
        shows: (text: string | RegExp) => view.getByText(text).first().waitFor(),
        tapBar: (name: string) => tapBar(phone, name),
        home: () => phone.getByRole('button', { name: 'Home key' }).click(),
        app: (name: string) => phone.getByRole('button', { name, exact: true }).click()
    };
}

type Phone = Awaited<ReturnType<typeof openPhone>>;

/** Types the code that the phone gets as a message. */
async function enterCode({ phone, view, tap }: Phone) {
    await tap('Obtain code');
    const message = await phone.locator('.text-message').textContent();

    // Takes the first six digits in a row, so "Code 123456." gives "123456". A message without
    // them makes the test fail here.
    await view.getByLabel('Enter SMS code').fill(/\d{6}/.exec(message!)![0]);
    await tap('Login');
}

/** What a person reads in the next picture. */
const readCaptcha = async (page: Page) => {
    // Has to be called before the page loads, because a response that has already come is not
    // waited for.
    const picture = await page.waitForResponse(response => response.url().includes('/secure-captchas'));

    // The picture comes as markup, so dropping tags and blanks leaves its characters:
    // `<text>A</text> <text>7</text>` becomes "A7".
    return (await picture.text()).replace(/<[^>]*>|\s/g, '');
};

test('somebody new founds an organization, and invites somebody who becomes a friend', async () => {
    const nia = await openPhone('/www/register/#/register?type=1&phone=13911110000');

    // Without an account the verified number leads on to a new one, which the host opens in the same web view.
    await enterCode(nia);
    await nia.shows('User does not exist');
    await nia.tap('Ok');
    await nia.phone.getByRole('button', { name: 'Bridge panel' }).click();
    await nia.phone.getByRole('textbox', { name: 'Route' }).fill('/account-msg');
    await nia.phone.getByRole('button', { name: 'Open', exact: true }).click();
    await nia.phone.getByRole('button', { name: 'Close the panel' }).click();
    await nia.view.getByLabel('Name').fill('Nia Nkosi');
    await nia.view.getByLabel('Enter password', { exact: true }).fill('Secret12');
    await nia.view.getByLabel('Enter password again').fill('Secret12');
    await nia.tap('Into the App');

    await nia.shows('Create an Org to join us');
    await nia.tap('Create Org');
    await nia.tap(/Add LOGO/);
    await nia.tap('Camera');
    await nia.phone.locator('.layer').getByRole('button', { name: 'Done' }).click();
    // Waits until the picture shows with no `.new-logo-state` left around it, so the form is not
    // sent before that.
    await nia.view.locator('.new-logo:not(:has(.new-logo-state)) img').waitFor();
    await nia.view.getByLabel('Enter Org name').fill('Nkosi & Söhne');
    // The organization is hers, also when the answer that tells so gets lost, and the first look for it fails.
    await lose(nia.phone, /\/admin\/organizations\?/);
    await lose(nia.phone, /\/api\/organizations\?/);
    await nia.tapBar('Done');
    // With both answers lost, the first "Done" can only report a failure. The second one has to
    // lead to the organization all the same.
    await nia.shows('Create Org failed');
    await nia.tap('Ok');
    await nia.tapBar('Done');
    await nia.phone.getByText('Nkosi & Söhne').waitFor();

    await nia.app('Organization');
    await nia.tap(/Invitations by share/);
    await nia.phone.getByRole('button', { name: 'WeChat' }).click();
    // Takes everything from `http:` up to the next blank, so the link ends where the text around
    // it goes on.
    const [link] = /http:\S+/.exec((await nia.phone.getByRole('alertdialog').textContent())!)!;

    await nia.phone.getByRole('button', { name: 'OK' }).click();

    const browser = await openPage('about:blank');
    // Started here but awaited only when the field is filled, since the picture arrives while the
    // page is loading.
    const captcha = readCaptcha(browser);

    await browser.goto(link);
    await browser.getByRole('heading', { name: 'Nkosi & Söhne' }).waitFor();
    // Without its hyphens this is 13911110001, the number that Omar logs in with later.
    await browser.getByLabel('Enter phone number').fill('139-1111-0001');
    await browser.getByLabel('Enter Name').fill('Omar Haddad');
    await browser.getByRole('textbox', { name: 'Obtain code' }).fill(await captcha);
    await browser.getByRole('button', { name: 'Apply' }).click();
    await browser.getByText('Application successfully').waitFor();

    await nia.tap(/Approval application/);
    await nia.view.getByText('Omar Haddad').click();
    await nia.tap('Pass');
    await nia.tap('Ok');
    await nia.shows('Joined');
    await nia.home();

    // Unlike Nia he is not sent to create an account: after the code he can open "Friends" at
    // once.
    const omar = await openPhone('/www/register/#/register?type=1&phone=13911110001');

    await enterCode(omar);
    await omar.app('Friends');
    await omar.shows('No friend requests');
    await omar.tapBar('Add');
    await omar.view.getByPlaceholder('Enter Name/Mobile No.').fill('nia');
    await omar.tap('Search');
    await omar.tap('Add');
    await omar.tapBar('Send');
    await omar.tap('Ok');

    await nia.app('Friends');
    await nia.shows("I'm Omar Haddad");
    await nia.tap('Agree');
    await nia.shows('Agreed');
    await nia.tapBar('Add');
    // Searching for him again shows the friendship from her side, where he now appears as added.
    await nia.view.getByPlaceholder('Enter Name/Mobile No.').fill('omar');
    await nia.tap('Search');
    await nia.shows('Added');
    expect(errors).toEqual([]);
});

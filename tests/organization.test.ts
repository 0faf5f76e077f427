/*
 * Drives the organization app on a played phone, first in one long walk by the owner, then in
 * short cases where an answer gets lost or the data has changed meanwhile. The long walk shares
 * one phone and view, set up before the tests, and goes back to the app's start page between its
 * sections. The later tests open a screen of their own at a given route and close its phone at the
 * end. Requests are held or lost by a pattern for their address, which is set before the tap that
 * sends them.
 */
import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { hasTitle, hold, inFront, lose, openApp, pressBack, tapBar, tapTwice, titleBar } from './appPhone';
import { type Surroundings, startSurroundings } from './browser';

let surroundings: Surroundings;
let phone: Page;
let view: Locator;

beforeAll(async () => {
    surroundings = await startSurroundings();
    phone = await surroundings.openPage();
    view = inFront(phone);
});
afterAll(() => surroundings?.close());

/**
 * These three are bound to the shared phone and view, so the tests that open their own screen go
 * through `hasTitle` and `button` instead.
 */
const title = (text: string) => hasTitle(phone, text);
const tap = (name: string) => view.getByRole('button', { name }).click();
const count = (text: string) => view.getByText(text, { exact: true }).count();

/**
 * Presses the back key just once, so it fits only where a single step leads to the start page. The
 * wait for the title keeps the next tap from hitting the page that is being left.
 */
async function home() {
    await pressBack(phone);
    await title('Org Management');
}

test('the owner looks after the organization', async () => {
    const errors: string[] = [];

    // Listens before the first `goto`, so that errors during loading are caught as well; the list
    // is compared with an empty one at the very end.
    phone.on('pageerror', error => errors.push(String(error)));
    await phone.goto(`${surroundings.url}?user=anna`);
    await phone.getByRole('button', { name: 'Organization' }).click();
    await title('Org Management');

    // The second tap of a double tap neither closes what the first one opened nor opens it again.
    await tapTwice(view.getByRole('button', { name: 'Org LOGO' }));
    await tap('Cancel');
    await tapTwice(view.getByRole('button', { name: 'Member joining settings' }));
    await title('Member joining settings');
    await home();

    // Three of 15 requests are answered while the next page is on its way; nobody who still waits gets lost.
    await tap('Approval application');
    await title('New Request\u00a0List');
    for (const name of ['李俊 Li Jun', 'Kofi Mensah', '高洋']) {
        await view.getByText(name).click();
    }
    const answerNext = await hold(phone, /applications\?.*skip/);

    await tap('More');
    await tap('Pass');
    await tap('Ok');
    // Let go only after the three were passed, so the next page meets a list that has changed
    // since it was asked for.
    answerNext();
    await expect.poll(() => count('Joined')).toBe(3);
    // 15 requests less the 3 that joined leave 12 to choose from, and the same 12 have to end as
    // denied.
    await expect.poll(() => view.getByRole('checkbox').count()).toBe(12);
    await tapBar(phone, 'Select all');
    await tap('Refuse');
    await tap('Ok');
    await expect.poll(() => count('Denied')).toBe(12);
    await expect.poll(() => titleBar(phone).getByRole('button', { name: 'Unselected' }).count()).toBe(0);
    await home();

    await tap('Business address book');
    await tap('研发中心 R&D');
    await expect.poll(() => count('平台组')).toBe(1);
    await tapBar(phone, 'clickMoreEvent()');
    await tap('Add Department');
    await title('Add Department');
    await tap('Superior Organization');
    await view.getByText('研发中心 R&D').click();
    await tap('确认');
    await view.getByLabel('Organization name').fill('质量 & 安全');
    await tap('Add');
    await title('Business address book');
    await tap('研发中心 R&D');
    await expect.poll(() => count('质量 & 安全')).toBe(1);

    // A member with a new name stands where he stood, in the department that is open.
    await tap('Edit member Gita Raman');
    await view.getByLabel('Name').fill('Gita Raman-Berg');
    await tap('Position');
    await title('Add position');
    for (const department of ['研发中心 R&D', '设计部 Design']) {
        await tap('add position');
        await view.getByText(department).first().click();
        await tap('确认');
        await title('Add position');
    }
    // The second tap would hit the next one, who moved up.
    await tapTwice(view.getByRole('button', { name: /Remove/i }).first());
    // One position that she had and two new ones make 3, and one removal leaves 2. Had both taps
    // counted, 1 would be left.
    await expect.poll(() => view.getByLabel('job title').count()).toBe(2);
    // Without a tap on "Save" they were only looked at.
    await pressBack(phone);
    await title('Edit member');
    await tap('Save');
    await expect.poll(() => count('Gita Raman-Berg')).toBe(1);

    // The back key ends a search, and the tree is as it was.
    await view.getByPlaceholder('Search').fill('Anna');
    await view.getByText('安娜 Anna Lindqvist').waitFor();
    await pressBack(phone);
    await view.getByText('Gita Raman-Berg').waitFor();
    await home();

    await tap('Administrator settings');
    await tapBar(phone, 'Add');
    await phone.getByText('陈小明').click();
    await phone.getByRole('button', { name: 'Done' }).click();
    // Two administrators and the new one make 3; the removal below brings the list back to 2.
    await expect.poll(() => view.getByRole('listitem').count()).toBe(3);
    // The second tap would hit the next one, who moved up.
    await tapTwice(view.getByRole('button', { name: 'Cancel' }).nth(1));
    await expect.poll(() => count('Ben Okafor')).toBe(0);
    // By then a second one would be gone, too.
    await expect.poll(() => count('Removed successfully')).toBe(0);
    expect(await view.getByRole('listitem').count()).toBe(2);
    await home();

    await tap('Org Name');
    await view.getByRole('textbox', { name: 'OrgName(EN)' }).fill('Quorvane <Labs>');
    const save = await hold(phone, /\/profile\?/);

    await tapBar(phone, 'Done');
    // Gone back before the answer came, the user stays where he is, and sees the new name there.
    await home();
    // The answer is released only now, when the page that sent the name has been left.
    save();
    // Taken as markup, `<Labs>` would become an element and the text would end after "Quorvane ".
    // Equality shows that the name is put in as plain text.
    await expect.poll(() => view.getByRole('heading').textContent()).toBe('Quorvane <Labs>');

    await tap('Invite colleagues to join');
    // `naturalWidth` is 0 until the picture is loaded, so the poll waits for the image itself and
    // not just for its element.
    await expect.poll(() => view.getByRole('img').evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(480);
    await tap('QQ space');
    // With the `s` flag the dot also matches line breaks, so the sentence and the link may stand
    // on different lines of the dialog.
    await expect
        .poll(() => phone.getByRole('alertdialog').textContent())
        .toMatch(/Anna Lindqvist invited you to join organization Quorvane <Labs> on Quorvane.*&lang=en\?/s);
    expect(errors).toEqual([]);
});

const openScreen = (route: string) =>
    openApp(surroundings, 'anna', `/www/organization/index.html#/${route}?orgcode=org-quorvane`, []);

type Screen = Awaited<ReturnType<typeof openScreen>>;

/**
 * `exact` counts for strings only: "Add" does not match "Add Department". A regular expression
 * decides for itself, so /^Position/ accepts whatever follows the word.
 */
const button = ({ view }: Screen, name: string | RegExp) => view.getByRole('button', { name, exact: true });

async function changeLogo(screen: Screen) {
    await button(screen, 'Org LOGO').click();
    await button(screen, 'Camera').click();
    // Looked up on the phone and not in the app's view, as the layer with the picture lies outside
    // of it.
    await screen.phone.locator('.layer').getByRole('button', { name: 'Done' }).click();
}

async function addAdministrator({ phone }: Screen) {
    await tapBar(phone, 'Add');
    await phone.getByText('Dora').click();
    await phone.getByRole('button', { name: 'Done' }).click();
}

const changeTheme = async ({ phone, view }: Screen) => {
    await view.getByRole('button', { name: 'Chinese Red' }).click();
    await tapBar(phone, 'Submit');
};

const removeAdministrator = (screen: Screen) => button(screen, 'Cancel').last().click();

// A row holds the change's name, the route, the steps, the request whose answer gets lost, and the
// text that must appear all the same. `\?[^&]*$` accepts a query of one parameter only:
// `/admins?a=1` gets lost, `/admins?a=1&b=2` does not.
test.each([
    ['a logo', 'management', changeLogo, /\/profile\?/, 'Update LOGO successfully'],
    ['a new administrator', 'administrator', addAdministrator, /\/admins\?[^&]*$/, 'Dora'],
    ['a theme', 'skin', changeTheme, /\/settings\?[^&]*$/, 'Skin setting is successful'],
    ['a removal', 'administrator', removeAdministrator, /\/admins\/u-/, 'Removed successfully']
])('%s counts though the answer got lost', async (_, route, change, request, text) => {
    const screen = await openScreen(route);
    // The wait starts before the change, so that a message which shows only briefly is not missed.
    const told = screen.view.getByText(text).waitFor();

    await lose(screen.phone, request);
    await change(screen);
    await told;
    await screen.phone.close();
});

/**
 * The name ends with a space, as does the job title "Buyer " below, so both cases also cover input
 * with a blank at its end.
 */
const fillDepartment = ({ view }: Screen) => view.getByLabel('Organization name').fill('采购 & 物流 ');

async function fillMember(screen: Screen) {
    await screen.view.getByLabel('Account').fill('13922220001');
    await screen.view.getByLabel('Name').fill('Zoë <Z> Okoye');
    await button(screen, /^Position/).click();
    await screen.view.getByLabel('job title').fill('Buyer ');
    await button(screen, 'Save').click();
    // Back on the form, since the "Add" that the test taps next is the one of this page.
    await hasTitle(screen.phone, 'Add member');
}

test.each([
    ['department', 'org', fillDepartment, /\/nodes\?/, /\/view\?/],
    ['member', 'employee', fillMember, /\/organizations\/[^/]+\/employees\?/, /\/organizations\/employees\?/]
])('a %s is added once, though the answer and the first look for it got lost', async (_, route, fill, add, look) => {
    const screen = await openScreen(route);

    await fill(screen);
    await lose(screen.phone, add);
    await lose(screen.phone, look);
    // The texts are expected in this order. On the first tap neither the addition nor the look for
    // it gets an answer, so an error is all that can be told; the second tap has to end well.
    for (const text of ['Error, please try again!', 'Successful operation']) {
        const told = screen.view.getByText(text).waitFor();

        await button(screen, 'Add').click();
        await told;
    }
    await screen.phone.close();
});

test('a job title of a member whom a colleague has moved since is not told as saved', async () => {
    const screen = await openScreen('contacts');
    const { phone, view } = screen;
    const sent: string[] = [];

    phone.on('request', request => /\/employees\/u-/.test(request.url()) && sent.push(request.url()));
    // The answer is the real one except for the department of the first position, which makes the
    // member look moved.
    await phone.route(/\/organizations\/employees\?/, async route => {
        const address = route.request().url();
        // The fetch runs outside the browser, where a name such as `abc.localhost` may not
        // resolve, so it is cut down to `localhost`.
        const response = await route.fetch({ url: address.replace(/\w+\.localhost/, 'localhost') });
        const { result, ...rest } = await response.json();

        result[0].positions[0].org_id = 'elsewhere';
        await route.fulfill({ json: { ...rest, result } });
    });
    await button(screen, /R&D/).click();
    await button(screen, /^Edit member.*Gita/).click();
    await button(screen, /^Position/).click();
    await view.getByLabel('job title').fill('Lead');
    await button(screen, 'Save').click();
    await hasTitle(phone, 'Edit member');
    const told = view.getByText('Error, please try again!').waitFor();

    await button(screen, 'Save').click();
    await told;
    // No request for a single employee went out, so the error comes from the app holding the
    // change back, not from a save that failed.
    expect(sent).toEqual([]);
    await phone.close();
});

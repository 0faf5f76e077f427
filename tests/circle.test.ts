/*
 * Plays scenes from a feed of posts, comments and aliases, with several users' phones on one set
 * of servers. The helpers name a post by its text and act on it through `view`, which follows
 * whatever screen or dialog is in front. Requests go wrong in two ways: `refuse` makes the server
 * say no, while `lose` and the routes let it do the work and spoil or hold back the answer. After
 * that the tests look at what the screen claims, and at what a retry or another phone gets. The
 * tests share the servers' data, and page errors end up in `complaints`, which is checked last.
 */
import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { answer, lose, openApp, pressBack, tapBar, tapTwice } from './appPhone';
import { type Surroundings, startSurroundings } from './browser';

let surroundings: Surroundings;

beforeAll(async () => {
    surroundings = await startSurroundings();
});
afterAll(() => surroundings?.close());

const CIRCLE = '/www/colleague-circle/main/index.html';

const openPhone = (user: string, complaints: string[], page = CIRCLE) => openApp(surroundings, user, page, complaints);

/**
 * Such buttons repeat from post to post, so the first one in the document is taken.
 */
const tap = (view: Locator, name: string | RegExp) => view.getByRole('button', { name, exact: true }).first().click();
const told = (view: Locator, text: string | RegExp) => view.locator('.toast').getByText(text).waitFor();

const titleOf = (phone: Page) => phone.locator('.title-bar h1').textContent();
/** The button at the right end of the host's title bar. */
const tapTitle = (phone: Page) => phone.locator('.title-bar .buttons').last().getByRole('button').click();

/** The server says no to the next such request. */
const refuse = (operation: string) => surroundings.switches.set(operation, { how: 'refuse', times: 1 });

/**
 * Matches any part of the text, comments under the post included, so the words used here should
 * occur in one post only.
 */
const post = (view: Locator, text: string) => view.locator('.topic', { hasText: text });

async function act(view: Locator, text: string, action: 'Like' | 'Cancel' | 'Comment') {
    // After a like the group stays a moment.
    await view.locator('.action-group').waitFor({ state: 'detached' });
    await post(view, text).locator('.show-more').click();
    await post(view, text).getByRole('button', { name: action, exact: true }).click();
}

/**
 * Pulls the list down by 300 pixels, from 100 to 400, with touch events made by hand. The finger
 * is lifted in a second call, after the page has said that letting go will refresh.
 */
async function pull(view: Locator) {
    await view.locator('.paged').evaluate(list => {
        const touch = (type: string, clientY: number) =>
            list.dispatchEvent(
                new TouchEvent(type, {
                    bubbles: true,
                    touches: [new Touch({ identifier: 1, target: list, clientX: 100, clientY })]
                })
            );

        // A list that is scrolled down would take the same movement as scrolling, so it is put at
        // its top first.
        list.closest('.scroller')!.scrollTop = 0;
        touch('touchstart', 100);
        touch('touchmove', 400);
    });
    await view.getByText('Release to refresh').waitFor();
    await view.locator('.paged').evaluate(list => list.dispatchEvent(new TouchEvent('touchend', { bubbles: true })));
}

test('a post with pictures is written, liked, discussed and deleted by two people', async () => {
    const complaints: string[] = [];
    const { phone, view: anna } = await openPhone('anna', complaints);

    // Three pictures, one of which doesn't arrive at first. Nothing can be sent until it has.
    await post(anna, 'First draft').waitFor();
    await tapTitle(phone);
    await answer(anna, 'Choose from Photos');
    for (const number of [1, 0, 3]) {
        await phone.locator('.pictures button').nth(number).click();
    }
    // Set before Done, which starts the uploads. It counts for one request, so one of the three
    // pictures fails and the others arrive.
    refuse('POST /api/medias*');
    await phone.getByRole('button', { name: /^Done/ }).click();
    await anna.getByRole('button', { name: 'Failed' }).waitFor();
    // Pictures without a word are not given up unasked, either.
    await pressBack(phone);
    await answer(anna, 'Cancel');
    await anna.getByPlaceholder('Write').fill('Our <b>garden</b> ');
    await tap(anna, '☺');
    await tap(anna, '[/Heart]');
    // There are words by now, so it is the failed picture that keeps the button off.
    expect(await phone.getByRole('button', { name: 'Send' }).isDisabled()).toBe(true);
    await tap(anna, 'Failed');
    await anna.getByRole('button', { name: 'Failed' }).waitFor({ state: 'detached' });
    refuse('POST /circle-server/topics/');
    await phone.getByRole('button', { name: 'Send' }).click();
    await told(anna, 'Sent failed, please try again');
    await phone.getByRole('button', { name: 'Send' }).click();
    // All three are there, the one sent again included, and the refused first try left the draft
    // whole.
    await expect.poll(() => post(anna, 'Our <b>garden</b>').locator('.photo').count()).toBe(3);

    // Ben likes it. The first time the server refuses, and nothing remains of it.
    const { phone: bens, view: ben } = await openPhone('ben', complaints);

    refuse('POST /circle-server/topics/:id/favors');
    await act(ben, 'Our <b>garden</b>', 'Like');
    await told(ben, 'Like failed');
    // Read right after the message: a like that was shown in advance must have been taken back by
    // then.
    expect(await post(ben, 'Our <b>garden</b>').locator('.likes').count()).toBe(0);
    await act(ben, 'Our <b>garden</b>', 'Like');
    await post(ben, 'Our <b>garden</b>').locator('.likes').getByText('Ben Okafor').waitFor();

    // His comment is not lost when it can't be sent, even if he turns to something else.
    refuse('POST /circle-server/topics/:id/replies');
    await act(ben, 'Our <b>garden</b>', 'Comment');
    await ben.getByPlaceholder('Comment').fill('Lovely ');
    await tap(ben, '☺');
    await tap(ben, '[/Sun]');
    await tap(ben, 'Send');
    await told(ben, 'Comment failed');
    // The bar is opened anew for the same post and brings back the words that failed, smiley code
    // included.
    await act(ben, 'Our <b>garden</b>', 'Comment');
    expect(await ben.getByPlaceholder('Comment').inputValue()).toBe('Lovely [/Sun]');
    await tap(ben, 'Send');
    // In the field a smiley is the text `[/Sun]`; in the posted comment it is a picture with that
    // text as its `alt`.
    await post(ben, 'Our <b>garden</b>').locator('.replies img[alt="[/Sun]"]').waitFor();

    // Anna hears of both and answers him.
    await pull(anna);
    await anna.getByRole('button', { name: /new message/ }).click();
    // Older notices come where the button was, and take no tap that was meant for it.
    await tapTwice(anna.getByRole('button', { name: 'More', exact: true }));
    await anna.getByRole('button', { name: /Ben Okafor.*Lovely/ }).click();
    await expect.poll(() => titleOf(phone)).toBe('Details');
    // A tap on somebody's comment starts an answer to it, which the field shows by naming him.
    await tap(anna, /^Ben Okafor: Lovely/);
    await anna.getByPlaceholder('@ Ben Okafor:').fill('Come and see');
    await tap(anna, 'Send');
    await anna.getByText('Come and see').waitFor();
    // The bar stands in any case, so the back key has nothing else to close.
    await act(anna, 'Our <b>garden</b>', 'Comment');
    await pressBack(phone);
    await expect.poll(() => titleOf(phone)).toBe('Message');
    await pressBack(phone);
    // The feed below shows it without being asked for again.
    await post(anna, 'Our <b>garden</b>').getByText('Come and see').waitFor();

    // What is deleted is gone everywhere, also where somebody still looks at it.
    refuse('POST /circle-server/topics/:id');
    await post(anna, 'Our <b>garden</b>').getByRole('button', { name: 'Delete' }).click();
    await answer(anna, 'Delete');
    await told(anna, 'Delete Failed');
    // The next time only the answer is lost.
    await lose(phone, /\/topics\/[^/?]+$/);
    await post(anna, 'Our <b>garden</b>').getByRole('button', { name: 'Delete' }).click();
    await answer(anna, 'Delete');
    // The post goes although no good answer came, because the server has deleted it.
    await post(anna, 'Our <b>garden</b>').waitFor({ state: 'detached' });
    // His phone still shows the post; trying to take back the like is how it learns that the post
    // is gone.
    await act(ben, 'Our <b>garden</b>', 'Cancel');
    await told(ben, 'The posts does not exist!');
    await post(ben, 'Our <b>garden</b>').waitFor({ state: 'detached' });
    await pressBack(bens);
    await expect.poll(() => bens.locator('iframe').count()).toBe(0);
    expect(complaints).toEqual([]);
});

test('an alias is in use only when the server has agreed', async () => {
    const complaints: string[] = [];
    const { phone, view } = await openPhone('ben', complaints);
    // Also beneath the sheet of names.
    const nameOnCover = () => phone.frameLocator('iframe').locator('.current .cover h1').textContent();

    await post(view, 'First draft').waitFor();
    await view.locator('.cover-avatar').click();
    await expect.poll(() => titleOf(phone)).toBe('My Posts');
    // The first tap led to the user's own posts, and the same picture there opens the sheet of
    // names.
    await view.locator('.cover-avatar').click();
    refuse('POST /circle-server/sessions/');
    await answer(view, 'Night owl');
    await told(view, 'Switch failed');
    expect(await nameOnCover()).toBe('Ben Okafor');

    // The answer is lost, but the server has switched: a new session tells who is acting.
    await phone.route('**/circle-server/sessions/?type=switch', async route => {
        // This request is sent from Node, not from the browser, so it needs a host name that is
        // known there.
        await route.fetch({ url: route.request().url().replace('ben.localhost', 'localhost') });
        await route.abort();
    });
    await answer(view, 'Night owl');
    await expect.poll(nameOnCover).toBe('Night owl');
    // Taken off so that the handler below is the only one for this address.
    await phone.unroute('**/circle-server/sessions/?type=switch');

    // What is written while a switch is under way goes out under the name that the writer saw, or not at all.
    let agree = () => {};
    const isAgreed = new Promise<void>(resolve => {
        agree = resolve;
    });

    await phone.route('**/circle-server/sessions/?type=switch', async route => {
        // The server switches back right away and only its answer is held. Until `agree()`, the
        // screen says Night owl while the server already has the other name.
        const response = await route.fetch({ url: route.request().url().replace('ben.localhost', 'localhost') });

        await isAgreed;
        await route.fulfill({ response });
    });
    await answer(view, 'Ben Okafor');
    await view.locator('.busy').waitFor();
    await pressBack(phone);
    await act(view, 'First draft', 'Comment');
    await view.getByPlaceholder('Comment').fill('Who said that?');
    await tap(view, 'Send');
    agree();
    // The comment was written as Night owl, which is no longer the acting name, so it is turned
    // down instead of going out under the wrong one.
    await told(view, 'Comment failed');
    expect(await nameOnCover()).toBe('Ben Okafor');
    // The words are still in the field. The cover shows the new name by now, so the same text goes
    // out under that.
    await tap(view, 'Send');
    await post(view, 'First draft')
        .locator('.replies li', { hasText: 'Who said that?' })
        .getByText('Ben Okafor')
        .waitFor();
    // A request that a route aborts leaves such a line in the browser's console; anything else
    // counts as an error.
    expect(complaints.filter(text => !text.includes('ERR_FAILED'))).toEqual([]);
});

test('an alias is as the user wanted it last, whatever answers were lost', async () => {
    const complaints: string[] = [];
    const { phone, view } = await openPhone('dora', complaints);
    const open = async () => {
        await view.locator('.cover-avatar').click();
        await answer(view, 'Setting');
    };
    const pickPicture = async (on: { phone: Page; view: Locator }) => {
        await tap(on.view, 'Avatar');
        await answer(on.view, 'Choose from Photos');
        await on.phone.locator('.pictures button').first().click();
        await on.phone.getByRole('button', { name: /^Done/ }).click();
    };
    // Saves while the answer gets lost: the server stores the form, but the page has to take it
    // for a failure. `path` tells creating an alias from changing one, and the message differs
    // likewise.
    const save = async (path: string) => {
        await phone.route(
            path,
            async route => {
                await route.fetch({ url: route.request().url().replace('dora.localhost', 'localhost') });
                await route.abort();
            },
            { times: 1 }
        );
        await tap(view, 'Save');
        await told(view, /^(Save|Create shadow ID) failed/);
    };

    await post(view, 'First draft').waitFor();
    await view.locator('.cover-avatar').click();
    await open();
    await pickPicture({ phone, view });
    await view.getByLabel('Shadow ID').fill('Moth');
    await view.getByLabel('What’s Up').fill('Zzz');
    await save('**/accounts/majia');
    // The alias exists on the server by now, which the page was never told. Saving under another
    // name has to end with that name in use.
    await view.getByLabel('Shadow ID').fill('Early bird');
    await tap(view, 'Save');
    await answer(view, 'Cancel');

    // The first words are wanted back, which the server has no longer.
    await open();
    await view.getByLabel('What’s Up').fill('Buzz');
    await save('**/accounts/majia/*');
    // The server has Buzz, though the page saw that fail. Zzz equals what was there before, so a
    // page that compared it with its old state would see no change and send nothing.
    await view.getByLabel('What’s Up').fill('Zzz');
    await tap(view, 'Save');
    await view.locator('.cover').waitFor();

    // A fresh phone knows nothing of the lost answers and shows what the server holds.
    const again = await openPhone('dora', complaints);

    await again.view.locator('.cover-avatar').click();
    await again.view.locator('.cover-avatar').click();
    await again.view.getByRole('button', { name: 'Early bird' }).waitFor();
    await answer(again.view, 'Setting');
    expect(await again.view.getByLabel('What’s Up').inputValue()).toBe('Zzz');

    // A new picture leaves the words alone that were written on the other phone since.
    await view.locator('.cover-avatar').click();
    await answer(view, 'Setting');
    await view.getByLabel('What’s Up').fill('Hum');
    await tap(view, 'Save');
    await view.locator('.cover').waitFor();
    // The form on this phone was opened before Hum was written and still says Zzz. Only the
    // picture is changed in it, so saving must leave the words out.
    await pickPicture(again);
    await tap(again.view, 'Save');
    await again.view.locator('.cover-avatar').click();
    await answer(again.view, 'Setting');
    expect(await again.view.getByLabel('What’s Up').inputValue()).toBe('Hum');
    expect(complaints.filter(text => !text.includes('ERR_FAILED'))).toEqual([]);
});

test('who comes back sees what others did, and loses nothing that he writes', async () => {
    const complaints: string[] = [];
    const { phone: bens, view: ben } = await openPhone('ben', complaints);
    const { phone, view: anna } = await openPhone('anna', complaints);
    // Waits until the comment shows under the post, so that the other phone can find it on the
    // server.
    const comment = async (about: string, text: string) => {
        await act(ben, about, 'Comment');
        await ben.getByPlaceholder('Comment').fill(text);
        await tap(ben, 'Send');
        await post(ben, about).getByText(text).waitFor();
    };

    await post(anna, 'First draft').waitFor();
    await comment('First draft', 'Anyone for tea?');
    // Inside the app these events stand for going to the background and coming back, after which
    // it looks for news.
    await anna.evaluate(() => {
        document.dispatchEvent(new Event('pause'));
        document.dispatchEvent(new Event('resume'));
    });

    // While she answers, he takes his words back.
    await tap(anna, /Anyone for tea\?$/);
    await anna.getByPlaceholder(/^@ /).fill('With milk');
    // On his own comment the same tap offers to delete it.
    await tap(ben, /Anyone for tea\?$/);
    await answer(ben, 'Delete');
    await post(ben, 'First draft').getByText('Anyone for tea?').waitFor({ state: 'detached' });
    // The comment she answers is gone, so the first try fails but keeps her words. The second one
    // posts them under the post.
    await tap(anna, 'Send');
    await told(anna, 'The comment does not exist!');
    await tap(anna, 'Send');
    await post(anna, 'First draft').locator('.replies').getByText('With milk').waitFor();

    // The notices are gone, though the answer is, too.
    await comment('a good quarter', 'Is there any left?');
    await pull(anna);
    await anna.getByRole('button', { name: /new message/ }).click();
    await anna.getByText('Is there any left?').waitFor();
    await lose(phone, /\/messages\?type=username$/);
    await tapBar(phone, 'Clear');
    await answer(anna, 'Ok');
    await anna.getByText('No Data').waitFor();

    // A new post moves the feed, which takes no tap then; what lies over it does.
    for (const [text, isKept] of [
        ['Free cake', false],
        ['Gone already', true]
    ] as const) {
        await tapBar(bens, /createTopic/);
        await answer(ben, 'Text');
        await ben.getByPlaceholder('Write').fill(text);
        await tapBar(bens, 'Send');
        await post(ben, text).waitFor();
        // The shield doesn't stay long. Looking from inside the page, once per frame, catches it
        // in the moment the post appears; a question from outside could come too late.
        expect(
            await anna.evaluate(async (_, news) => {
                document.dispatchEvent(new Event('pause'));
                document.dispatchEvent(new Event('resume'));
                while (!document.body.textContent!.includes(news)) {
                    await new Promise(requestAnimationFrame);
                }

                return document.querySelector('.tap-shield') !== null;
            }, text)
        ).toBe(isKept);
        await pressBack(phone);
    }
    expect(complaints).toEqual([]);
});

test('other apps open the page of a colleague, or hand over a page to be posted', async () => {
    const complaints: string[] = [];
    const person = await openPhone('emil', complaints, `${CIRCLE}#views/album.html?userId=u-dora&orgId=org-quorvane`);

    await expect.poll(() => titleOf(person.phone)).toContain('Dora');
    await person.view.getByText('Greetings from Lisbon.').waitFor();
    // The app was opened right on this page, so there is no feed behind it and the back key leaves
    // the app.
    await pressBack(person.phone);
    await expect.poll(() => person.phone.locator('iframe').count()).toBe(0);

    // The values stand in braces, and the whole is encoded so that its marks don't split the
    // address. `openApp` encodes the page once more for its own query.
    const shared = '?type={share}&url={javascript:alert(1)}&summary={A <i>page</i>}';
    const { phone, view } = await openPhone('emil', complaints, `${CIRCLE}#${encodeURIComponent(shared)}`);

    await view.getByText('A <i>page</i>').waitFor();
    await phone.getByRole('button', { name: 'Send' }).click();
    await answer(view, 'Yes');
    // Whatever somebody posts, no link reaches into the phone.
    await post(view, 'A <i>page</i>').locator('.link-card').click();
    await told(view, 'The link is invalid!');
    // Still one iframe: the link has opened nothing.
    expect(await phone.locator('iframe').count()).toBe(1);
    expect(complaints).toEqual([]);
});

test('a double tap does one thing, and nothing to what comes or lay beneath', async () => {
    const complaints: string[] = [];
    const { phone, view } = await openPhone('anna', complaints);
    const button = (name: string) => view.getByRole('button', { name, exact: true }).first();

    // Were both taps taken, the second would undo the first and the next step would find no
    // Comment button.
    await tapTwice(post(view, 'First draft').locator('.show-more'));
    await tapTwice(button('Comment'));
    await tapTwice(button('☺'));
    await tapTwice(button('[/Smile]'));
    // Smileys are the exception: tapping one twice means two of them.
    expect(await view.getByPlaceholder('Comment').inputValue()).toBe('[/Smile][/Smile]');
    await pressBack(phone);
    await pressBack(phone);

    // The text moves the button away, and the post below would open its details.
    await button('Hot').click();
    await tapTwice(button('Full\u00a0text'));
    await pressBack(phone);
    // The back key has left the Hot list. If the second tap had opened a post's details, it would
    // have led back to that list instead.
    await expect.poll(() => titleOf(phone)).toBe('Moments');
    expect(complaints).toEqual([]);
});

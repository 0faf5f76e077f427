/*
 * Exercises the dialogs, toasts, loading cover and busy button against a played host and a page of
 * one button. The host and the page are made anew before each test and shared through two
 * variables. Tests open something, end it by a tap, the back key or a direct close, and then look
 * at the answer, the focus, the page's inert mark or the calls the host received. Those that press
 * the back key start listening first and stop at the end.
 */
import { options, render } from 'preact';
import { act } from 'preact/test-utils';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { playHost, settled, type TestHost } from '../bridge/testHost';
import { countSending } from '../http';
import { listenToBackKey, onBackKey } from '../page/backKey';
import { alert, Button, choose, confirm, loading, prompt, toast } from '.';

let host: TestHost;
let page: HTMLElement;

beforeEach(() => {
    host = playHost();
    document.body.innerHTML = '<main><button>Page</button></main>';
    page = document.querySelector('main')!;
});
afterEach(() => host.restore());

/**
 * The first argument of each navigation call, in the order of the calls. The list is a new one, so
 * taking its last entry leaves the host's record whole.
 */
const locks = () => host.calls.filter(call => call.action === 'navigation').map(call => call.args[0]);
/**
 * Finds a button by its exact text and passes over overlays marked as leaving, so a closing dialog
 * can't take a tap meant for the next. Throws when there is no such button.
 */
const tap = (text: string) =>
    [...document.querySelectorAll<HTMLElement>('.modal:not(.leaving) button')]
        .find(button => button.textContent === text)!
        .click();

test('a question opened by an answer stays open, and the title bar is free only after the last one', async () => {
    // Ok gives true, which opens the second question from within the answer of the first; Cancel
    // there gives false, and so the whole is false.
    const whole = confirm('Sure?').then(async sure => sure && (await confirm('Really?')));

    toast('Saved', 'success', 10);
    tap('Ok');
    await settled();
    expect(document.querySelector('.modal:not(.leaving)')?.textContent).toContain('Really?');
    expect(page.hasAttribute('inert')).toBe(true);
    tap('Cancel');
    expect(await whole).toBe(false);
    await settled();
    expect(page.hasAttribute('inert')).toBe(false);
    expect(locks()[0]).toBe('Lock');
    expect(locks().pop()).toBe('unLock');
});

test('the back key closes everything without an answer, and the page has the focus again', async () => {
    const stop = listenToBackKey('event');
    const button = document.querySelector('button')!;

    button.focus();
    const answers = Promise.all([
        alert('Read this'),
        choose([{ text: 'One', value: 1 }]),
        prompt({ label: 'Name', value: 'Anna' })
    ]);

    host.press('backbutton');
    expect(await answers).toEqual([undefined, undefined, undefined]);
    expect(document.activeElement).toBe(button);
    stop();
});

test('a double tap on what asks for a text leaves the keyboard open', async () => {
    const answer = prompt({ label: 'Name' });
    // Without cancelable, defaultPrevented would stay false whatever a listener did.
    const press = new MouseEvent('mousedown', { bubbles: true, cancelable: true });

    // What lies on top takes the second tap, and would take the focus with it.
    document.documentElement.lastElementChild!.dispatchEvent(press);
    expect(press.defaultPrevented).toBe(true);
    answer.close();
});

test('the back key belongs to a question also on a screen that opened while a message was shown', async () => {
    const stop = listenToBackKey('event');
    let pressed = 0;

    toast('Saved');
    // Registered after the toast and before the question: the first press must answer the question
    // and leave the count at 0, the second reaches this handler.
    const leave = onBackKey(() => pressed++);
    const answer = confirm('Sure?');

    host.press('backbutton');
    expect([await answer, pressed]).toEqual([undefined, 0]);
    host.press('backbutton');
    expect(pressed).toBe(1);
    leave();
    stop();
});

test('the back key leaves a page at work and cancels nothing; its button is free when the request has ended', async () => {
    const stop = listenToBackKey('event');
    const focus = () => act(() => void window.dispatchEvent(new Event('focus')));
    const isBusy = () => document.querySelector<HTMLButtonElement>('button.main')!.disabled;
    // Replaced during the click, since a promise runs its executor at once.
    let finish = () => {};

    render(<Button onClick={() => countSending(new Promise<void>(resolve => (finish = resolve)))}>Send</Button>, page);
    await act(() => document.querySelector<HTMLElement>('button.main')!.click());
    await focus();
    expect(isBusy()).toBe(true);
    finish();
    await act(settled);
    expect(isBusy()).toBe(false);

    // This work never ends, so only the back key can uncover the page.
    loading(new Promise(() => {}));
    expect(page.hasAttribute('inert')).toBe(true);
    host.press('backbutton');
    await settled();
    expect([page.hasAttribute('inert'), host.calls.pop()?.action]).toEqual([false, 'exit']);
    stop();
});

test('a button is busy also when its request begins before the next frame', async () => {
    const { requestAnimationFrame } = options;

    // As in a browser, where effects wait for it.
    options.requestAnimationFrame = run => setTimeout(run, 100);
    let finish = () => {};
    // The click returns a pending promise while nothing is being sent yet; the button must already
    // be watching when the count begins.
    const send = async () => {
        await settled();
        await countSending(new Promise<void>(resolve => (finish = resolve)));
    };

    render(<Button onClick={send}>Send</Button>, page);
    const button = document.querySelector<HTMLButtonElement>('button.main')!;

    // Clicked without act, which would run waiting effects itself and hide a late start of the
    // watching.
    button.click();
    await vi.waitFor(() => expect(button.disabled).toBe(true));
    finish();
    await vi.waitFor(() => expect(button.disabled).toBe(false));
    options.requestAnimationFrame = requestAnimationFrame;
});

test('the reader of a screen begins with the dialog, not with what lies behind it', () => {
    choose([{ text: 'One', value: 1 }], 'Which one?');
    expect(document.activeElement?.getAttribute('aria-label')).toBe('Which one?');
    tap('Cancel');
});

test('a refused text keeps the dialog open, an accepted one comes without blanks', async () => {
    const name = prompt({
        label: 'Name',
        value: '  taken ',
        // Gets the trimmed text, so '  taken ' is judged as 'taken' and refused.
        check: text => (text === 'taken' ? 'Choose another' : undefined)
    });

    tap('Ok');
    await settled();
    expect(document.querySelector('.field-error')?.textContent).toBe('Choose another');
    const field = document.querySelector('input')!;

    field.value = ' <b>free</b> ';
    // Setting the value fires no event, and the dialog learns of the text only through this one.
    field.dispatchEvent(new Event('input', { bubbles: true }));
    // The dialog must be drawn again first, as its Ok button submits the text of the last drawing.
    await settled();
    tap('Ok');
    expect(await name).toBe('<b>free</b>');
});

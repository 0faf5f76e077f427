import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';

import { DOUBLE_TAP } from '../www/foundation/page/taps';
import type { Surroundings } from './browser';

/** Somebody's phone, with a light app open; `complaints` gathers what goes wrong on its pages. */
export async function openApp({ openPage, url }: Surroundings, user: string, page: string, complaints: string[]) {
    const phone = await openPage({ reducedMotion: 'reduce' });
    const address = new URL(url);

    phone.on('pageerror', error => complaints.push(`${user}: ${error}`));
    phone.on('console', message => message.type() === 'error' && complaints.push(`${user}: ${message.text()}`));
    address.hostname = `${user}.localhost`;
    await phone.goto(`${address.href}?user=${user}&open=${encodeURIComponent(page)}`);

    return { phone, view: inFront(phone) };
}

/** What can be used in the light app in front: its screen, or what covers that. What is leaving is gone already. */
export const inFront = (phone: Page) =>
    phone
        .frameLocator('section:not([hidden]) > iframe')
        .locator(':is(.page.current, .modal):not(.leaving, [inert], [inert] *)');

/** Waits for a question; the screen that asks it may have a button of the same name. */
export const answer = (view: Locator, name: string) =>
    view.locator('[aria-modal]').getByRole('button', { name, exact: true }).click();

/** The bar that the host draws over the app in front. */
export const titleBar = (phone: Page) => phone.locator('section:not([hidden]) > .title-bar');

export const hasTitle = (phone: Page, text: string) =>
    expect.poll(() => titleBar(phone).getByRole('heading').textContent()).toBe(text);

/** The next such request waits until the returned function is called; then the server answers, or `reply` does. */
export async function hold(phone: Page, address: RegExp, reply?: object) {
    let release = () => {};
    const released = new Promise<void>(resolve => {
        release = resolve;
    });

    await phone.route(
        address,
        async route => {
            await released;
            await (reply ? route.fulfill({ json: reply }) : route.continue());
        },
        { times: 1 }
    );

    return release;
}

/** The next such request gets no good reply, whether it arrives or not. */
export const lose = (phone: Page, address: RegExp, arrives = true) =>
    phone.route(
        address,
        async route => {
            if (arrives) {
                // Only browsers know the names of the phones.
                await route.fetch({
                    url: route
                        .request()
                        .url()
                        .replace(/\w+\.localhost/, 'localhost')
                });
            }
            await route.fulfill({ body: '' });
        },
        { times: 1 }
    );

/** Taps one place twice. Sent one by one from outside the page, the taps could be too far apart on a busy machine. */
export const tapTwice = (target: Locator) =>
    target.evaluate(async (element: HTMLElement) => {
        // What has just come takes no tap yet.
        while (document.querySelector('.tap-shield')) {
            await new Promise(requestAnimationFrame);
        }
        element.scrollIntoView({ block: 'nearest' });
        const { height, left, top, width } = element.getBoundingClientRect();

        element.click();
        await new Promise(resolve => setTimeout(resolve, 100));
        (document.elementFromPoint(left + width / 2, top + height / 2) as HTMLElement).click();
    });

/** Until a screen stands, neither the title bar nor the way out of the app takes taps. */
const stands = (phone: Page) =>
    phone
        .frameLocator('section:not([hidden]) > iframe')
        .locator('.page[class*="coming-"]')
        .waitFor({ state: 'detached' });

export async function pressBack(phone: Page) {
    await stands(phone);
    await phone.getByRole('button', { name: 'Back key' }).click();
}

export async function tapBar(phone: Page, name: string | RegExp) {
    const button = titleBar(phone).getByRole('button', { name });

    await stands(phone);
    await button.waitFor();
    // The bar of a screen that has just come passes over taps, and shows nothing of it.
    await phone.waitForTimeout(DOUBLE_TAP);
    await button.click();
}

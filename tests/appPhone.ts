import type { FrameLocator, Page } from 'playwright-core';

import type { Surroundings } from './browser';

/** Somebody's phone, with a light app open; `complaints` gathers what goes wrong on its pages. */
export async function openApp({ openPage, url }: Surroundings, user: string, page: string, complaints: string[]) {
    const phone = await openPage({ reducedMotion: 'reduce' });
    const address = new URL(url);

    phone.on('pageerror', error => complaints.push(`${user}: ${error}`));
    phone.on('console', message => message.type() === 'error' && complaints.push(`${user}: ${message.text()}`));
    address.hostname = `${user}.localhost`;
    await phone.goto(`${address.href}?user=${user}&open=${encodeURIComponent(page)}`);

    return { phone, view: phone.frameLocator('iframe') };
}

/** The screen in front; those below it and the one that slides away don't count. */
export const front = (view: FrameLocator) => view.locator('.page.current');

export const answer = (view: FrameLocator, name: string) =>
    view.locator('.modal:not(.leaving)').getByRole('button', { name, exact: true }).click();

export const pressBack = (phone: Page) => phone.getByRole('button', { name: 'Back key' }).click();
